import { useQuery } from '@tanstack/react-query';
import { use, useSyncExternalStore } from 'react';
import { deviceFacilities } from '@/features/audio/live/deviceFacilities';
import { createLiveConversation } from '@/features/audio/live/liveConversation';
import { ConversationSlotContext, liveConfigQuery } from '@/features/audio/live/LivePodcastProvider';

function useConversation() {
  const slot = use(ConversationSlotContext);
  if (!slot) throw new Error('useLivePodcast must be used within a LivePodcastProvider');
  return slot.fill(() => createLiveConversation(deviceFacilities));
}

/** The live conversation and its controls. The functions never change. */
export function useLivePodcast() {
  const { subscribe, getState, getLoudness, actions } = useConversation();
  const state = useSyncExternalStore(subscribe, getState);
  const loudness = useSyncExternalStore(subscribe, getLoudness);
  const { data: config = null } = useQuery({ ...liveConfigQuery, enabled: false });
  return { state, config, ...loudness, ...actions };
}

/** The microphone's level. It redraws its caller twenty times a second, so it is no part of `useLivePodcast`. */
export function useLiveLevels() {
  const { subscribe, getLevels } = useConversation();
  return useSyncExternalStore(subscribe, getLevels);
}
