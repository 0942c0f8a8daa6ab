/*
 * Lays out one pane that is camera and crop editor in turn, and joins two hooks that hold its
 * state: the session owns the images and the work on them, the camera hook owns the preview and
 * the flash. The measured pane size gives the viewfinder, which the session needs to cut a shot to
 * what was seen. An open crop switches the controls and stops the camera; when it ends, the camera
 * starts again. The host steers the pane through the ref and hears of changes through callbacks.
 */
import { useEffectEvent, useImperativeHandle, useLayoutEffect, useState, type Ref } from 'react';
import { StyleSheet, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MAX_SOLVE_IMAGES } from '@/contract/constants';
import { getCameraModeLayout, OVER_PICTURE } from '@/features/solve/camera/cameraLayout';
import { CaptureButton } from '@/features/solve/camera/CaptureButton';
import { useCamera, type FlashMode } from '@/features/solve/camera/useCamera';
import { useCaptureSession } from '@/features/solve/camera/useCaptureSession';
import { WaitingImages } from '@/features/solve/camera/WaitingImages';
import { CropControls } from '@/features/solve/crop/CropControls';
import { CropEditor } from '@/features/solve/crop/CropEditor';
import type { ConfirmedSolveImage } from '@/features/solve/model';
import { SubjectPicker } from '@/features/solve/subjects/SubjectPicker';
import type { Subject } from '@/features/solve/subjects/subjects';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { CameraPreview } from '@/platform/media/camera/CameraPreview';
import type { PickedImage } from '@/platform/media/images.types';
import type { Size } from '@/platform/media/imageSize';
import { SOLVE_SHUTTER_SIZE } from '@/ui/layout/pillMetrics';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { ON_FILL } from '@/ui/theme/palette';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

export type SolveCameraHandle = {
  pickImageFromLibrary: () => void;
  /** Lets the user crop a photo that was chosen earlier. */
  openPhoto: (photo: PickedImage) => void;
  /** Does nothing on a camera without a torch. */
  toggleFlash: () => void;
  /**
   * Gives the mode of the latest finished render, so a toggle shows here after the render it
   * causes.
   */
  getFlashMode: () => FlashMode;
};

type Props = {
  /** Each change drops the waiting images, the one under edit, and any that is still on its way. */
  captureSessionKey: number;
  selectedSubject: Subject;
  onSubjectSelect: (subject: Subject, position: number) => void;
  onImagesConfirmed: (images: ConfirmedSolveImage[]) => void;
  onCropModeChange: (isOn: boolean) => void;
  /** The flash also goes off by itself: after a shot, and on a return to the screen. */
  onFlashModeChange?: (mode: FlashMode) => void;
  /**
   * The first true mounts the preview for as long as this pane lives; later changes just start and
   * stop it.
   */
  shouldShowCamera: boolean;
  /**
   * Gates the camera and the back button, and its return to true outside the editor puts the flash
   * off.
   */
  isFocused: boolean;
  /** This is the pane on screen. */
  isActive: boolean;
  ref?: Ref<SolveCameraHandle>;
};

