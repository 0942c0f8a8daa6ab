import { createHmac, timingSafeEqual } from 'node:crypto';

export const STORAGE_PATH = '/storage';
export const UPLOAD_ADDRESS_MS = 60 * 60_000;

type Signed = { id: string; userId: string; contentType: string; size: number };

/** The addresses of uploads. They are made when needed, since the service's port may differ from start to start. */
export function storageAddresses(origin: string, secret: string) {
  const sign = ({ id, userId, contentType, size }: Signed, expires: string) =>
    createHmac('sha256', secret)
      .update(JSON.stringify(['upload', id, userId, contentType, size, expires]))
      .digest('hex');

  return {
    uploadUrl(upload: Signed) {
      const expires = String(Date.now() + UPLOAD_ADDRESS_MS);
      return `${origin}${STORAGE_PATH}/uploads/${upload.id}?expires=${expires}&signature=${sign(upload, expires)}`;
    },

    allowsUpload(upload: Signed, { expires = '', signature = '' }: { expires?: string; signature?: string }) {
      const [expected, given] = [Buffer.from(sign(upload, expires)), Buffer.from(signature)];
      return expected.length === given.length && timingSafeEqual(expected, given) && Date.now() < Number(expires);
    },

    /** The last segment is for people: the app shows it as the file's name. */
    fileUrl({ fileKey, filename }: { fileKey: string; filename: string }) {
      const name = /^\.{1,2}$/.test(filename) ? 'file' : filename;
      return `${origin}${STORAGE_PATH}/files/${fileKey}/${encodeURIComponent(name.toWellFormed())}`;
    },
  };
}

export function fileKeyOf(fileUrl: string) {
  const [, storage, files, fileKey] = URL.parse(fileUrl)?.pathname.split('/') ?? [];
  return `/${storage}/${files}` === `${STORAGE_PATH}/files` ? fileKey : undefined;
}
