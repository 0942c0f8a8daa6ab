import { File } from 'expo-file-system';
// Unlike its successor, this interface reports a download's status.
import * as FileSystem from 'expo-file-system/legacy';
import type { Download, FileInfo, LocalFile, PutOptions } from '@/platform/storage/files.types';
import { plainFileName } from '@/platform/storage/plainFileName';

const cacheDirectory = (folder: string) => `${FileSystem.cacheDirectory}${encodeURIComponent(plainFileName(folder))}/`;

async function cacheFile(wantedName: string, folder?: string): Promise<LocalFile> {
  const name = plainFileName(wantedName);
  const directory = folder ? cacheDirectory(folder) : `${FileSystem.cacheDirectory}`;
  if (folder) await FileSystem.makeDirectoryAsync(directory, { intermediates: true });
  return { name, uri: directory + encodeURIComponent(name) };
}

export async function getFileInfo(uri: string): Promise<FileInfo> {
  const info = await FileSystem.getInfoAsync(uri);
  return info.exists ? { exists: true, size: info.size } : { exists: false };
}

/** Sends the file's bytes as they are. Resolves with any status; rejects when no answer comes. */
export async function putFile(url: string, uri: string, options: PutOptions = {}): Promise<{ status: number }> {
  const task = FileSystem.createUploadTask(
    url,
    uri,
    { httpMethod: 'PUT', uploadType: FileSystem.FileSystemUploadType.BINARY_CONTENT, headers: options.headers },
    ({ totalBytesSent, totalBytesExpectedToSend }) => options.onProgress?.(totalBytesSent, totalBytesExpectedToSend),
  );
  return { status: (await task.uploadAsync())?.status ?? 0 };
}

/** Writes into the cache, over any file of that name. A phone tells the file's type by its name. */
export async function writeCacheFile(
  name: string,
  bytes: Uint8Array<ArrayBuffer>,
  _mimeType: string,
): Promise<LocalFile> {
  const file = await cacheFile(name);
  const base64 = btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  await FileSystem.writeAsStringAsync(file.uri, base64, { encoding: 'base64' });
  return file;
}

/** Downloads into the cache, over any file of that name in the same `folder`. */
export async function downloadFile(url: string, name: string, folder?: string): Promise<Download> {
  const file = await cacheFile(name, folder);
  const { status } = await FileSystem.downloadAsync(url, file.uri);
  return { status, file: status === 200 ? file : null };
}

/** Deletes a folder of the cache with all that is in it, if it exists. */
export function deleteCacheFolder(folder: string): Promise<void> {
  return FileSystem.deleteAsync(cacheDirectory(folder), { idempotent: true });
}

/** Frees a file that the app made for itself. */
export function deleteFile(uri: string): Promise<void> {
  return FileSystem.deleteAsync(uri, { idempotent: true });
}

/** Copies into the cache, over any file of that name in the same `folder`. */
export async function copyToCache(uri: string, name: string, folder?: string): Promise<LocalFile> {
  const file = await cacheFile(name, folder);
  // Unlike `copyAsync`, this leaves the thread free on which every call to the service waits for its turn.
  await new File(uri).copy(new File(file.uri), { overwrite: true });
  return file;
}
