import type { PickedImage } from '@/platform/media/images.types';
import { isApiError, logApiError } from '@/service/errors';
import { UploadService } from '@/service/uploads/UploadService';

/** A picture in the composer. It has no `fileUrl` while it is being uploaded. */
export type Attachment = { id: string; fileUrl?: string } & Pick<PickedImage, 'uri' | 'fileName' | 'mimeType'>;

let attachmentCount = 0;

export const nextAttachmentId = () => `attachment-${Date.now()}-${++attachmentCount}`;

export function toAttachment({ uri, fileName, mimeType }: PickedImage): Attachment {
  return { id: nextAttachmentId(), uri, fileName, mimeType };
}

/** Answers the stored picture's address, or nothing when the upload failed. */
export async function uploadChatImage({ uri, fileName, mimeType }: Attachment) {
  const type = mimeType || 'image/jpeg';
  const name = fileName || `chat_image_${Date.now()}.${type.split('/')[1]}`;
  try {
    return await UploadService.uploadFile({ uri, name, type }, undefined, 'chat');
  } catch (error) {
    logApiError((isApiError(error) && error.data.message) || error, 'ERROR - uploading chat image:');
    return undefined;
  }
}
