import { RECORDING_FORMAT } from '@/platform/media/recorder/recordingFormat.web';
import { privateFolder, privateUri } from '@/platform/storage/privateFiles.web';

export const RECORDINGS_FOLDER = 'recordings';

// Only a worker can write in place. The page's own way copies the whole file for every slice.
const WRITER = `
let file;
onmessage = async ({ data: { folder, name, bytes } }) => {
  try {
    if (name) {
      const directory = await (await navigator.storage.getDirectory()).getDirectoryHandle(folder);
      file = await (await directory.getFileHandle(name, { create: true })).createSyncAccessHandle();
    } else if (bytes) {
      if (file.write(bytes, { at: file.getSize() }) < bytes.byteLength) throw new Error('The disk is full');
      file.flush();
    } else {
      file.close();
    }
    postMessage(null);
  } catch (error) {
    postMessage(String(error));
  }
};`;

let queue: Promise<unknown> = Promise.resolve();

/** A file can't be read while it changes, so reads and writes take turns. */
export function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const outcome = queue.then(step);
  queue = outcome.catch(() => {});
  return outcome;
}

/** A new private file. Each slice goes straight to the disk, and nothing of it stays in memory. */
export async function createRecordingFile() {
  const name = `recording_${Date.now()}${RECORDING_FORMAT.extension}`;
  await privateFolder(RECORDINGS_FOLDER);
  const script = URL.createObjectURL(new Blob([WRITER], { type: 'text/javascript' }));
  const writer = new Worker(script);

  function ask(task: object) {
    return new Promise<void>((resolve, reject) => {
      writer.onmessage = ({ data }: MessageEvent<string | null>) => (data ? reject(new Error(data)) : resolve());
      writer.onerror = () => reject(new Error('The recording could not be written'));
      writer.postMessage(task);
    });
  }

  try {
    await ask({ folder: RECORDINGS_FOLDER, name });
  } catch (error) {
    writer.terminate();
    throw error;
  } finally {
    URL.revokeObjectURL(script);
  }

  const uri = privateUri(RECORDINGS_FOLDER, name);
  // Tells other tabs that the file is in use. The browser frees it when the page ends, however that happens.
  let unlock = () => {};
  void navigator.locks.request(uri, () => new Promise<void>((resolve) => (unlock = resolve)));

  return {
    uri,
    append: (slice: Blob) => inTurn(async () => ask({ bytes: await slice.arrayBuffer() })),
    /** Waits for the slices before it. Never fails. */
    close: () =>
      inTurn(() => ask({}).catch(() => {})).finally(() => {
        writer.terminate();
        unlock();
      }),
  };
}
