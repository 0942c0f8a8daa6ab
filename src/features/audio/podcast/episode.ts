import type { Podcast, PodcastTurn } from '@/contract/models/podcast';
import { clamp } from '@/core/clamp';
import { api } from '@/service/api';

export type PodcastMessage = PodcastTurn & { speaker: string };
export type PodcastEpisode = Omit<Podcast, 'conversation'> & {
  title: string;
  speakers: string[];
  conversation: PodcastMessage[];
};
export type PlayableEpisode = PodcastEpisode & { audioUrl: string };

export const podcastService = {
  async getPodcastByStudySetId(id: string): Promise<PodcastEpisode | undefined> {
    try {
      const { name, podcast } = await api.studyMethods.podcast.get({ id });
      if (!podcast) return undefined;
      const { speaker1, speaker2, conversation = [] } = podcast;
      return {
        ...podcast,
        title: name,
        speakers: [speaker1, speaker2].filter(Boolean),
        conversation: conversation.map((turn) => ({ ...turn, speaker: turn.voice_id })),
      };
    } catch (error) {
      console.error('ERROR - Could not get podcast for study set:', error);
      throw error;
    }
  },
};

export const hasAudioUrl = (episode: PodcastEpisode | undefined): episode is PlayableEpisode => !!episode?.audioUrl;

export const isPlayable = (episode: PodcastEpisode | undefined): episode is PlayableEpisode =>
  hasAudioUrl(episode) && episode.duration !== 0;

/** The service may count in either unit: up to 1000 it means seconds. */
export function episodeLengthMs({ duration }: Pick<PodcastEpisode, 'duration'>): number {
  const length = Number(duration) || 0;
  return length > 1000 ? length : length * 1000;
}

/** Who talks at that moment, taking the script to be spread evenly over the episode. */
export function speakerAt({ conversation, speakers }: PodcastEpisode, timeMs: number, lengthMs: number) {
  if (conversation.length === 0) return speakers[0];
  const index = lengthMs > 0 ? Math.floor((timeMs / lengthMs) * conversation.length) : 0;
  return conversation[clamp(index, 0, conversation.length - 1)]?.speaker;
}
