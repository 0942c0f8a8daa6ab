import type { Translate } from '@/core/localisation/translate';
import type { UploadItem } from '@/features/creation/uploads/uploadItems';

const KIB = 1024;

export function formatFileSize(bytes: number | undefined): string {
  if (!bytes) return '';
  if (bytes < KIB) return `${bytes} B`;
  return bytes < KIB * KIB ? `${(bytes / KIB).toFixed(1)} KB` : `${(bytes / KIB / KIB).toFixed(2)} MB`;
}

/** What a row says while its file is on the way. `percent` is missing until there is word of any progress. */
export function transferLabel(item: UploadItem, percent: number | undefined, translate: Translate): string {
  if (item.status === 'uploading' && item.isFetching) return translate('Loading document...');
  if (!item.driveId) return translate('Uploading... {percent}%', { percent: percent ?? 0 });
  if (percent === undefined) return translate('Importing from Google Drive…');
  return translate('Downloading... {percent}%', { percent });
}

export function imageTypeLabel(mimeType: string | undefined, translate: Translate): string {
  return mimeType?.split('/')[1]?.toUpperCase() || translate('Image');
}
