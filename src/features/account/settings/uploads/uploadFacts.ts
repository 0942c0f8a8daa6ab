import { z } from 'zod';
import { translate } from '@/core/localisation/translate';

export const listedUploadSchema = z.object({
  _id: z.string(),
  fileUrl: z.string(),
  downloadUrl: z.string().nullish(),
  createdAt: z.union([z.string(), z.number()]).nullish(),
});

export type ListedUpload = z.output<typeof listedUploadSchema>;

export function getFileName(fileUrl: string) {
  try {
    const { pathname } = new URL(fileUrl);
    return decodeURIComponent(pathname.slice(pathname.lastIndexOf('/') + 1));
  } catch {
    return translate('Unknown file');
  }
}

/** Splits a name so that its ending can stay in sight when the rest is cut short. */
export function splitFileName(name: string) {
  const ending = /[\w-]{0,6}\.\w{1,5}$/.exec(name)?.[0] ?? '';
  return { beginning: name.slice(0, name.length - ending.length), ending };
}

/** In the device's locale rather than the app's language. Nothing for a missing or unreadable time. */
export function formatDate(createdAt: ListedUpload['createdAt']) {
  const date = new Date(createdAt ?? NaN);
  if (Number.isNaN(date.getTime())) return undefined;
  return date.toLocaleString(undefined, {
    month: 'short',
    day: 'numeric',
    year: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
  });
}
