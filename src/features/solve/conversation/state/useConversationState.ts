import { useSyncExternalStore } from 'react';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import type { ConversationState } from '@/features/solve/conversation/state/conversationState';

/** Redraws only when the part that `select` takes has changed, so `select` must not build anything new. */
export function useConversationState<Part>(conversation: Conversation, select: (state: ConversationState) => Part) {
  return useSyncExternalStore(conversation.subscribe, () => select(conversation.getState()));
}
