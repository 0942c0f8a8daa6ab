import { useEffect, useRef, useState } from 'react';
import { keepUnsentText, unsentText } from '@/core/unsentTexts';
import { resolveCreationFolderId } from '@/features/creation/flows/creationFolder';
import { creationFailed, useDialogToast } from '@/features/creation/flows/creationToasts';
import { openCreatedStudySet } from '@/features/creation/flows/openCreatedStudySet';
import type { TextInputMethod } from '@/features/creation/StudySetCreationProvider';
import type { StudySetDialogProps } from '@/features/creation/textDialog/StudySetDialog';
import { useCreateStudySet } from '@/features/library/data/createStudySet';
import { trackStudyEvent } from '@/features/library/model/studyEvents';
import { api } from '@/service/api';
import { hasErrorCode } from '@/service/errors';
import { useAppRating } from '@/ui/storeReview/useAppRating';
import { useToast } from '@/ui/toasts/useToast';

type Opening = { kind: TextInputMethod; text?: string; folderOverride?: string };

async function fetchAndOpen(id: string) {
  try {
    await openCreatedStudySet({ studySetData: await api.studySets.get({ id }), initialTab: 'add' });
  } catch (error) {
    console.error('Failed to fetch newly created study set:', error);
  }
}

function trackFailure(error: unknown) {
  if (!hasErrorCode(error, 'EXTRACTION_FAILED')) return;
  const properties = { stage: 'extraction', method: null, error_code: 'EXTRACTION_FAILED', regeneration_count: 0 };
  trackStudyEvent('generation_failed', null, properties);
}

/** The creations that start from words: pasted text or a link through the dialog, and a topic without one. */
export function useTextFlows(shownFolderId: string | undefined) {
  const [opening, setOpening] = useState<Opening | null>(null);
  const [sending, setSending] = useState<Opening | null>(null);
  const { mutateAsync: createStudySet } = useCreateStudySet();
  const { checkAndShowRating } = useAppRating();
  const { showToast } = useToast();
  const dialogToast = useDialogToast();

  // An answer may come after the dialog has closed or opened anew, or after the user has signed out.
  const shown = useRef<Opening | null | 'signedOut'>(null);
  useEffect(() => {
    shown.current = opening;
    return () => void (shown.current = 'signedOut');
  }, [opening]);

  /** Answers whether the set was made. A failure has been told. */
  async function create(from: Opening, content: string, contentType: string) {
    const folderId = resolveCreationFolderId(from.folderOverride, shownFolderId);
    const id = await createStudySet({ content, contentType, folderId }).then(({ data }) => data?._id, trackFailure);
    if (shown.current === 'signedOut') return false;
    if (id) {
      setOpening((latest) => (latest === from ? null : latest));
      void fetchAndOpen(id);
    } else if (shown.current === from) {
      dialogToast.show(creationFailed());
    } else {
      keepUnsentText(from.kind, content);
      showToast(creationFailed());
    }
    return !!id;
  }

  async function handleGenerate(content: string, contentType: string) {
    if (!opening) return;
    setSending(opening);
    if (await create(opening, content, contentType)) void checkAndShowRating('first_study_set');
    setSending((latest) => (latest === opening ? null : latest));
  }

  function openTextDialog({ text, ...wanted }: Opening) {
    setOpening({ ...wanted, text: text || unsentText(wanted.kind) });
    dialogToast.dismiss();
  }

  const dialog: StudySetDialogProps = {
    isVisible: opening !== null,
    method: opening?.kind ?? 'pasteText',
    initialText: opening?.text,
    isBusy: opening !== null && opening === sending,
    onGenerate: (content, contentType) => void handleGenerate(content, contentType),
    onClose: () => setOpening(null),
    toast: dialogToast.toast,
    onToastDismissed: dialogToast.dismiss,
  };

  return {
    dialog,
    openTextDialog,
    handleTopicSubmit: (topic: string, folderOverride?: string) =>
      void create({ kind: 'pasteText', folderOverride }, topic, 'text'),
  };
}
