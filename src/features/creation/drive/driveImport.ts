import type { DriveImportEvent } from '@/contract/models/uploads';
import { driveRedirectAddress } from '@/contract/rules/driveRedirect';
import { translate } from '@/core/localisation/translate';
import { isUploading, newUploadItem, type UploadItem } from '@/features/creation/uploads/uploadItems';
import { authReturnTarget, openAuthSession } from '@/platform/otherApps/inAppBrowser';
import { UploadService } from '@/service/uploads/UploadService';

const IMPORT_TIMEOUT_MS = 15 * 60_000;

type DriveImport = {
  freePlaces: number;
  maxTotalSize: number;
  signal: AbortSignal;
  onFilesPicked: () => void;
  onEvent: (event: DriveImportEvent) => void;
};

/** The picked files with the code that grants them; null when the user backed out. */
function readRedirect(url: string, redirectAddress: string, state: string) {
  const [, address, query] = /^([^?#]*)\??([^#]*)/.exec(url) ?? [];
  const answer = new URLSearchParams(query);
  if (address !== redirectAddress || answer.get('state') !== state) throw new Error('DRIVE_ACCESS_DENIED');

  const [error, code] = [answer.get('error'), answer.get('code')];
  if (error === 'access_denied') return null;
  if (error || !code) throw new Error(error || 'DRIVE_IMPORT_FAILED');
  const ids = (answer.get('picked_file_ids') ?? '').split(',').filter(Boolean);
  return ids.length > 0 ? { code, ids } : null;
}

async function pickDriveFiles(signal: AbortSignal) {
  const target = authReturnTarget();
  const redirectAddress = driveRedirectAddress(target);
  const authorizing = UploadService.authorizeGoogleDrive(target, signal);
  const consentAddress = authorizing.then(({ authorizationUrl }) => authorizationUrl);
  const session = await openAuthSession(consentAddress, redirectAddress);
  if (session.type === 'closed') return null;

  const { state, codeVerifier } = await authorizing;
  const picked = readRedirect(session.url, redirectAddress, state);
  return picked && { ids: picked.ids, grant: { state, code: picked.code, codeVerifier } };
}

/** One import, from the consent page to the last file. It fails with a code as its message. */
export async function runDriveImport({ freePlaces, maxTotalSize, signal, onFilesPicked, onEvent }: DriveImport) {
  const picked = await pickDriveFiles(signal);
  if (!picked || signal.aborted) return;
  if (picked.ids.length > freePlaces) throw new Error('TOO_MANY_FILES');
  onFilesPicked();

  const accessToken = await UploadService.exchangeGoogleDriveCode(picked.grant, signal);
  const files = picked.ids.map((id) => ({ id }));
  let timer: ReturnType<typeof setTimeout> | undefined;
  await Promise.race([
    UploadService.importGoogleDriveFiles({ accessToken, files, maxTotalSize }, signal, onEvent),
    new Promise((_, reject) => (timer = setTimeout(reject, IMPORT_TIMEOUT_MS, new Error('DRIVE_IMPORT_FAILED')))),
  ]).finally(() => clearTimeout(timer));
}

const toFile = (facts: { filename: string; contentType: string; size: number }) => ({
  name: facts.filename,
  mimeType: facts.contentType,
  size: facts.size,
});

export const isImportingRow = (item: UploadItem) => item.driveId !== undefined && isUploading(item);

/** The rows after an event. One that is complete is never touched again. */
export function applyDriveEvent(items: UploadItem[], event: DriveImportEvent): UploadItem[] {
  if (event.type === 'complete') return items;
  if (event.type === 'selected') return [...items, ...event.files.map((file) => newUploadItem(toFile(file), file.id))];

  return items.flatMap((item): UploadItem | UploadItem[] => {
    if (item.driveId !== event.fileId || item.status !== 'uploading') return item;
    switch (event.type) {
      case 'progress':
        return { ...item, progress: event.progress };
      case 'imported':
        return { ...item, file: toFile(event.file), status: 'completed', uploadedUrl: event.file.fileUrl };
      case 'failed':
        return [];
      default:
        return item;
    }
  });
}

export function driveErrorMessage(code: string, freePlaces: number): string {
  switch (code) {
    case 'DRIVE_ACCESS_DENIED':
      return translate('Google Drive access was denied. Please select a file you can download.');
    case 'DRIVE_EXPORT_TOO_LARGE':
      return translate(
        "This Google document exceeds Google's 10 MB export limit. Download it from Drive and upload it here.",
      );
    case 'FILE_TOO_LARGE':
    case 'TOTAL_SIZE_EXCEEDED':
      return translate('File size exceeds the maximum allowed limit');
    case 'TOO_MANY_FILES':
      return translate('You can add {count, plural, one {# more file} other {# more files}}.', { count: freePlaces });
    case 'INVALID_FILE_TYPE':
      return translate('Invalid file type. Please upload a supported file format');
    default:
      return translate('Could not import from Google Drive. Please try again.');
  }
}