/** Photographs or imports a question, lets the user crop it, and hands on the uploaded images. */
export function SolveCameraTab({
  captureSessionKey,
  selectedSubject,
  onSubjectSelect,
  onImagesConfirmed,
  onCropModeChange,
  onFlashModeChange,
  shouldShowCamera,
  isFocused,
  isActive,
  ref,
}: Props) {
  const [pane, measurePane] = usePaneSize();
  const { top: statusBarHeight } = useSafeAreaInsets();
  const { floatingControlsCenterFromBottom: controlsCentre } = usePillMetrics();
  const { viewfinder, controlsFrameHeight } = getCameraModeLayout(pane, { statusBarHeight, controlsCentre });

  // The session comes before the camera, which has to know whether an image is under edit.
  const session = useCaptureSession({ captureSessionKey, viewfinder, onImagesConfirmed });
  const { crop, waiting, isBusy, isProcessing } = session;
  const isCropMode = crop !== null;
  const camera = useCamera({ isWanted: shouldShowCamera && isActive, isFocused, isCropMode });
  const { previewProps, coverStyle, isReady, flashMode, toggleFlash, capture } = camera;

  const [hasPreview, setHasPreview] = useState(false);
  // Setting state during render makes React render again before it shows anything, and the check
  // on hasPreview ends that after one round. The preview is mounted late, when the camera is first
  // wanted, and then kept.
  if (shouldShowCamera && !hasPreview) setHasPreview(true);

  useReport(isCropMode, onCropModeChange);
  useReport(flashMode, onFlashModeChange);
  // Back discards the edit, but not while this pane is out of sight, where it would take the press
  // from the screen in front.
  useBackHandler(isCropMode && isActive && isFocused, session.discard);
  // Without a dependency list the handle is rebuilt after every render, so its functions see the
  // current flash mode and session rather than those of the first render.
  useImperativeHandle(ref, () => ({
    pickImageFromLibrary: () => void session.importPhoto(),
    openPhoto: (photo) => void session.openPhoto(photo),
    toggleFlash,
    getFlashMode: () => flashMode,
  }));

  // The image under edit counts towards the limit as well: with a limit of five and four waiting,
  // 4 + 1 is not below 5 and no other can be added. While work runs, the editor gets no change
  // handler, so the crop being rendered stays as it is. The controls sit half a shutter below
  // their centre line, which puts the middle of the shutter on that line.
  return (
    <View onLayout={measurePane} style={styles.pane}>
      <View style={[styles.viewfinder, { top: viewfinder.y, height: viewfinder.height }]}>
        {hasPreview && <CameraPreview {...previewProps} />}
        <Animated.View style={[styles.cover, coverStyle]} />
        {!isBusy && (
          <View style={styles.plus}>
            <View style={[styles.plusBar, styles.across]} />
            <View style={[styles.plusBar, styles.upright]} />
          </View>
        )}
      </View>

      {crop && <CropEditor crop={crop} viewfinder={viewfinder} onChange={isBusy ? undefined : session.editCrop} />}
      {waiting.length > 0 && (
        <WaitingImages images={waiting} above={controlsFrameHeight} disabled={isProcessing} onRemove={session.remove} />
      )}

      <View style={[styles.controls, { bottom: controlsCentre - SOLVE_SHUTTER_SIZE / 2 }]}>
        <SubjectPicker
          selectedSubject={selectedSubject}
          onSubjectSelect={onSubjectSelect}
          paneWidth={pane.width}
          isCropMode={isCropMode}
          isProcessing={isProcessing}
          isFocused={isFocused}
          isActive={isActive}
        />
        {isCropMode ? (
          <CropControls
            selectedSubject={selectedSubject}
            isBusy={isBusy}
            onAddAnother={waiting.length + 1 < MAX_SOLVE_IMAGES ? () => void session.addAnother() : undefined}
            onDiscard={session.discard}
            onConfirm={() => void session.confirm()}
            onRotate={session.rotate}
          />
        ) : (
          <CaptureButton
            ph-label="solve.camera.capture_button"
            isCropMode={false}
            selectedSubject={selectedSubject}
            isLoading={isBusy}
            disabled={isBusy || !isReady}
            onPress={() => void session.takeShot(capture)}
          />
        )}
      </View>
    </View>
  );
}

/** The window's size until the pane has been measured. */
function usePaneSize() {
  const window = useWindowDimensions();
  const [measured, setMeasured] = useState<Size>();
  const pane = measured ?? window;

  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const { width, height } = layout;
    // Differences under half a unit are ignored, so rounding in the layout does not cause renders:
    // from 360 to 360.3 nothing happens, to 361 the size is stored.
    const hasChanged = Math.abs(width - pane.width) >= 0.5 || Math.abs(height - pane.height) >= 0.5;
    // A browser gives a hidden screen no size.
    if (width > 0 && (hasChanged || !measured)) setMeasured({ width, height });
  }

  return [pane, measure] as const;
}

/** Tells the value at the start, and before each change of it is painted. */
function useReport<Value>(value: Value, listener?: (value: Value) => void) {
  // An effect event calls the newest listener without being a dependency, so a host that passes a
  // new function at each render is not told the same value again.
  const report = useEffectEvent((now: Value) => listener?.(now));
  // The void keeps a listener's result from being taken for a cleanup function.
  useLayoutEffect(() => void report(value), [value]);
}

/**
 * The cover and the plus let touches through, and the controls frame takes none outside its
 * children, so that corners of the crop box behind it can still be dragged.
 */
const styles = StyleSheet.create({
  pane: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
  viewfinder: {
    position: 'absolute',
    start: 0,
    end: 0,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  cover: { position: 'absolute', inset: 0, backgroundColor: '#000000', pointerEvents: 'none' },
  plus: {
    ...OVER_PICTURE,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  plusBar: { position: 'absolute', borderRadius: RADIUS.pill, backgroundColor: ON_FILL },
  across: { width: 30, height: 3 },
  upright: { width: 3, height: 30 },
  controls: { position: 'absolute', start: 0, end: 0, alignItems: 'center', gap: SPACE.sm, pointerEvents: 'box-none' },
});
