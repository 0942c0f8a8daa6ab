import { createContext, use, useEffect, useSyncExternalStore, type PropsWithChildren } from 'react';
import { onAccountDeleted, onSignOut } from '@/features/account/session/signOutTasks';
import { useAuth } from '@/features/account/session/useAuth';
import {
  currentRecording,
  isRecordingActive,
  restoreHeldRecordings,
  setRecordingAsideIfLoaded,
  subscribeToRecording,
  type Recording,
} from '@/features/audio/recording/recordingStore';
import { storage } from '@/platform/storage/storage';
import { RecordingActiveContext } from '@/ui/dialogs/recordingActivity';

/** The signed-in user's id, or null. Undefined outside the provider. */
const OwnerContext = createContext<string | null | undefined>(undefined);

/** Its code is fetched only where the app has ended in the middle of a recording. */
async function restoreCutShortRecording() {
  try {
    if (!(await storage.get('@global_recording_state'))) return;
    const { holdCutShortRecording } = await import('@/features/audio/recording/engine/heldRecordings');
    await holdCutShortRecording();
  } catch (error) {
    console.error('[Recording] could not look for a recording that was cut short:', error);
  }
}

async function forgetRecordingsOf(userId: string) {
  const engine = await import('@/features/audio/recording/engine/heldRecordings');
  await engine.forgetRecordingsOf(userId);
}

export function RecordingProvider({ children }: PropsWithChildren) {
  const { user } = useAuth();
  const isActive = useSyncExternalStore(subscribeToRecording, () => isRecordingActive(currentRecording()));

  useEffect(() => onSignOut(setRecordingAsideIfLoaded), []);
  useEffect(() => onAccountDeleted(forgetRecordingsOf), []);
  useEffect(() => {
    void restoreHeldRecordings();
    void restoreCutShortRecording();
    return () => void setRecordingAsideIfLoaded();
  }, []);

  return (
    <OwnerContext value={user?.id ?? null}>
      <RecordingActiveContext value={isActive}>{children}</RecordingActiveContext>
    </OwnerContext>
  );
}

export function useRecordingOwner() {
  const userId = use(OwnerContext);
  if (userId === undefined) throw new Error('useRecording must be used within a RecordingProvider');
  return userId;
}

/** Redraws only when what `select` answers changes, so that the running time costs only what shows it. */
export function useRecording<Value>(select: (recording: Recording, userId: string | null) => Value): Value {
  const userId = useRecordingOwner();
  return useSyncExternalStore(subscribeToRecording, () => select(currentRecording(), userId));
}

/** The user's finished recording that is no study set yet. */
export function useRecordedAudio() {
  return useRecording(({ held }, userId) => held.find((recording) => recording.userId === userId)?.recordedAudio);
}

/** A recording runs, or a finished one waits. There is never a second. */
export function useHasRecording() {
  const isActive = useRecording(isRecordingActive);
  return !!useRecordedAudio() || isActive;
}
