import { useEffect, useRef, useState } from 'react';
import { requestTrackedPermission } from '@/core/analytics/permissions';
import { translate } from '@/core/localisation/translate';
import { onSignOut } from '@/features/account/session/signOutTasks';
import { clearRecording } from '@/features/audio/recording/engine/recordingEngine';
import { NO_AUDIO, storedAudioUrl } from '@/features/audio/recording/engine/storedAudioUrl';
import { useRecordedAudio, useRecording } from '@/features/audio/recording/RecordingProvider';
import { isRecordingActive, type RecordedAudio } from '@/features/audio/recording/recordingStore';
import type { RecordingSheetProps } from '@/features/audio/recording/sheet/RecordingSheet';
import { resolveCreationFolderId } from '@/features/creation/flows/creationFolder';
import { addedToLibrary, creationFailed } from '@/features/creation/flows/creationToasts';
import { openCreatedStudySet, placeholderStudySet } from '@/features/creation/flows/openCreatedStudySet';
import { useCreateStudySet } from '@/features/library/data/createStudySet';
import { microphonePermission } from '@/platform/media/microphone';
import { showAlert } from '@/platform/view/alert';
import { isNetworkError } from '@/service/uploads/uploadErrors';
import type { ToastOptions } from '@/ui/toasts/toastOptions';
import { useToast } from '@/ui/toasts/useToast';

type Sending = { step: 'uploading' | 'creating'; percent: number };

const alert = (title: string, message: string) => showAlert(title, message, [{ text: translate('OK') }]);

function reportSetUpFailure() {
  alert(translate('Error'), translate('There was a problem setting up audio recording. Please try again.'));
}

async function askForMicrophone() {
  try {
    const surface = 'study_set_upload';
    if (await requestTrackedPermission({ permission: 'microphone', surface, ...microphonePermission })) return true;
    alert(translate('Permission Required'), translate('Microphone access is needed to record audio for study sets.'));
  } catch (error) {
    console.error('[StudySetScreen] Microphone permission error:', error);
    reportSetUpFailure();
  }
  return false;
}

function failureToast(error: unknown): ToastOptions {
  const text = error instanceof Error ? error.message : '';
  const uploadFailed = (message: string) => ({ type: 'error', title: translate('Upload Failed'), message }) as const;
  if (text === NO_AUDIO) return uploadFailed(translate('No audio recording found. Please try again.'));
  if (isNetworkError(error)) {
    const message = translate("You're offline. Please check your connection and try again.");
    return { type: 'error', title: translate('No Internet Connection'), message };
  }
  return text.includes('upload')
    ? uploadFailed(translate('Failed to upload audio. Please try again.'))
    : creationFailed();
}

/** The creation from a recorded lecture. Whenever there is a recording, either its sheet or its pill shows. */
export function useRecordingFlow(shownFolderId: string | undefined) {
  const [isSheetVisible, setIsSheetVisible] = useState(false);
  const [folderOverride, setFolderOverride] = useState<string>();
  const [sending, setSending] = useState<Sending | null>(null);
  const isActive = useRecording(isRecordingActive);
  const recordedAudio = useRecordedAudio();
  const { mutateAsync: createStudySet } = useCreateStudySet();
  const { showToast } = useToast();

  // A lecture on its way when its owner leaves must not become a set of the next user.
  const underWay = useRef<AbortController>(null);
  useEffect(() => {
    const giveUp = () => underWay.current?.abort();
    const withdraw = onSignOut(giveUp);
    return () => {
      withdraw();
      giveUp();
    };
  }, []);

  // An upload can take minutes, and its student may be in the middle of a test by then.
  const showsSheet = useRef(false);
  useEffect(() => void (showsSheet.current = isSheetVisible), [isSheetVisible]);

  async function handleAudioOption(folderId?: string) {
    if (!isActive && !recordedAudio && !(await askForMicrophone())) return;
    setFolderOverride(folderId);
    setIsSheetVisible(true);
  }

  async function createFrom(audio: RecordedAudio, signal: AbortSignal) {
    setSending({ step: 'uploading', percent: 0 });
    const uploadedAudioUrl = await storedAudioUrl(
      audio,
      (percent) => setSending({ step: 'uploading', percent }),
      signal,
    );
    if (signal.aborted) return;

    setSending({ step: 'creating', percent: 100 });
    const folderId = resolveCreationFolderId(folderOverride, shownFolderId);
    const { data } = await createStudySet({ content: audio.uri, contentType: 'audio', folderId, uploadedAudioUrl });
    if (!data?._id) throw new Error('No study set ID returned');

    const isAwaited = showsSheet.current;
    setIsSheetVisible(false);
    await clearRecording(audio);
    if (signal.aborted) return;
    if (!isAwaited) return showToast(addedToLibrary());
    void openCreatedStudySet({ studySetData: placeholderStudySet(data._id, folderId), initialTab: 'add' });
  }

  function handleRecordingComplete(audio: RecordedAudio) {
    if (underWay.current) return;
    const { signal } = (underWay.current = new AbortController());
    void createFrom(audio, signal)
      .catch((error: unknown) => {
        if (signal.aborted) return;
        console.error('Failed to create audio study set:', error);
        showToast(failureToast(error));
      })
      .finally(() => {
        underWay.current = null;
        setSending(null);
      });
  }

  const hideSheet = () => setIsSheetVisible(false);
  const onRestore = () => setIsSheetVisible(true);

  const sheet: RecordingSheetProps = {
    isVisible: isSheetVisible,
    existingRecording: recordedAudio,
    isUploading: sending?.step === 'uploading',
    uploadProgress: sending?.percent ?? 0,
    isCreating: sending?.step === 'creating',
    onClose: hideSheet,
    onRecordingComplete: handleRecordingComplete,
    onRecordingDelete: hideSheet,
    onRecordingError() {
      hideSheet();
      reportSetUpFailure();
    },
  };

  return {
    handleAudioOption,
    sheet,
    runningPill: { isVisible: !isSheetVisible && isActive && !recordedAudio, onRestore },
    finishedPill: { isVisible: !isSheetVisible && !!recordedAudio, duration: recordedAudio?.duration ?? 0, onRestore },
  };
}
