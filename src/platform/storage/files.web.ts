import type { Download, FileInfo, LocalFile, PutOptions } from '@/platform/storage/files.types';
import { plainFileName } from '@/platform/storage/plainFileName';
import { readBlob } from '@/platform/storage/readBlob.web';

/** How long an upload may stand still. A phone's file system gives one up after the same time. */
const STANDSTILL_MS = 60_000;

/** Addresses by folder and file name, so that a file that is written again frees the memory of the old one. */
const cache = new Map<string, string>();

function cacheFile(wantedName: string, content: Blob, folder = ''): LocalFile {
  const name = plainFileName(wantedName);
  const path = `${folder}/${name}`;
  const replaced = cache.get(path);
  if (replaced) URL.revokeObjectURL(replaced);
  const uri = URL.createObjectURL(content);
  cache.set(path, uri);
  return { name, uri };
}

export function getFileInfo(uri: string): Promise<FileInfo> {
  return readBlob(uri).then(
    ({ size }) => ({ exists: true, size }),
    () => ({ exists: false }),
  );
}

/** Sends the file's bytes as they are. Resolves with any status; rejects when no answer comes. */
export async function putFile(url: string, uri: string, options: PutOptions = {}): Promise<{ status: number }> {
  const content = await readBlob(uri);
  // `fetch` can't report how much it has sent.
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open('PUT', url);
    for (const [name, value] of Object.entries(options.headers ?? {})) {
      if (name.toLowerCase() !== 'content-length') request.setRequestHeader(name, value);
    }
    let patience: ReturnType<typeof setTimeout>;
    function awaitProgress() {
      clearTimeout(patience);
      patience = setTimeout(() => request.abort(), STANDSTILL_MS);
    }
    request.upload.onprogress = ({ loaded, total }) => {
      awaitProgress();
      options.onProgress?.(loaded, total);
    };
    request.onloadend = () => clearTimeout(patience);
    request.onload = () => resolve({ status: request.status });
    request.onerror = request.onabort = () => reject(new Error('Network request failed'));
    request.send(content);
    awaitProgress();
  });
}

/** Writes into the page's memory, over any file of that name. */
export function writeCacheFile(name: string, bytes: Uint8Array<ArrayBuffer>, mimeType: string): Promise<LocalFile> {
  return Promise.resolve(cacheFile(name, new Blob([bytes], { type: mimeType })));
}

/** Downloads into the page's memory, over any file of that name in the same `folder`. */
export async function downloadFile(url: string, name: string, folder?: string): Promise<Download> {
  const response = await fetch(url);
  return {
    status: response.status,
    file: response.status === 200 ? cacheFile(name, await response.blob(), folder) : null,
  };
}

/** Frees the memory of a folder's files. */
export function deleteCacheFolder(folder: string): Promise<void> {
  for (const [path, uri] of cache) {
    if (!path.startsWith(`${folder}/`)) continue;
    URL.revokeObjectURL(uri);
    cache.delete(path);
  }
  return Promise.resolve();
}

/** Frees a file that the app made for itself. */
export function deleteFile(uri: string): Promise<void> {
  return Promise.resolve(URL.revokeObjectURL(uri));
}

/** Copies into the page's memory, over any file of that name in the same `folder`. */
export async function copyToCache(uri: string, name: string, folder?: string): Promise<LocalFile> {
  return cacheFile(name, await readBlob(uri), folder);
}
