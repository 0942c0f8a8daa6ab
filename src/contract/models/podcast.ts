export type PodcastTurn = { _id?: string; message: string; voice_id: string };

export type Podcast = {
  /** A presigned address: fetch the podcast again when it has expired. */
  audioUrl?: string;
  /** A number or a numeric text; 0 means that nothing can be played. */
  duration: number | string;
  speaker1: string;
  speaker2: string;
  avatars?: string[];
  conversation: PodcastTurn[];
};

/** `name` is the study set's, and serves as the episode's title. */
export type StudySetPodcast = { name: string; podcast?: Podcast };

export type LiveAudioConfig = { input: { sampleRate: number; channels: number }; output: { sampleRate: number } };
export type LiveAvailability = { available: boolean; studySetId: string; reason?: string; errorCode?: string };
export type LiveSession = { sessionId: string; studySetId: string; voice?: string; startedAt: string };
