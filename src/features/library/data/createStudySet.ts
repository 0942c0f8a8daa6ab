import { useMutation, useQueryClient } from '@tanstack/react-query';
import { invalidateAll, LIST_FAMILIES } from '@/features/library/data/queryKeys';
import { RECORDING_FORMAT } from '@/platform/media/recorder/recordingFormat';
import { getFileInfo } from '@/platform/storage/files';
import { api } from '@/service/api';
import { isApiError, isNotFoundError } from '@/service/errors';
import { FOLDERS_KEY } from '@/service/queries/folders';
import { UploadService } from '@/service/uploads/UploadService';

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

/** The keys of the wishes that no answer has come to. */
const unansweredWishes = new Map<string, string>();

/** Each upload of a recording has another address, so the recording itself tells one wish from another. */
function wishOf({ uploadedAudioUrl, ...request }: StudySetCreationRequest) {
  return JSON.stringify({ ...request, uploadedAudioUrl: request.content ? undefined : uploadedAudioUrl });
}

export async function createStudySet(request: StudySetCreationRequest) {
  const wish = wishOf(request);
  const wishKey = unansweredWishes.get(wish) ?? `${Date.now()}-${Math.random().toString(36).slice(2)}`;
  try {
    const sourceContent = await resolveSourceContent(request);
    unansweredWishes.set(wish, wishKey);
    const answer = await api.content.createStudySet({
      sourceContent,
      folderId: request.folderId || undefined,
      wishKey,
    });
    unansweredWishes.delete(wish);
    return answer;
  } catch (error) {
    if (isApiError(error)) unansweredWishes.delete(wish);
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
