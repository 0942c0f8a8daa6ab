import { translate } from '@/core/localisation/translate';
import { storage } from '@/platform/storage/storage';
import { showAlert } from '@/platform/view/alert';

export const recordingIsLost = () => translate('Your recorded audio will be lost. This action cannot be undone.');

/**
 * Whether a lecture on this device, still running or finished, is no study set yet: that user's, or else anybody's.
 * When the device can't tell, it is better to ask.
 */
export async function hasUnsavedRecording(userId?: string) {
  try {
    const running = await storage.get('@global_recording_state');
    const held = await storage.get('@recording_ui_state');
    const owners = [running, ...(held ?? [])].flatMap((recording) => recording?.userId ?? []);
    return userId === undefined ? owners.length > 0 : owners.includes(userId);
  } catch {
    return true;
  }
}

/** A lecture can't be held again. */
export function askToDiscardRecording(discard: () => unknown) {
  showAlert(translate('Discard Recording'), recordingIsLost(), [
    { text: translate('Cancel'), style: 'cancel' },
    { text: translate('Delete'), style: 'destructive', onPress: discard },
  ]);
}
