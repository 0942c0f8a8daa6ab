/*
 * Decides when the camera runs and hides its start behind a black cover. The camera runs when four
 * conditions hold together: wanted, focused, app in front, no crop open. The preview reports start
 * and stop through the props built here, and that state unlocks the shutter and torch.
 */
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import type { CameraCommands, CameraPreviewProps } from '@/platform/media/camera/CameraPreview.types';
import { currentAppState, onAppStateChange } from '@/platform/system/appState';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

const ZOOM_DELAY_MS = 120;
const REVEAL_MS = 220;

export type FlashMode = 'off' | 'on';

type Options = { isWanted: boolean; isFocused: boolean; isCropMode: boolean };

/** Runs the camera while it is wanted and the app is in front, and keeps its flash and the cover over its start. */
export function useCamera({ isWanted, isFocused, isCropMode }: Options) {
  const commands = useRef<CameraCommands>(null);
  const isInFront = useSyncExternalStore(onAppStateChange, currentAppState) === 'active';
  const isActive = isWanted && isFocused && isInFront && !isCropMode;
  const [hasStarted, setHasStarted] = useState(false);
  const [hasTorch, setHasTorch] = useState(false);
  const [flashMode, setFlashMode] = useState<FlashMode>('off');
  // Cleared during render, so the shutter is not offered for a stopped camera; it needs a new
  // onStarted.
  if (hasStarted && !isActive) setHasStarted(false);

  const [wasFocused, setWasFocused] = useState(isFocused);
  if (isFocused !== wasFocused) {
    setWasFocused(isFocused);
    // Compared during render, so the old mode is not painted on return.
    if (isFocused && !isCropMode) setFlashMode('off');
  }

  // The cover hides the jump to the start zoom.
  const cover = useSharedValue(1);
  const coverStyle = useAnimatedStyle(() => ({ opacity: cover.get() }));
  useEffect(() => {
    if (!isActive) {
      cover.set(1);
      return void commands.current?.resetZoom();
    }
    let isCurrent = true;
    async function reveal() {
      await commands.current?.resetZoom();
      if (isCurrent) cover.set(withTiming(0, { duration: REVEAL_MS }));
    }
    // The cover lifts after 120 ms or, if the start is reported sooner, at once, as the effect
    // then runs again and clears the old timer. The flag stops a reveal whose zoom reset ends
    // after the camera was stopped.
    const timer = setTimeout(() => void reveal(), hasStarted ? 0 : ZOOM_DELAY_MS);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [isActive, hasStarted, cover]);

  const previewProps: CameraPreviewProps = {
    ref: commands,
    isActive,
    isTorchOn: hasStarted && flashMode === 'on',
    onStarted(camera) {
      setHasStarted(true);
      setHasTorch(camera.hasTorch);
    },
    onStopped: () => setHasStarted(false),
    onError(error) {
      console.error('Camera session error:', error);
      setHasStarted(false);
    },
  };

  function toggleFlash() {
    if (!hasTorch) return;
    void impactAsync(ImpactFeedbackStyle.Light);
    setFlashMode(flashMode === 'off' ? 'on' : 'off');
  }

  async function capture() {
    // Thrown in an async function, this reaches the caller as a rejection, like a failed capture.
    // In both cases the flash keeps its mode.
    if (!commands.current) throw new Error('Failed to capture photo');
    const uri = await commands.current.capture({ flash: flashMode === 'on' });
    setFlashMode('off');
    return uri;
  }

  return { previewProps, coverStyle, isReady: hasStarted, flashMode, toggleFlash, capture };
}
