import type { LiveAudioConfig } from '@/contract/models/podcast';

export type LiveSessionState = 'idle' | 'connecting' | 'listening' | 'speaking' | 'error';

export type LiveTranscriptEntry = {
  speaker: 'ai' | 'user';
  text: string;
  timestamp: number;
  /** False while the service may still change the words. */
  isFinal: boolean;
  /** Marks the greeting, which the device makes itself. */
  synthetic?: true;
};

/** `message` is ready to be shown. */
export type LiveError = { code: string; message: string };

export type LivePodcastData = {
  studySetId: string;
  studySetName: string;
  /** The key of the speaker to talk to. */
  voice?: string;
  avatars?: string[];
  speakers?: string[];
};

export type LivePodcastState = {
  state: LiveSessionState;
  isConnected: boolean;
  sessionId: string | null;
  transcripts: LiveTranscriptEntry[];
  error: LiveError | null;
  /** Set once the checks before a conversation have passed: the live view shows while it is. */
  podcastData: LivePodcastData | null;
};

export type LiveConfig = Pick<LiveAudioConfig, 'input'> & Partial<LiveAudioConfig>;

export const AT_REST: LivePodcastState = {
  state: 'idle',
  isConnected: false,
  sessionId: null,
  transcripts: [],
  error: null,
  podcastData: null,
};

export const outputRateOf = (config: LiveConfig | undefined) => config?.output?.sampleRate ?? 24_000;
