import { useEffect, type ComponentRef, type RefObject } from 'react';
import type { ScrollView } from 'react-native';
import { scrollCause, SCROLLS, type ScrollCause } from '@/features/solve/conversation/list/scrollRules';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { EMPTY_CONVERSATION } from '@/features/solve/conversation/state/conversationState';

export type AreaRef = RefObject<ComponentRef<typeof ScrollView> | null>;

/** Keeps what is new in sight. While a scroll is waiting, the same cause doesn't ask for another. */
export function useFollowNews(conversation: Conversation, area: AreaRef) {
  useEffect(() => {
    const waiting = new Map<ScrollCause, ReturnType<typeof setTimeout>>();
    // Photos begin their conversation before its area is there.
    let seen = EMPTY_CONVERSATION;

    function follow() {
      const state = conversation.getState();
      const cause = scrollCause(seen, state);
      seen = state;
      if (!cause || waiting.has(cause)) return;

      const { delay, animated } = SCROLLS[cause];
      const timer = setTimeout(() => {
        waiting.delete(cause);
        area.current?.scrollToEnd({ animated });
      }, delay);
      waiting.set(cause, timer);
    }

    follow();
    const unsubscribe = conversation.subscribe(follow);
    return () => {
      unsubscribe();
      waiting.forEach((timer) => clearTimeout(timer));
    };
  }, [conversation, area]);
}
