import type { PickedFile } from '@/platform/storage/files.types';

/** Photos from the camera have a dialog of their own; everything else counts as files. */
export type UploadVariant = 'file' | 'camera';

/** Only a photo from the camera can lack a name. */
export type DeviceFile = Omit<PickedFile, 'name'> & { name?: string };

/** A row of the upload dialog. A file from Drive has a `driveId` and its own `progress`, and no `uri`. */
export type UploadItem = {
  key: number;
  file: Partial<DeviceFile>;
  driveId?: string;
} & (
  | { status: 'uploading'; progress?: number; isFetching?: boolean }
  | { status: 'completed'; uploadedUrl: string }
  | { status: 'failed' }
);

/** What the dialog's error box says about one failure. Only a fault of the file itself has a `reason`. */
export type UploadProblem = { message: string; reason?: string };

let rowCount = 0;

export function newUploadItem(file: UploadItem['file'], driveId?: string): UploadItem {
  return { key: ++rowCount, file, driveId, status: 'uploading', isFetching: !!file.fetch };
}

export const isUploading = (item: UploadItem) => item.status === 'uploading';
/** Its upload has begun, and can't be called off. */
export const isSending = (item: UploadItem) => item.status === 'uploading' && !item.driveId && !item.isFetching;
export const hasFailed = (item: UploadItem) => item.status === 'failed';

/** The rows' addresses in their order, once every one has arrived. */
export function uploadedUrlsOf(items: UploadItem[]): string[] | null {
  const urls = items.flatMap((item) => (item.status === 'completed' ? item.uploadedUrl : []));
  return urls.length === items.length ? urls : null;
}
