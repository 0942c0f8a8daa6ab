import { useEffect, useEffectEvent, useState } from 'react';
import { MAX_CHAT_MESSAGE_IMAGES } from '@/contract/constants';
import { awaitPhotos } from '@/core/awaitedPhotos';
import { translate } from '@/core/localisation/translate';
import { keepUnsentText, unsentText, useUnsentText } from '@/core/unsentTexts';
import { useOneAtATime } from '@/core/useOneAtATime';
import {
  nextAttachmentId,
  toAttachment,
  uploadChatImage,
  type Attachment,
} from '@/features/studyset/chat/composer/attachments';
import { BLANK, draftPlace, isBlank, withPhotos, type Draft } from '@/features/studyset/chat/composer/draft';
import { getMessageText } from '@/features/studyset/chat/conversation/messages';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import type { Question } from '@/features/studyset/chat/conversation/turn';
import { pickPhotos } from '@/platform/media/images';
import { normalizeImagesToJpeg } from '@/service/uploads/normalizeImages';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { useToast } from '@/ui/toasts/useToast';

const PHOTO_QUALITY = 0.8;

export type SendQuestion = (question: Question) => Promise<'sent' | 'lost'>;

/** What stands in the composer. It stays while the chat is closed. */
export function useDraft(studySetId: string) {
  const { showToast } = useToast();
  const place = draftPlace(studySetId);
  const [draft, setDraft] = useState(() => unsentText<Draft>(place) ?? BLANK);
  useUnsentText(place, isBlank(draft) ? undefined : draft);
  const [isPreparing, setIsPreparing] = useState(false);

  const keep = useEffectEvent(() => {
    if (!isBlank(draft)) keepUnsentText(place, draft);
  });
  // An upload doesn't go on without its composer, so the next one begins it anew.
  const uploadRest = useEffectEvent(() => draft.attachments.forEach((each) => each.fileUrl ?? void upload(each)));
  useEffect(() => {
    uploadRest();
    return () => keep();
  }, []);

  const reportUploadFailure = () => showToast({ type: 'error', title: translate('Image upload failed') });

  function changeAttachments(change: (attachments: Attachment[]) => Attachment[]) {
    setDraft((current) => ({ ...current, attachments: change(current.attachments) }));
  }

  function removeAttachment(id: string) {
    changeAttachments((all) => all.filter((each) => each.id !== id));
  }

  async function upload(attachment: Attachment) {
    const { id } = attachment;
    const fileUrl = await uploadChatImage(attachment);
    if (fileUrl) return changeAttachments((all) => all.map((each) => (each.id === id ? { ...each, fileUrl } : each)));
    reportUploadFailure();
    removeAttachment(id);
  }

  const attaching = useOneAtATime(async () => {
    void impactAsync(ImpactFeedbackStyle.Light);
    const room = MAX_CHAT_MESSAGE_IMAGES - draft.attachments.length;
    const picking = awaitPhotos({ kind: 'chat', studySetId }, pickPhotos(room, PHOTO_QUALITY));
    const picked = await picking.catch((error: unknown) => {
      console.error('ERROR - picking chat images:', error);
      showToast({ type: 'error', title: translate('Failed to pick image. Please try again.') });
      return [];
    });

    setIsPreparing(picked.length > 0);
    const { assets, failedCount } = await normalizeImagesToJpeg(picked);
    if (failedCount > 0) reportUploadFailure();
    const photos = assets.map(toAttachment);
    changeAttachments((all) => withPhotos(all, photos));
    setIsPreparing(false);
    await Promise.all(photos.map(upload));
  });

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
    isReady: !isPreparing && draft.attachments.every(({ fileUrl }) => fileUrl) && !isBlank(draft),
    setText: (text: string) => setDraft((current) => ({ ...current, text })),
    clear: () => setDraft(BLANK),
    attach: () => void attaching.start(),
    removeAttachment,
    edit,
    send,
  };
}
