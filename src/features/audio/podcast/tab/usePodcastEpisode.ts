import { useEffect, useState } from 'react';
import { msg, type MessageKey } from '@/core/localisation/translate';
import { isPlayable, podcastService, type PlayableEpisode } from '@/features/audio/podcast/episode';

type EpisodeState =
  | { status: 'loading' }
  | { status: 'audioMissing' }
  | { status: 'failed'; error: MessageKey }
  | { status: 'ready'; podcast: PlayableEpisode };

/** Not in the query cache: the address expires, and a podcast that was made anew must never show as the old one. */
export function usePodcastEpisode(studySetId: string) {
  const [episode, setEpisode] = useState<EpisodeState>({ status: 'loading' });
  const isLoading = episode.status === 'loading';

  useEffect(() => {
    if (!isLoading) return;
    let isCurrent = true;
    podcastService.getPodcastByStudySetId(studySetId).then(
      (podcast) =>
        isCurrent && setEpisode(isPlayable(podcast) ? { status: 'ready', podcast } : { status: 'audioMissing' }),
      (error: unknown) => {
        console.error('ERROR - fetching podcast:', error);
        if (isCurrent) setEpisode({ status: 'failed', error: msg('Failed to load the podcast. Please try again.') });
      },
    );
    return () => void (isCurrent = false);
  }, [studySetId, isLoading]);

  return {
    episode,
    setPodcast: (podcast: PlayableEpisode) => setEpisode({ status: 'ready', podcast }),
    setError: (error: MessageKey) => setEpisode({ status: 'failed', error }),
    reload: () => setEpisode({ status: 'loading' }),
  };
}
