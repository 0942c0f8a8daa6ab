import { createContext, use, useEffect, useSyncExternalStore, type PropsWithChildren } from 'react';
import { onSignOut } from '@/features/account/session/signOutTasks';
import { useAuth } from '@/features/account/session/useAuth';
import {
  currentRecording,
  isRecordingActive,
  restoreRecording,
  setRecordingAsideIfLoaded,
  subscribeToRecording,
  type Recording,
} from '@/features/audio/recording/recordingStore';
import { RecordingActiveContext } from '@/ui/dialogs/recordingActivity';

/** The signed-in user's id, or null. Undefined outside the provider. */
const OwnerContext = createContext<string | null | undefined>(undefined);

export function RecordingProvider({ children }: PropsWithChildren) {
  const { user } = useAuth();
  const isActive = useSyncExternalStore(subscribeToRecording, () => isRecordingActive(currentRecording()));

  useEffect(() => onSignOut(setRecordingAsideIfLoaded), []);
  useEffect(() => {
    void restoreRecording();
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
  return useRecording(({ held }, userId) => (held?.userId === userId ? held.recordedAudio : undefined));
}

/** A recording runs, or a finished one waits. There is never a second. */
export function useHasRecording() {
  const isActive = useRecording(isRecordingActive);
  return !!useRecordedAudio() || isActive;
}
