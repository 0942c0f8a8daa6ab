import { useEffect, useState, useSyncExternalStore } from 'react';
import { createConversation } from '@/features/studyset/chat/conversation/conversation';
import { useToast } from '@/ui/toasts/useToast';

/** The chat of the set that the caller was mounted with. */
export function useConversation(studySetId: string) {
  const { showToast } = useToast();
  const [{ subscribe, getSnapshot, open, send, stop, reset }] = useState(() =>
    createConversation(studySetId, showToast),
  );
  useEffect(() => open(), [open]);
  return { ...useSyncExternalStore(subscribe, getSnapshot), send, stop, reset };
}
