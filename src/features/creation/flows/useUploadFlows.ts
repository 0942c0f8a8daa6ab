import { useState } from 'react';
import { MAX_STUDY_SET_SOURCE_FILES as MAX_FILES } from '@/contract/constants';
import { translate } from '@/core/localisation/translate';
import { useGoogleDriveImport } from '@/features/creation/drive/useGoogleDriveImport';
import { resolveCreationFolderId } from '@/features/creation/flows/creationFolder';
import { creationFailed, useDialogToast } from '@/features/creation/flows/creationToasts';
import { openCreatedStudySet, placeholderStudySet } from '@/features/creation/flows/openCreatedStudySet';
import type { PendingShare } from '@/features/creation/sharedIn/ShareIntentProvider';
import type { FileConfirmationModalBaseProps } from '@/features/creation/uploadDialog/FileConfirmationModalBase';
import {
  pickFiles,
  pickLibraryPhotosAsFiles,
  pickMoreFiles,
  processSharedContent,
  takeCameraPhoto,
  type PickResult,
} from '@/features/creation/uploads/pickers';
import { uploadedUrlsOf, type UploadVariant } from '@/features/creation/uploads/uploadItems';
import { usePickerGuard } from '@/features/creation/uploads/usePickerGuard';
import { useUploadBatch } from '@/features/creation/uploads/useUploadBatch';
import { useCreateStudySet } from '@/features/library/data/createStudySet';
import { getFileCategory, type FileCategory } from '@/ui/files/fileCategories';
import { useToast } from '@/ui/toasts/useToast';

type Confirmation = { variant: UploadVariant; folderOverride?: string; isCreating?: boolean };

const CONTENT_TYPES: Partial<Record<FileCategory, string>> = { epub: 'epub', word: 'doc', powerpoint: 'ppt' };

function sourceOf(variant: UploadVariant, urls: string[], firstName = '') {
  if (variant === 'camera') return { content: '', contentType: 'image', uploadedImageUrls: urls };
  return { content: '', contentType: CONTENT_TYPES[getFileCategory(firstName)] ?? 'pdf', uploadedFileUrls: urls };
}

const hasRowsOrRefusals = ({ files, refusals = [] }: PickResult) => files.length + refusals.length > 0;

/** The creations that start from files. They upload at once; confirming only makes the set from their addresses. */
export function useUploadFlows(shownFolderId: string | undefined) {
  const [confirmation, setConfirmation] = useState<Confirmation | null>(null);
  const batch = useUploadBatch();
  const drive = useGoogleDriveImport({ files: batch.items, setFiles: batch.setItems });
  const { isPickerBusy, withPicker } = usePickerGuard();
  const { mutate: createStudySet } = useCreateStudySet();
  const { showToast } = useToast();
  const dialogToast = useDialogToast();

  function close() {
    setConfirmation(null);
    drive.cancel();
    batch.clear();
    dialogToast.dismiss();
  }

  function addPicked(variant: UploadVariant, picked: PickResult) {
    if (picked.toast) dialogToast.show(picked.toast);
    if (!hasRowsOrRefusals(picked)) return;
    drive.clearError();
    batch.add(picked.files, variant, picked.refusals);
  }

  function openWith(variant: UploadVariant, folderOverride?: string) {
    return (picked: PickResult) => {
      if (!hasRowsOrRefusals(picked)) return picked.toast && showToast(picked.toast);
      close();
      setConfirmation({ variant, folderOverride });
      addPicked(variant, picked);
    };
  }

  /** A picker that has only just opened comes first, and the share is then not taken. */
  function takeShare(share: PendingShare, onTaken: () => void) {
    function prepare() {
      onTaken();
      return processSharedContent(share);
    }
    withPicker('Document', prepare, openWith('file'));
  }

  function confirm() {
    if (!confirmation) return;
    const urls = uploadedUrlsOf(batch.items);
    if (!urls) {
      return dialogToast.show({
        type: 'error',
        title: translate('Please wait for all uploads to finish before continuing.'),
      });
    }

    const folderId = resolveCreationFolderId(confirmation.folderOverride, shownFolderId);
    const source = sourceOf(confirmation.variant, urls, batch.items[0]?.file.name);

    function fail(error: unknown) {
      console.error('Failed to create study set:', error);
      setConfirmation(confirmation);
      dialogToast.show(creationFailed());
    }

    setConfirmation({ ...confirmation, isCreating: true });
    createStudySet(
      { ...source, folderId },
      {
        onSuccess({ data }) {
          if (!data?._id) return fail(new Error('No study set ID returned'));
          close();
          void openCreatedStudySet({ studySetData: placeholderStudySet(data._id, folderId), initialTab: 'add' });
        },
        onError: fail,
      },
    );
  }

  const variant = confirmation?.variant ?? 'file';
  const room = MAX_FILES - batch.items.length;
  const addMore = (picked: PickResult) => addPicked(variant, picked);

  const dialog: FileConfirmationModalBaseProps = {
    variant,
    isVisible: confirmation !== null,
    items: batch.items,
    uploadProgressStore: batch.progressStore,
    problems: drive.error ? [{ message: drive.error }] : batch.problems,
    isImportingGoogleDrive: drive.isImporting,
    isCreatingStudySet: !!confirmation?.isCreating,
    onTakeAnotherPhoto: () => withPicker('Image', takeCameraPhoto, addMore),
    onAddFile: () => withPicker('Document', () => pickMoreFiles(room), addMore),
    onAddPhotos: () => withPicker('Image', () => pickLibraryPhotosAsFiles(room), addMore),
    onImportGoogleDrive: () => drive.openPicker(),
    onRetry: () => batch.retryFailed(variant),
    onRemove: (item) => batch.setItems((items) => items.filter(({ key }) => key !== item.key)),
    onConfirm: confirm,
    onClose: close,
    toast: dialogToast.toast,
    onToastDismissed: dialogToast.dismiss,
  };

  return {
    dialog,
    /** A picker, Drive or the dialog has the user's attention. */
    isOccupied: isPickerBusy || drive.isImporting || confirmation !== null,

    handleCameraOption: (folderId?: string) => withPicker('Image', takeCameraPhoto, openWith('camera', folderId)),
    handlePhotosOption: (folderId?: string) =>
      withPicker('Image', () => pickLibraryPhotosAsFiles(MAX_FILES), openWith('file', folderId)),
    openFilePicker: (folderId?: string) => withPicker('Document', pickFiles, openWith('file', folderId)),
    handleGoogleDriveOption: (folderId?: string) =>
      drive.openPicker(() => setConfirmation({ variant: 'file', folderOverride: folderId })),
    takeShare,
  };
}
