import { useMutation, useQueryClient } from '@tanstack/react-query';
import { MAX_WISH_KEY_LENGTH } from '@/contract/constants';
import { invalidateAll, LIST_FAMILIES } from '@/features/library/data/queryKeys';
import { RECORDING_FORMAT } from '@/platform/media/recorder/recordingFormat';
import { getFileInfo } from '@/platform/storage/files';
import { api } from '@/service/api';
import { isNotFoundError } from '@/service/errors';
import { FOLDERS_KEY } from '@/service/queries/folders';
import { UploadService } from '@/service/uploads/UploadService';
import { sendWish } from '@/service/wishes';

export type StudySetCreationRequest = {
  /** Text or a link; for "audio", the address of the recording on the device. */
  content: string;
  contentType: string;
  folderId?: string;
  uploadedAudioUrl?: string;
  uploadedImageUrls?: string[];
  uploadedFileUrls?: string[];
};

/** Answers the address of the stored recording. */
export async function uploadRecordedAudio(uri: string): Promise<string> {
  const { exists, size } = await getFileInfo(uri);
  if (!exists || !size) throw new Error('Invalid audio file');
  const { extension, mimeType: type } = RECORDING_FORMAT;
  return UploadService.uploadFile({ uri, name: `audio${extension}`, type, size }, undefined, 'study-set');
}

const oneOrSeveral = (urls: string[] = []) => (urls.length > 1 ? urls : urls[0]);

export async function resolveSourceContent(request: StudySetCreationRequest): Promise<string | string[]> {
  const uploaded =
    request.uploadedAudioUrl || oneOrSeveral(request.uploadedImageUrls) || oneOrSeveral(request.uploadedFileUrls);
  if (uploaded) return uploaded;
  if (request.contentType === 'audio') return uploadRecordedAudio(request.content);
  if (request.content) return request.content.trim();
  throw new Error('No content provided');
}

/** A recording outlasts the page, and so its wish has the file's own name for a key. */
const keyOfRecording = ({ contentType, content }: StudySetCreationRequest) =>
  contentType === 'audio' ? content.split('/').at(-1)?.slice(-MAX_WISH_KEY_LENGTH) : undefined;

export async function createStudySet(request: StudySetCreationRequest) {
  try {
    const sourceContent = await resolveSourceContent(request);
    const folderId = request.folderId || undefined;
    const send = (wishKey: string) => api.content.createStudySet({ sourceContent, folderId, wishKey });
    const ownKey = keyOfRecording(request);
    return await (ownKey ? send(ownKey) : sendWish(request, send));
  } catch (error) {
    console.error('ERROR - Could not create study set:', error);
    throw error;
  }
}

export function useCreateStudySet() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: createStudySet,
    onSuccess: () => invalidateAll(cache, [...LIST_FAMILIES, FOLDERS_KEY]),
    onError(error) {
      // The folder was deleted on another device. Once the list is read again, the next try does without it.
      if (isNotFoundError(error)) invalidateAll(cache, [FOLDERS_KEY]);
    },
  });
}
