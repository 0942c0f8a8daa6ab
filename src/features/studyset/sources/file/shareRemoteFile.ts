import { translate } from '@/core/localisation/translate';
import { sourceFileExtension } from '@/features/studyset/sources/rules/sourceAddresses';
import { shareFile } from '@/platform/otherApps/sharing';
import { downloadFile } from '@/platform/storage/files';
import { sanitizeName } from '@/platform/storage/sanitizeName';
import { showAlert } from '@/platform/view/alert';

/** Hands a copy to the share sheet. The copy stays in the cache, since the other app may read it much later. */
export async function shareRemoteFile(url: string, fileName: string) {
  const { file, status } = await downloadFile(url, sanitizeName(fileName), `share-${Date.now()}`);
  if (!file) throw new Error(`The download ended with status ${status}`);
  await shareFile(file);
}

export function alertDownloadFailure() {
  showAlert(translate('Error'), translate('Something went wrong while downloading.'));
}

/** Shares the file as `name` with the extension of its address, and tells the user when that fails. */
export async function shareSourceFile(url: string, name: string, { usualExtension = '', logAs = 'source file' } = {}) {
  const extension = sourceFileExtension(url) || usualExtension;
  try {
    await shareRemoteFile(url, extension ? `${name}.${extension}` : name);
  } catch (error) {
    console.error(`ERROR - sharing ${logAs}:`, error);
    alertDownloadFailure();
  }
}
