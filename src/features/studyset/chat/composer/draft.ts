import { MAX_CHAT_MESSAGE_IMAGES } from '@/contract/constants';
import { keepUnsentText, unsentText } from '@/core/unsentTexts';
import { toAttachment, type Attachment } from '@/features/studyset/chat/composer/attachments';
import type { PickedImage } from '@/platform/media/images.types';

/** What stands in a composer: the text, the pictures, and the message that they are to replace. */
export type Draft = { text: string; attachments: Attachment[]; editedKey?: string };

export const BLANK: Draft = { text: '', attachments: [] };
export const isBlank = ({ text, attachments }: Draft) => !text.trim() && attachments.length === 0;

export const draftPlace = (studySetId: string) => `chat ${studySetId}`;

export function withPhotos(attachments: Attachment[], photos: Attachment[]) {
  return [...attachments, ...photos].slice(0, MAX_CHAT_MESSAGE_IMAGES);
}

/** Adds photos to what the composer will show once the chat opens. */
export function addToDraft(studySetId: string, photos: PickedImage[]) {
  const draft = unsentText<Draft>(draftPlace(studySetId)) ?? BLANK;
  const attachments = withPhotos(draft.attachments, photos.map(toAttachment));
  keepUnsentText(draftPlace(studySetId), { ...draft, attachments });
}
