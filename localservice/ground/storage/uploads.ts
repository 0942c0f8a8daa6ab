import { join } from 'node:path';
import { Readable } from 'node:stream';
import type { UploadType } from '../../../src/contract/constants.ts';
import type { PendingUpload, PresignedUpload, UploadFileFacts } from '../../../src/contract/models/uploads.ts';
import { maxSizeForUpload, MIB } from '../../../src/contract/rules/uploadLimits.ts';
import type { Database } from '../database/database.ts';
import { newObjectId } from '../database/objectId.ts';
import { failure, notFound } from '../failures.ts';
import { fileKeyOf, storageAddresses } from './addresses.ts';
import { newFileKey, openFileFolder, wrongSize } from './fileFolder.ts';
import { sweepFiles } from './sweepFiles.ts';

const KEEP_UNUSED_MS = 7 * 24 * 60 * 60_000;

export type Upload = UploadFileFacts & {
  id: string;
  userId: string;
  fileKey: string;
  uploadType: UploadType;
  createdAt: number;
  usedAt: number | null;
};

/** A PUT to an upload address. */
export type Delivery = {
  id: string;
  query: { expires?: string; signature?: string };
  contentType: string | undefined;
  contentLength: string | undefined;
  bytes: AsyncIterable<Uint8Array>;
};

const SELECT = `SELECT id, user_id AS userId, file_key AS fileKey, filename, content_type AS contentType, size,
  upload_type AS uploadType, created_at AS createdAt, used_at AS usedAt FROM uploads`;

export type Uploads = ReturnType<typeof openUploads>;

