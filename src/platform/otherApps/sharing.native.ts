import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import type { ShareFileOptions, ShareOutcome } from '@/platform/otherApps/sharing.types';
import type { LocalFile } from '@/platform/storage/files.types';

/** A link goes inside the message. */
export async function shareText(message: string, title?: string): Promise<ShareOutcome> {
  const { action } = await Share.share({ message, title });
  return action === Share.dismissedAction ? 'dismissed' : 'shared';
}

export const canShareFiles = (): Promise<boolean> => isAvailableAsync();

export function shareFile(file: LocalFile, options: ShareFileOptions = {}): Promise<void> {
  return shareAsync(file.uri, options);
}
