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
