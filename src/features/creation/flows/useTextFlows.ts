import { useEffect, useRef, useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { keepUnsentText, unsentText } from '@/core/unsentTexts';
import { resolveCreationFolderId } from '@/features/creation/flows/creationFolder';
import { addedToLibrary, creationFailed, useDialogToast } from '@/features/creation/flows/creationToasts';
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

/** Without an answer, the set is in the library all the same. */
const fetchNewSet = (id: string) =>
  api.studySets.get({ id }).catch((error) => console.error('Failed to fetch newly created study set:', error));

function open(studySetData: StudySet | void) {
  if (studySetData) void openCreatedStudySet({ studySetData, initialTab: 'add' });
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

  /** Answers the new set's id. A failure has been told. */
  async function create(from: Opening, content: string, contentType: string) {
    const folderId = resolveCreationFolderId(from.folderOverride, shownFolderId);
    const id = await createStudySet({ content, contentType, folderId }).then(({ data }) => data?._id, trackFailure);
    if (shown.current === 'signedOut') return undefined;
    if (id) return id;
    if (shown.current === from) {
      dialogToast.show(creationFailed());
    } else {
      keepUnsentText(from.kind, content);
      showToast(creationFailed());
    }
    return undefined;
  }

  async function handleGenerate(content: string, contentType: string) {
    if (!opening) return;
    setSending(opening);
    const id = await create(opening, content, contentType);
    const studySet = id ? await fetchNewSet(id) : undefined;
    setSending((latest) => (latest === opening ? null : latest));
    if (!id || shown.current === 'signedOut') return;
    if (shown.current !== opening) return showToast(addedToLibrary());
    setOpening(null);
    open(studySet);
    void checkAndShowRating('first_study_set');
  }

  async function handleTopicSubmit(topic: string, folderOverride?: string) {
    const id = await create({ kind: 'pasteText', folderOverride }, topic, 'text');
    if (id) open(await fetchNewSet(id));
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
    handleTopicSubmit,
  };
}
