import { useState } from 'react';
import { translate } from '@/core/localisation/translate';
import { announce } from '@/platform/view/announce';
import { notificationAsync, NotificationFeedbackType } from '@/ui/haptics/hapticsManager';
import { spokenText, type ToastOptions } from '@/ui/toasts/toastOptions';

export const creationFailed = (): ToastOptions => ({
  type: 'error',
  title: translate('Creation Failed'),
  message: translate('Failed to create study set. Please try again.'),
});

/** For a set whose dialog was closed meanwhile: whoever does something else by then isn't taken away from it. */
export const addedToLibrary = (): ToastOptions => ({ type: 'success', title: translate('Added to your library') });

/** An open dialog covers the app's toasts, so it shows its failures itself. */
export function useDialogToast() {
  const [toast, setToast] = useState<ToastOptions | null>(null);

  function show(options: ToastOptions) {
    setToast(options);
    void notificationAsync(NotificationFeedbackType.Error);
    announce(spokenText(options));
  }

  return { toast, show, dismiss: () => setToast(null) };
}
