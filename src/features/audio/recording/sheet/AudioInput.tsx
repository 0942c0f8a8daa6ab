import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { askToDiscardRecording } from '@/features/account/session/unsavedRecordings';
import { clearRecording, startRecording } from '@/features/audio/recording/engine/recordingEngine';
import { useRecording, useRecordingOwner } from '@/features/audio/recording/RecordingProvider';
import { isRecordingActive, type RecordedAudio } from '@/features/audio/recording/recordingStore';
import { RecordedPlayback } from '@/features/audio/recording/sheet/RecordedPlayback';
import { RunningRecording } from '@/features/audio/recording/sheet/RunningRecording';
import { Spinner } from '@/ui/feedback/Spinner';
import { useThemeColors } from '@/ui/theme/useTheme';

export type AudioInputProps = {
  /** Shown instead of starting a new recording. */
  existingRecording: RecordedAudio | undefined;
  isConfirming: boolean;
  onRecordingComplete: (audio: RecordedAudio) => void;
  onRecordingDelete: () => void;
  /** The recorder could not be started. */
  onRecordingError: () => void;
};

/** Starts recording when it appears with nothing to show, and turns into the player once that has stopped. */
export function AudioInput({
  existingRecording,
  isConfirming,
  onRecordingComplete,
  onRecordingDelete,
  onRecordingError,
}: AudioInputProps) {
  const colors = useThemeColors();
  const userId = useRecordingOwner();
  const isActive = useRecording(isRecordingActive);

  // Only on appearing: a sheet that slides away after a delete has nothing to show either.
  const startIfEmpty = useEffectEvent(() => {
    if (isActive || existingRecording || !userId) return;
    startRecording(userId).catch((error) => {
      console.error('[AudioInput] Failed to start recording:', error);
      onRecordingError();
    });
  });
  useEffect(() => startIfEmpty(), []);

  if (isActive) return <RunningRecording />;
  if (!existingRecording) {
    return (
      <View aria-busy style={styles.waiting}>
        <Spinner size={32} color={colors.primary} />
      </View>
    );
  }
  return (
    <RecordedPlayback
      key={existingRecording.uri}
      recordedAudio={existingRecording}
      isConfirming={isConfirming}
      onConfirm={() => onRecordingComplete(existingRecording)}
      onDelete={() =>
        // Its button is next to the one that plays it.
        askToDiscardRecording(() => {
          onRecordingDelete();
          void clearRecording(existingRecording);
        })
      }
    />
  );
}

const styles = StyleSheet.create({ waiting: { alignItems: 'center' } });
