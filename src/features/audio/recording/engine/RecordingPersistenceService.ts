import { copyByteRange } from '@/platform/media/recorder/recordingFiles';
import { getFileInfo, putFile } from '@/platform/storage/files';
import { api } from '@/service/api';
import { pause, withinTime } from '@/service/pause';

const MAX_CHUNK_BYTES = 5 * 1024 * 1024;
const PUT_TIMEOUT_MS = 60_000;
const RETRY_WAITS_MS = [500, 1000];

/** The next byte of the file to be sent, and the number that its chunk will have. */
export type UploadCursor = { offset: number; seq: number };

/** Once `signal` aborts no further request is made, since it might go out in the next user's name. */
type Target = { sessionId: string; contentType: string; signal: AbortSignal };

async function retryStep<Result>(step: () => Promise<Result>, signal: AbortSignal): Promise<Result> {
  for (let failures = 0; ; failures++) {
    if (signal.aborted) throw new Error('The recording is no longer being sent');
    try {
      return await step();
    } catch (error) {
      const wait = RETRY_WAITS_MS[failures];
      if (wait === undefined) throw error;
      await pause(wait, signal);
    }
  }
}

function buildTempChunkName(seq: number) {
  return `rec_chunk_${seq}_${Date.now()}_${Math.random().toString(36).slice(2, 8)}.tmp`;
}

async function putChunk(url: string, uri: string, headers: Record<string, string>) {
  const { status } = await withinTime(PUT_TIMEOUT_MS, putFile(url, uri, { headers }), 'Chunk upload timed out');
  if (status < 200 || status > 299) throw new Error(`Chunk upload failed with status ${status || 'unknown'}`);
}

async function uploadChunkFromFile({ sessionId, contentType, signal }: Target, seq: number, uri: string, size: number) {
  const { data } = await retryStep(() => api.recordings.presignChunk({ sessionId, seq, size, contentType }), signal);
  const headers = { 'Content-Type': contentType, 'Content-Length': String(size) };
  await retryStep(() => putChunk(data.uploadUrl, uri, headers), signal);
  await retryStep(() => api.recordings.commitChunk({ sessionId, seq }), signal);
}

async function uploadByteRange(target: Target, uri: string, { offset, seq }: UploadCursor, length: number) {
  const chunk = await copyByteRange(uri, offset, length, buildTempChunkName(seq));
  try {
    await uploadChunkFromFile(target, seq, chunk.uri, length);
  } finally {
    await chunk.release().catch(() => {});
  }
}

async function getFileSize(uri: string) {
  return (await getFileInfo(uri)).size ?? 0;
}

/** Sends all that lies after the cursor, one chunk at a time, and answers the new cursor. The file is never read whole. */
async function uploadNewBytes(target: Target, uri: string, from: UploadCursor): Promise<UploadCursor> {
  const size = await getFileSize(uri);
  let cursor = from;
  while (cursor.offset < size) {
    const length = Math.min(MAX_CHUNK_BYTES, size - cursor.offset);
    await uploadByteRange(target, uri, cursor, length);
    cursor = { offset: cursor.offset + length, seq: cursor.seq + 1 };
  }
  return cursor;
}

export const RecordingPersistenceService = { uploadNewBytes, getFileSize };
