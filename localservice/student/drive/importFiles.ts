/*
 * Imports picked Drive files into a user's uploads and reports each step as an event. The access
 * token is redeemed first and yields the granted ids, against which every wished file is checked.
 * The files are then taken in the order of the wish, and each ends as failed or imported before
 * the next begins.
 */
import type { UploadType } from '../../../src/contract/constants.ts';
import type { DriveImportEvent, UploadFileFacts } from '../../../src/contract/models/uploads.ts';
import type { Database } from '../../ground/database/database.ts';
import type { Uploads } from '../../ground/storage/uploads.ts';
import { fileKindOf } from '../../skills/reading/sourceKinds.ts';
import { redeemDriveToken } from './access.ts';
import { DRIVE_FILES, type DriveFile } from './sampleFiles.ts';

type Wish = { accessToken: string; files: { id: string }[]; maxTotalSize?: number; uploadType: UploadType };

const factsOf = ({ filename, contentType, bytes }: DriveFile): UploadFileFacts => ({
  filename,
  contentType,
  size: bytes.length,
});

/** Copies the picked files into the user's uploads. One that is refused stops no other. */
export async function* importDriveFiles(
  { db, uploads }: { db: Database; uploads: Uploads },
  userId: string,
  { accessToken, files, maxTotalSize = Infinity, uploadType }: Wish,
): AsyncGenerator<DriveImportEvent> {
  // A generator's body starts with the first read, so the token is spent then, and a bad one
  // throws before any event.
  const grantedIds = redeemDriveToken(db, userId, accessToken);
  const grantedFile = (id: string) => DRIVE_FILES.find((file) => file.id === id && grantedIds.includes(id));

  // Ids without a grant drop out here, but files that later fail by type or size are still listed.
  const selected = files.flatMap(({ id }) => grantedFile(id) ?? []);
  yield { type: 'selected', files: selected.map((file) => ({ id: file.id, ...factsOf(file) })) };

  let room = maxTotalSize;
  for (const { id: fileId } of files) {
    const file = grantedFile(fileId);
    if (!file) yield { type: 'failed', fileId, errorCode: 'DRIVE_ACCESS_DENIED' };
    else if (!fileKindOf(file)) yield { type: 'failed', fileId, errorCode: 'INVALID_FILE_TYPE' };
    else if (file.bytes.length > room) yield { type: 'failed', fileId, errorCode: 'TOTAL_SIZE_EXCEEDED' };
    else {
      // Only stored files use up room. With 800 bytes left, a file of 900 is refused and one of
      // 700 after it still fits, leaving 100.
      room -= file.bytes.length;
      yield { type: 'progress', fileId, progress: 0 };
      const fileUrl = await uploads.store(userId, factsOf(file), file.bytes, uploadType);
      yield { type: 'imported', fileId, file: { ...factsOf(file), fileUrl } };
    }
  }
  yield { type: 'complete' };
}
