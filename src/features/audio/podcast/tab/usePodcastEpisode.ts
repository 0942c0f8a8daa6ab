import { useEffect, useState } from 'react';
import { msg, type MessageKey } from '@/core/localisation/translate';
import { dropPodcastOf } from '@/features/audio/playback/podcastPlayerLink';
import { isPlayable, podcastService, type PlayableEpisode } from '@/features/audio/podcast/episode';
import { episodeInPlayer } from '@/features/audio/podcast/player/loadPodcastAudio';
import { isNotFoundError } from '@/service/errors';
import { useRetryOnReturn } from '@/service/useRetryOnReturn';

type EpisodeState =
  | { status: 'loading' }
  | { status: 'audioMissing' }
  | { status: 'failed'; error: MessageKey }
  | { status: 'ready'; podcast: PlayableEpisode };

/** What plays is shown even without the service, and what is gone stops. */
async function readEpisode(studySetId: string): Promise<EpisodeState> {
  try {
    const podcast = await podcastService.getPodcastByStudySetId(studySetId);
    if (isPlayable(podcast)) return { status: 'ready', podcast };
    dropPodcastOf(studySetId);
    return { status: 'audioMissing' };
  } catch (error) {
    console.error('ERROR - fetching podcast:', error);
    if (isNotFoundError(error)) dropPodcastOf(studySetId);
    const podcast = episodeInPlayer(studySetId);
    return podcast
      ? { status: 'ready', podcast }
      : { status: 'failed', error: msg('Failed to load the podcast. Please try again.') };
  }
}

/** Not in the query cache: the address expires, and a podcast that was made anew must never show as the old one. */
export function usePodcastEpisode(studySetId: string) {
  const [episode, setEpisode] = useState<EpisodeState>({ status: 'loading' });
  const isLoading = episode.status === 'loading';

  useEffect(() => {
    if (!isLoading) return;
    let isCurrent = true;
    void readEpisode(studySetId).then((read) => isCurrent && setEpisode(read));
    return () => void (isCurrent = false);
  }, [studySetId, isLoading]);

  const reload = () => setEpisode({ status: 'loading' });
  useRetryOnReturn(episode.status === 'failed', reload);

  return {
    episode,
    setPodcast: (podcast: PlayableEpisode) => setEpisode({ status: 'ready', podcast }),
    setError: (error: MessageKey) => setEpisode({ status: 'failed', error }),
    reload,
  };
}
