import { useEffect, useRef, useState } from 'react';
import { translate } from '@/core/localisation/translate';
import { getMessageText, stripMarkdownFence } from '@/features/studyset/chat/conversation/messages';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import { copyText } from '@/platform/otherApps/clipboard';
import { api } from '@/service/api';
import { logApiError } from '@/service/errors';
import { SUCCESS_FEEDBACK_MS } from '@/ui/feedback/SuccessSwapIcon';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { useToast } from '@/ui/toasts/useToast';

/** The row that an action last succeeded on, for as long as its tick shows. */
function useRecentSuccess() {
  const [success, setSuccess] = useState<{ key: string }>();
  useEffect(() => {
    if (!success) return;
    const timer = setTimeout(() => setSuccess(undefined), SUCCESS_FEEDBACK_MS);
    return () => clearTimeout(timer);
  }, [success]);
  return [success?.key, setSuccess] as const;
}

/** Copying a message, and adding a reply to the set's notes. */
export function useMessageActions(studySetId: string, onNotesAppended: () => void) {
  const { showToast } = useToast();
  const [copiedKey, markCopied] = useRecentSuccess();
  const [addedKey, markAdded] = useRecentSuccess();
  const beingAdded = useRef(new Set<string>());

  async function copy({ key, message }: ChatRow) {
    void impactAsync(ImpactFeedbackStyle.Light);
    if (!(await copyText(getMessageText(message)))) {
      return console.error('ERROR - Could not copy chat message:', new Error('The clipboard refused it'));
    }
    showToast({ type: 'success', title: translate('Copied') });
    markCopied({ key });
  }

  async function addToNotes({ key, message }: ChatRow) {
    if (beingAdded.current.has(key)) return;
    beingAdded.current.add(key);
    void impactAsync(ImpactFeedbackStyle.Light);
    try {
      await api.studyMethods.notes.append({ id: studySetId, markdown: stripMarkdownFence(getMessageText(message)) });
      onNotesAppended();
      showToast({ type: 'success', title: translate('Added to notes') });
      markAdded({ key });
      // A quick service answers between the two taps of a double tap.
      setTimeout(() => beingAdded.current.delete(key), SUCCESS_FEEDBACK_MS);
    } catch (error) {
      logApiError(error, 'ERROR - Could not add chat message to notes:');
      showToast({ type: 'error', title: translate('Failed to add to notes') });
      beingAdded.current.delete(key);
    }
  }

  return { copiedKey, addedKey, copy, addToNotes };
}
