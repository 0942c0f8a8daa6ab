import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import {
  Camera,
  CommonResolutions,
  useCameraDevice,
  usePhotoOutput,
  type CameraController,
  type CameraDevice,
  type CameraRef,
} from 'react-native-vision-camera';
import type { CameraPreviewProps } from '@/platform/media/camera/CameraPreview.types';
import { getInitialCameraZoom } from '@/platform/media/camera/startZoom';
import { device as phone } from '@/platform/system/device';

const toFileUri = (path: string) => (path.startsWith('file://') ? path : `file://${path}`);

/** A camera that is stopping refuses every setting, which is no failure. */
const ignore = () => {};

async function setCameraToDefaultZoom(controller: CameraController | undefined, device: CameraDevice | undefined) {
  await controller?.setZoom(getInitialCameraZoom(device));
}

export function CameraPreview({ isActive, isTorchOn, onStarted, onStopped, onError, ref }: CameraPreviewProps) {
  const camera = useRef<CameraRef>(null);
  // The main camera. To ask for its lenses would find the ultra-wide one: Android names only those that stand alone.
  const device = useCameraDevice('back');
  const photos = usePhotoOutput({
    containerFormat: 'jpeg',
    targetResolution: CommonResolutions.UHD_4_3,
    quality: 0.8,
    qualityPrioritization: 'balanced',
  });
  const hasTorch = phone.isPhysical && !!device?.hasTorch;

  useImperativeHandle(ref, () => ({
    resetZoom: () => setCameraToDefaultZoom(camera.current?.controller, device).catch(ignore),
    async capture({ flash }) {
      const flashMode = flash && phone.isPhysical && device?.hasFlash ? 'on' : 'off';
      const { filePath } = await photos.capturePhotoToFile(
        { flashMode, enableShutterSound: false, enableDistortionCorrection: false, enableVirtualDeviceFusion: true },
        {},
      );
      if (!filePath) throw new Error('Failed to capture photo');
      return toFileUri(filePath);
    },
  }));

  // Not by the view's `torchMode`, which reports each refusal as an error of the whole session.
  useEffect(() => {
    if (hasTorch) camera.current?.controller?.setTorchMode(isTorchOn ? 'on' : 'off').catch(ignore);
  }, [hasTorch, isTorchOn]);

  if (!device) return null;
  return (
    <Camera
      ref={camera}
      device={device}
      outputs={[photos]}
      constraints={[{ resolutionBias: photos }]}
      isActive={isActive}
      resizeMode="cover"
      // The default draws on a surface of its own, which neither slides with its pane nor keeps to its edges.
      implementationMode="compatible"
      // Upright as the screen shows it: a phone that is held flat over a page doesn't know its way up.
      orientationSource="interface"
      getInitialZoom={() => getInitialCameraZoom(device)}
      enableNativeZoomGesture
      enableNativeTapToFocusGesture
      enableDistortionCorrection={device.supportsDistortionCorrection ? false : undefined}
      onStarted={() => onStarted({ hasTorch })}
      onStopped={onStopped}
      onError={onError}
      style={StyleSheet.absoluteFill}
    />
  );
}
