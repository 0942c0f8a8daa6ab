import { createHmac, timingSafeEqual } from 'node:crypto';
import { STORED_FILES_PATH } from '../../../src/contract/rules/storedFiles.ts';

export const STORAGE_PATH = '/storage';
export const UPLOAD_ADDRESS_MS = 60 * 60_000;

type Signed = { id: string; userId: string; contentType: string; size: number };

export type SignedQuery = { expires?: string; signature?: string };

/** Query strings that give a right for a time. `facts` say what the right is, and begin with its kind. */
export function signedQueries(secret: string) {
  const signatureOf = (facts: unknown[], expires: string) =>
    createHmac('sha256', secret)
      .update(JSON.stringify([...facts, expires]))
      .digest('hex');

  return {
    sign(facts: unknown[], lifeMs: number) {
      const expires = String(Date.now() + lifeMs);
      return `expires=${expires}&signature=${signatureOf(facts, expires)}`;
    },

    allows(facts: unknown[], { expires = '', signature = '' }: SignedQuery) {
      const [expected, given] = [Buffer.from(signatureOf(facts, expires)), Buffer.from(signature)];
      return expected.length === given.length && timingSafeEqual(expected, given) && Date.now() < Number(expires);
    },
  };
}

/** The addresses of uploads. They are made when needed, since the service's port may differ from start to start. */
export function storageAddresses(origin: string, secret: string) {
  const queries = signedQueries(secret);
  const factsOf = ({ id, userId, contentType, size }: Signed) => ['upload', id, userId, contentType, size];

  return {
    uploadUrl(upload: Signed, place: 'uploads' | 'chunks' = 'uploads') {
      return `${origin}${STORAGE_PATH}/${place}/${upload.id}?${queries.sign(factsOf(upload), UPLOAD_ADDRESS_MS)}`;
    },

    allowsUpload: (upload: Signed, query: SignedQuery) => queries.allows(factsOf(upload), query),

    /** The last segment is for people: the app shows it as the file's name. */
    fileUrl({ fileKey, filename }: { fileKey: string; filename: string }) {
      const name = /^\.{1,2}$/.test(filename) ? 'file' : filename;
      return `${origin}${STORED_FILES_PATH}${fileKey}/${encodeURIComponent(name.toWellFormed())}`;
    },
  };
}

export function fileKeyOf(fileUrl: string) {
  const [, storage, files, fileKey] = URL.parse(fileUrl)?.pathname.split('/') ?? [];
  return `/${storage}/${files}` === `${STORAGE_PATH}/files` ? fileKey : undefined;
}
