import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { MAX_CHAT_MESSAGE_IMAGES } from '@/contract/constants';
import { translate } from '@/core/localisation/translate';
import { keepUnsentText, unsentText, useUnsentText } from '@/core/unsentTexts';
import { nextAttachmentId, uploadChatImage, type Attachment } from '@/features/studyset/chat/composer/attachments';
import { getMessageText } from '@/features/studyset/chat/conversation/messages';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import type { Question } from '@/features/studyset/chat/conversation/turn';
import { pickPhotos } from '@/platform/media/images';
import type { PickedImage } from '@/platform/media/images.types';
import { normalizeImagesToJpeg } from '@/service/uploads/normalizeImages';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { useToast } from '@/ui/toasts/useToast';

const PHOTO_QUALITY = 0.8;

type Draft = { text: string; attachments: Attachment[]; editedKey?: string };

const BLANK: Draft = { text: '', attachments: [] };
const isBlank = ({ text, attachments }: Draft) => !text.trim() && attachments.length === 0;

export type SendQuestion = (question: Question) => Promise<'sent' | 'lost'>;

/**
 * What stands in the composer: the text, the pictures, and the message that they are to replace. It stays while the chat
 * is closed.
 */
export function useDraft(studySetId: string) {
  const { showToast } = useToast();
  const place = `chat ${studySetId}`;
  const [draft, setDraft] = useState(() => unsentText<Draft>(place) ?? BLANK);
  useUnsentText(place, isBlank(draft) ? undefined : draft);
  const [isUploading, setIsUploading] = useState(false);
  const isAttaching = useRef(false);

  // An upload doesn't go on without its composer.
  const keep = useEffectEvent(() => {
    const left = { ...draft, attachments: draft.attachments.filter(({ fileUrl }) => fileUrl) };
    if (!isBlank(left)) keepUnsentText(place, left);
  });
  useEffect(() => () => keep(), []);

  const reportUploadFailure = () => showToast({ type: 'error', title: translate('Image upload failed') });

  function changeAttachments(change: (attachments: Attachment[]) => Attachment[]) {
    setDraft((current) => ({ ...current, attachments: change(current.attachments) }));
  }

  function removeAttachment(id: string) {
    changeAttachments((all) => all.filter((each) => each.id !== id));
  }

  async function upload(image: PickedImage) {
    const id = nextAttachmentId();
    changeAttachments((all) => [...all, { id, uri: image.uri }].slice(0, MAX_CHAT_MESSAGE_IMAGES));
    const fileUrl = await uploadChatImage(image);
    if (fileUrl) return changeAttachments((all) => all.map((each) => (each.id === id ? { ...each, fileUrl } : each)));
    reportUploadFailure();
    removeAttachment(id);
  }

  async function attach() {
    if (isAttaching.current) return;
    isAttaching.current = true;
    void impactAsync(ImpactFeedbackStyle.Light);
    const room = MAX_CHAT_MESSAGE_IMAGES - draft.attachments.length;
    const picked = await pickPhotos(room, PHOTO_QUALITY).catch((error: unknown) => {
      console.error('ERROR - picking chat images:', error);
      showToast({ type: 'error', title: translate('Failed to pick image. Please try again.') });
      return [];
    });

    setIsUploading(picked.length > 0);
    const { assets, failedCount } = await normalizeImagesToJpeg(picked);
    if (failedCount > 0) reportUploadFailure();
    await Promise.all(assets.map(upload));
    setIsUploading(false);
    isAttaching.current = false;
  }

  function edit({ key, message, attachments }: ChatRow) {
    if (key === draft.editedKey) return;
    const kept = attachments.map((attachment) => ({ ...attachment, id: nextAttachmentId() }));
    setDraft({ text: getMessageText(message), attachments: kept, editedKey: key });
  }

  /** A question that gets lost comes back, unless another has been begun meanwhile. */
  async function send(onSend: SendQuestion) {
    const attachments = draft.attachments.flatMap(({ uri, fileUrl }) => (fileUrl ? { uri, fileUrl } : []));
    setDraft(BLANK);
    const outcome = await onSend({ text: draft.text.trim(), attachments, editedKey: draft.editedKey });
    if (outcome === 'lost') setDraft((current) => (isBlank(current) ? draft : current));
  }

  return {
    ...draft,
    isReady: !isUploading && !isBlank(draft),
    setText: (text: string) => setDraft((current) => ({ ...current, text })),
    clear: () => setDraft(BLANK),
    attach,
    removeAttachment,
    edit,
    send,
  };
}
