import { queryOptions, useQuery } from '@tanstack/react-query';
import { createContext, useEffect, useState, type PropsWithChildren } from 'react';
import { useIsFirstScreenDone } from '@/core/firstScreen';
import { onSignOut } from '@/features/account/session/signOutTasks';
import { useAuth } from '@/features/account/session/useAuth';
import type { LiveConversation } from '@/features/audio/live/liveConversation';
import { api } from '@/service/api';

export const liveConfigQuery = queryOptions({
  queryKey: ['podcast-live-config'],
  queryFn: () => api.studyMethods.podcast.liveConfig(),
  staleTime: 5 * 60_000,
});

/** The conversation's code comes with the first screen that uses it, so the provider only keeps its place. */
function createConversationSlot() {
  let conversation: LiveConversation | undefined;
  return {
    fill: (create: () => LiveConversation) => (conversation ??= create()),
    reset: () => conversation?.reset(),
  };
}

export const ConversationSlotContext = createContext<ReturnType<typeof createConversationSlot> | null>(null);

export function LivePodcastProvider({ children }: PropsWithChildren) {
  const [slot] = useState(createConversationSlot);
  const { user } = useAuth();
  const isFirstScreenDone = useIsFirstScreenDone();
  useQuery({ ...liveConfigQuery, enabled: !!user && isFirstScreenDone, notifyOnChangeProps: [] });

  useEffect(() => onSignOut(slot.reset), [slot]);
  useEffect(() => slot.reset, [slot]);

  return <ConversationSlotContext value={slot}>{children}</ConversationSlotContext>;
}