/** The object storage. A file is announced, arrives by PUT, and is pending until a feature claims it. */
export function openUploads(setting: { db: Database; origin: string; dataFolder: string; secret: string }) {
  const { db } = setting;
  const folder = openFileFolder(join(setting.dataFolder, 'files'));
  const addresses = storageAddresses(setting.origin, setting.secret);

  const findStored = (fileKey = '') =>
    db.get<Upload>(`${SELECT} WHERE file_key = ? AND stored_at IS NOT NULL`, fileKey);

  /** The row goes first: a file without one is swept up later, while a row without a file would be a broken link. */
  function remove({ id, fileKey }: Upload) {
    db.run('DELETE FROM uploads WHERE id = ?', id);
    folder.remove(fileKey);
  }

  function register(userId: string, file: UploadFileFacts, uploadType: UploadType) {
    refuseUnfit(file, uploadType);
    const { filename, contentType, size } = file;
    const [id, fileKey] = [newObjectId(), newFileKey()];
    db.run(
      `INSERT INTO uploads (id, user_id, file_key, filename, content_type, size, upload_type, created_at)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
      ...[id, userId, fileKey, filename, contentType, size, uploadType, Date.now()],
    );
    return { id, fileKey };
  }

  async function fill({ id, fileKey, size }: Pick<Upload, 'id' | 'fileKey' | 'size'>, bytes: Delivery['bytes']) {
    await folder.write(fileKey, bytes, size);
    if (db.run('UPDATE uploads SET stored_at = ? WHERE id = ?', Date.now(), id) === 0) {
      folder.remove(fileKey);
      throw uploadNotFound();
    }
  }

  function announceOne(userId: string, file: UploadFileFacts, uploadType: UploadType): PresignedUpload {
    const { id, fileKey } = register(userId, file, uploadType);
    const { filename, contentType, size } = file;
    return {
      filename,
      contentType,
      size,
      uploadUrl: addresses.uploadUrl({ id, userId, contentType, size }),
      headers: { 'Content-Type': contentType },
      fileUrl: addresses.fileUrl({ fileKey, filename }),
    };
  }

  return {
    findStored,
    remove,
    pathOf: ({ fileKey }: Upload) => folder.pathOf(fileKey),
    fileUrl: (upload: Upload) => addresses.fileUrl(upload),

    /** Upload addresses for all of the files, or a refusal for all. */
    announce: (userId: string, files: UploadFileFacts[], uploadType: UploadType) =>
      db.transaction(() => files.map((file) => announceOne(userId, file, uploadType))),

    /** An address may be used again, for a retry, until the file has been claimed. */
    async receive({ id, query, contentType, contentLength, bytes }: Delivery) {
      const upload = db.get<Upload>(`${SELECT} WHERE id = ?`, id);
      if (!upload || !addresses.allowsUpload(upload, query)) {
        throw failure(403, 'FORBIDDEN', 'This upload address is wrong or has expired');
      }
      if (contentType?.toLowerCase() !== upload.contentType.trim().toLowerCase()) {
        throw failure(400, 'INVALID_FILE_TYPE', 'The file does not have the type that was announced');
      }
      if (contentLength !== undefined && Number(contentLength) !== upload.size) throw wrongSize();
      if (upload.usedAt !== null) throw alreadyUsed();

      await fill(upload, bytes);
    },

    /** Keeps a file that the service has fetched for the user, pending like an upload. Answers its address. */
    async store(userId: string, file: UploadFileFacts, bytes: Uint8Array | Delivery['bytes'], uploadType: UploadType) {
      const upload = { ...file, ...register(userId, file, uploadType) };
      await fill(upload, bytes instanceof Uint8Array ? Readable.from([bytes]) : bytes);
      return addresses.fileUrl(upload);
    },

    /** Takes one of the user's files into use: it is no longer pending, and is kept until it is removed. */
    claim(userId: string, fileUrl: string) {
      const upload = findStored(fileKeyOf(fileUrl));
      if (upload?.userId !== userId) throw uploadNotFound();
      db.run('UPDATE uploads SET used_at = coalesce(used_at, ?) WHERE id = ?', Date.now(), upload.id);
      return upload;
    },

    /** The same file as one of that user's, in use, and untouched by what becomes of the original. */
    copyFor(userId: string, original: Upload): Upload {
      const now = Date.now();
      const copy = { ...original, id: newObjectId(), userId, fileKey: newFileKey(), createdAt: now, usedAt: now };
      folder.copy(original.fileKey, copy.fileKey);
      db.run(
        `INSERT INTO uploads (id, user_id, file_key, filename, content_type, size, upload_type, created_at, stored_at, used_at)
         SELECT ?1, ?2, ?3, filename, content_type, size, upload_type, ?4, ?4, ?4 FROM uploads WHERE id = ?5`,
        ...[copy.id, userId, copy.fileKey, now, original.id],
      );
      return copy;
    },

    listPending(userId: string): PendingUpload[] {
      const pending = db.all<Upload>(
        `${SELECT} WHERE user_id = ? AND stored_at IS NOT NULL AND used_at IS NULL ORDER BY created_at DESC, rowid DESC`,
        userId,
      );
      return pending.map((upload) => ({
        _id: upload.id,
        fileUrl: addresses.fileUrl(upload),
        createdAt: new Date(upload.createdAt).toISOString(),
      }));
    },

    deletePending(userId: string, id: string) {
      const upload = db.get<Upload>(`${SELECT} WHERE id = ? AND user_id = ?`, id, userId);
      if (!upload) throw uploadNotFound();
      if (upload.usedAt !== null) throw alreadyUsed();
      remove(upload);
    },

    removeAllOf(userId: string) {
      db.all<Upload>(`${SELECT} WHERE user_id = ?`, userId).forEach(remove);
    },

    /** Deletes what nobody has used for seven days. */
    sweep(now = Date.now()) {
      db.run('DELETE FROM uploads WHERE used_at IS NULL AND created_at < ?', now - KEEP_UNUSED_MS);
      sweepFiles(db, folder, 'uploads', now);
    },
  };
}

const uploadNotFound = () => notFound('Upload', 'UPLOAD_NOT_FOUND');
const alreadyUsed = () => failure(409, 'UPLOAD_ALREADY_USED', 'This upload is already in use');

function refuseUnfit({ filename, contentType, size }: UploadFileFacts, uploadType: UploadType) {
  // The type goes into a header whenever the file is read.
  if (!/^[\x20-\x7e]+\/[\x20-\x7e]+$/.test(contentType)) {
    throw failure(400, 'INVALID_FILE_TYPE', `${filename} has no usable content type`);
  }
  const limit = maxSizeForUpload(uploadType, contentType);
  if (size > limit) throw failure(413, 'FILE_TOO_LARGE', `${filename} is larger than ${limit / MIB} MB`);
}
