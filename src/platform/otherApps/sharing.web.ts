import type { ShareFileOptions, ShareOutcome } from '@/platform/otherApps/sharing.types';
import type { LocalFile } from '@/platform/storage/files.types';
import { readBlob } from '@/platform/storage/readBlob.web';

async function share(data: ShareData): Promise<ShareOutcome> {
  try {
    await navigator.share(data);
    return 'shared';
  } catch (error) {
    return error instanceof DOMException && error.name === 'AbortError' ? 'dismissed' : 'unavailable';
  }
}

/** A link goes inside the message. */
export function shareText(message: string, title?: string): Promise<ShareOutcome> {
  return share({ text: message, title });
}

/** A download always stands in. */
export const canShareFiles = (): Promise<boolean> => Promise.resolve(true);

/** Downloads the file under its name where the browser can't share it. */
export async function shareFile({ uri, name }: LocalFile, options: ShareFileOptions = {}): Promise<void> {
  const content = await readBlob(uri);
  const files = [new File([content], name, { type: options.mimeType ?? content.type })];
  if ((await share({ files, title: options.dialogTitle })) !== 'unavailable') return;
  Object.assign(document.createElement('a'), { href: uri, download: name }).click();
}
