import * as FileSystem from 'expo-file-system/legacy';
import type { BorrowedFile } from '@/platform/media/recorder/audioRecorder.types';

/** Where the audio engine puts what it records. */
const recordingsFolder = () => `${FileSystem.documentDirectory}Audio/`;

const deleteFile = (uri: string) => FileSystem.deleteAsync(uri, { idempotent: true });

/** A piece of a recording, which may still be growing, as a file of its own. */
export async function copyByteRange(uri: string, start: number, length: number, name: string): Promise<BorrowedFile> {
  const copy = `${FileSystem.cacheDirectory}${name}`;
  const base64 = await FileSystem.readAsStringAsync(uri, { encoding: 'base64', position: start, length });
  await FileSystem.writeAsStringAsync(copy, base64, { encoding: 'base64' });
  return { uri: copy, release: () => deleteFile(copy) };
}

/** An address of a finished recording that a player can open. */
export function openForPlaying(uri: string): Promise<BorrowedFile> {
  return Promise.resolve({ uri, release: () => Promise.resolve() });
}

export function deleteRecordingFile(uri: string): Promise<void> {
  return deleteFile(uri);
}

export async function listRecordingFiles(): Promise<string[]> {
  const names = await FileSystem.readDirectoryAsync(recordingsFolder());
  return names.map((name) => recordingsFolder() + name);
}
