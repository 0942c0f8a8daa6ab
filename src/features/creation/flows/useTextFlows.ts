import { useState } from 'react';
import { unsentText } from '@/core/unsentTexts';
import { resolveCreationFolderId } from '@/features/creation/flows/creationFolder';
import { creationFailed } from '@/features/creation/flows/creationToasts';
import { openCreatedStudySet } from '@/features/creation/flows/openCreatedStudySet';
import type { TextInputMethod } from '@/features/creation/StudySetCreationProvider';
import type { StudySetDialogProps } from '@/features/creation/textDialog/StudySetDialog';
import { useCreateStudySet } from '@/features/library/data/createStudySet';
import { api } from '@/service/api';
import { useToast } from '@/ui/toasts/useToast';

type Opening = { kind: TextInputMethod; text?: string; folderOverride?: string };

async function fetchAndOpen(id: string) {
  try {
    await openCreatedStudySet({ studySetData: await api.studySets.get({ id }), initialTab: 'add' });
  } catch (error) {
    console.error('Failed to fetch newly created study set:', error);
  }
}

/** The creations that start from words: pasted text or a link through the dialog, and a topic without one. */
export function useTextFlows(shownFolderId: string | undefined) {
  const [opening, setOpening] = useState<Opening | null>(null);
  const { mutate: createStudySet } = useCreateStudySet();
  const { showToast } = useToast();

  function handleStudySetCreated(id: string) {
    // The dialog may have been opened again meanwhile, for another set.
    setOpening((latest) => (latest === opening ? null : latest));
    void fetchAndOpen(id);
  }

  function handleTopicSubmit(topic: string, folderOverride?: string) {
    createStudySet(
      { content: topic, contentType: 'text', folderId: resolveCreationFolderId(folderOverride, shownFolderId) },
      {
        onSuccess: ({ data }) => (data?._id ? handleStudySetCreated(data._id) : showToast(creationFailed())),
        onError: () => showToast(creationFailed()),
      },
    );
  }

  function openTextDialog({ text, ...wanted }: Opening) {
    setOpening({ ...wanted, text: text || unsentText<string>(wanted.kind) });
  }

  const dialog: StudySetDialogProps = {
    isVisible: opening !== null,
    initialInputMethod: opening?.kind ?? 'pasteText',
    initialText: opening?.text,
    folderId: resolveCreationFolderId(opening?.folderOverride, shownFolderId),
    onCreationSuccess: handleStudySetCreated,
    onClose: () => setOpening(null),
  };

  return { dialog, openTextDialog, handleTopicSubmit };
}
