import * as FileSystem from 'expo-file-system/legacy';
import type { BorrowedFile } from '@/platform/media/recorder/audioRecorder.types';

/** Where the audio engine puts what it records. */
const recordingsFolder = () => `${FileSystem.documentDirectory}Audio/`;

// 32 kbit/s of sound, and seven bytes before each frame of 1024 samples.
const BYTES_PER_SECOND = 32_000 / 8 + (7 * 22_050) / 1024;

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

/** Whole seconds, by the file's size: what was cut short states no length. */
export async function measureRecording(uri: string): Promise<number> {
  const info = await FileSystem.getInfoAsync(uri);
  return info.exists ? Math.round(info.size / BYTES_PER_SECOND) : 0;
}

/** A recorder doesn't outlast its app, and there is only one of that. */
export function isStillGrowing(_uri: string): Promise<boolean> {
  return Promise.resolve(false);
}

export function deleteRecordingFile(uri: string): Promise<void> {
  return deleteFile(uri);
}

export async function listRecordingFiles(): Promise<string[]> {
  const names = await FileSystem.readDirectoryAsync(recordingsFolder());
  return names.map((name) => recordingsFolder() + name);
}
