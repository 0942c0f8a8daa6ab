import { useEffect, useState, useSyncExternalStore } from 'react';
import { createConversation } from '@/features/studyset/chat/conversation/conversation';
import { useToast } from '@/ui/toasts/useToast';

/** The chat of the set that the caller was mounted with. */
export function useConversation(studySetId: string) {
  const { showToast } = useToast();
  const [{ subscribe, getSnapshot, open, ...actions }] = useState(() => createConversation(studySetId, showToast));
  useEffect(() => open(), [open]);
  return { ...useSyncExternalStore(subscribe, getSnapshot), ...actions };
}
