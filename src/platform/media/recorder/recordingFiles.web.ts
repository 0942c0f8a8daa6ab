import { createAudioPlayer } from '@/platform/media/audioPlayer.web';
import type { BorrowedFile } from '@/platform/media/recorder/audioRecorder.types';
import { inTurn, RECORDINGS_FOLDER } from '@/platform/media/recorder/growingFile.web';
import { deletePrivateFile, privateFolder, privateUri } from '@/platform/storage/privateFiles.web';
import { readBlob } from '@/platform/storage/readBlob.web';

function lend(content: Blob): BorrowedFile {
  const uri = URL.createObjectURL(content);
  return { uri, release: () => Promise.resolve(URL.revokeObjectURL(uri)) };
}

/** A piece of a recording, which may still be growing, as a file of its own. */
export function copyByteRange(uri: string, start: number, length: number, _name: string): Promise<BorrowedFile> {
  return inTurn(async () => lend(new Blob([await (await readBlob(uri)).slice(start, start + length).arrayBuffer()])));
}

/** An address of a finished recording that a player can open. */
export async function openForPlaying(uri: string): Promise<BorrowedFile> {
  return lend(await readBlob(uri));
}

/** Whole seconds. 0 for what the browser can't read. */
export async function measureRecording(uri: string): Promise<number> {
  const file = await openForPlaying(uri);
  const player = createAudioPlayer(file.uri);
  await new Promise<void>((resolve) => {
    player.onStatus(({ isLoaded, playbackState }) => (isLoaded || playbackState === 'failed') && resolve());
  });
  const { duration } = player;
  player.remove();
  await file.release();
  return Math.round(duration);
}

/** Whether a page records into that file. */
export function isStillGrowing(uri: string): Promise<boolean> {
  return navigator.locks.request(uri, { ifAvailable: true }, (lock) => !lock);
}

export function deleteRecordingFile(uri: string): Promise<void> {
  return deletePrivateFile(uri);
}

export async function listRecordingFiles(): Promise<string[]> {
  const uris = [];
  for await (const name of (await privateFolder(RECORDINGS_FOLDER)).keys()) {
    uris.push(privateUri(RECORDINGS_FOLDER, name));
  }
  return uris;
}
