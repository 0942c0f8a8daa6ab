import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { LivePodcastData } from '@/features/audio/live/liveState';
import { useLivePodcast } from '@/features/audio/live/useLivePodcast';
import { createLiveHandOver } from '@/features/audio/podcast/liveHandOver';
import { useScreenFocusEffect } from '@/ui/focus/useScreenFocusEffect';
import { useToast } from '@/ui/toasts/useToast';

/** The live conversation as the podcast tab sees it, and the way to start one. */
export function useLiveHandOver(studySetId: string) {
  const translate = useTranslate();
  const { showToast } = useToast();
  const { state: live, ...controls } = useLivePodcast();
  const [handOver] = useState(() => createLiveHandOver(studySetId, controls));
  const [whileFocused] = useState(() => () => handOver.leave);
  const isLiveActive = live.podcastData !== null;
  const isLiveUnderWay = isLiveActive || live.state === 'connecting';

  const showError = (title: string) => showToast({ type: 'error', title });
  const showLiveError = useEffectEvent(showError);
  useEffect(
    () => handOver.handleLiveConversationChange(isLiveUnderWay, live.error, (text) => showLiveError(text)),
    [handOver, isLiveUnderWay, live.error],
  );
  useScreenFocusEffect(whileFocused);

  function startLive(audioUrl: string, liveData: LivePodcastData) {
    void handOver.startLiveFromPodcast(audioUrl, liveData, (error) =>
      showError(error instanceof Error ? error.message : translate('Failed to start live conversation')),
    );
  }

  return { live, isLiveActive, startLive };
}
