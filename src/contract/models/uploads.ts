import type { FinalStreamEvent, StreamHeartbeatEvent, StreamOpenedEvent } from './streams.ts';

/** `size` is in bytes. */
export type UploadFileFacts = { filename: string; contentType: string; size: number };

/** The bytes go by PUT to `uploadUrl` with `headers`; afterwards the file is at `fileUrl`. */
export type PresignedUpload = UploadFileFacts & { uploadUrl: string; headers: Record<string, string>; fileUrl: string };

export type PendingUpload = { _id: string; fileUrl: string; downloadUrl?: string; createdAt?: string };

export type DriveAuthorization = { authorizationUrl: string; state: string; codeVerifier: string };

export type DriveImportEvent =
  | { type: 'selected'; files: (UploadFileFacts & { id: string })[] }
  | { type: 'progress'; fileId: string; progress: number }
  | { type: 'imported'; fileId: string; file: UploadFileFacts & { fileUrl: string } }
  | { type: 'failed'; fileId: string; errorCode: string }
  | { type: 'complete' };

export type DriveImportStreamEvent = StreamOpenedEvent | DriveImportEvent | StreamHeartbeatEvent | FinalStreamEvent;
