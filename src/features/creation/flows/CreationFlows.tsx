import { useEffect, useEffectEvent } from 'react';
import {
  FloatingCompletedRecordingIndicator,
  FloatingRecordingIndicator,
} from '@/features/audio/recording/RecordingPills';
import { RecordingSheet } from '@/features/audio/recording/sheet/RecordingSheet';
import { useRecordingFlow } from '@/features/creation/flows/useRecordingFlow';
import { useTextFlows } from '@/features/creation/flows/useTextFlows';
import { useUploadFlows } from '@/features/creation/flows/useUploadFlows';
import { useShareIntent, type PendingShare } from '@/features/creation/sharedIn/ShareIntentProvider';
import type { StudySetInputMethod } from '@/features/creation/StudySetCreationProvider';
import { StudySetDialog } from '@/features/creation/textDialog/StudySetDialog';
import { FileConfirmationModalBase } from '@/features/creation/uploadDialog/FileConfirmationModalBase';

/** What somebody asked the creation context for. Each new record is acted on once. */
export type CreationRequest = { way: StudySetInputMethod | 'topic'; text?: string; folderId?: string };

export type CreationFlowsProps = { request: CreationRequest | null; shownFolderId: string | undefined };

/** Runs every way of creating a study set, and draws its dialogs. */
export function CreationFlows({ request, shownFolderId }: CreationFlowsProps) {
  const uploads = useUploadFlows(shownFolderId);
  const texts = useTextFlows(shownFolderId);
  const recording = useRecordingFlow(shownFolderId);
  const { pendingShare, clearPendingShare } = useShareIntent();

  const beginCreation = useEffectEvent(({ way, text = '', folderId }: CreationRequest) => {
    switch (way) {
      case 'record':
        return void recording.handleAudioOption(folderId);
      case 'camera':
        return uploads.handleCameraOption(folderId);
      case 'photos':
        return uploads.handlePhotosOption(folderId);
      case 'file':
        return uploads.openFilePicker(folderId);
      case 'googleDrive':
        return uploads.handleGoogleDriveOption(folderId);
      case 'topic':
        return void texts.handleTopicSubmit(text, folderId);
      default:
        return texts.openTextDialog({ kind: way, text, folderOverride: folderId });
    }
  });
  useEffect(() => {
    if (request) beginCreation(request);
  }, [request]);

  // A share waits until it can't replace or cover anything that the user has picked or typed.
  const dueShare = uploads.isOccupied || texts.dialog.isVisible || recording.sheet.isVisible ? null : pendingShare;
  const takeShare = useEffectEvent((share: PendingShare) => uploads.takeShare(share, clearPendingShare));
  useEffect(() => {
    if (dueShare) takeShare(dueShare);
  }, [dueShare]);

  return (
    <>
      <FileConfirmationModalBase {...uploads.dialog} />
      <StudySetDialog {...texts.dialog} />
      <RecordingSheet {...recording.sheet} />
      <FloatingRecordingIndicator {...recording.runningPill} />
      <FloatingCompletedRecordingIndicator {...recording.finishedPill} />
    </>
  );
}
