// Stand-ins for the back camera and the text recogniser.
import type { CameraViewProps, CapturePhotoSettings } from 'react-native-vision-camera';

const mockCamera = {
  isRunning: false,
  zoom: 1,
  torch: 'off',
  /** The settings of the shots that were taken. */
  shots: [] as CapturePhotoSettings[],
  /** Where each shot is said to be saved. */
  filePath: '/cache/shot.jpg',
  /** Where the recogniser finds text. */
  textFrames: [] as { x: number; y: number; width: number; height: number }[],
};
export const camera = mockCamera;

jest.mock('react-native-vision-camera', () => {
  const { createElement, useEffect, useEffectEvent, useImperativeHandle } =
    jest.requireActual<typeof import('react')>('react');
  const device = {
    isVirtualDevice: true,
    physicalDevices: [{ type: 'ultra-wide-angle' }, { type: 'wide-angle' }],
    zoomLensSwitchFactors: [2],
    minZoom: 1,
    maxZoom: 10,
    hasTorch: true,
    hasFlash: true,
  };
  // As on a phone, a camera that isn't running refuses.
  const whileRunning = (change: object) =>
    mockCamera.isRunning
      ? Promise.resolve(void Object.assign(mockCamera, change))
      : Promise.reject(new Error('Camera is not active'));
  const controller = {
    setZoom: (zoom: number) => whileRunning({ zoom }),
    setTorchMode: (torch: string) => whileRunning({ torch }),
  };
  const photos = {
    async capturePhotoToFile(settings: CapturePhotoSettings) {
      await whileRunning({ shots: [...mockCamera.shots, settings] });
      return { filePath: mockCamera.filePath };
    },
  };

  function Camera({ ref, isActive, onStarted, onStopped }: CameraViewProps) {
    'use no memo';
    useImperativeHandle(ref, () => ({ controller }) as never);
    const report = useEffectEvent(() => (isActive ? onStarted : onStopped)?.());
    useEffect(() => {
      Object.assign(mockCamera, { isRunning: isActive, torch: 'off' });
      const timer = setTimeout(() => report());
      return () => clearTimeout(timer);
    }, [isActive]);
    return createElement('Camera');
  }

  return { Camera, CommonResolutions: {}, useCameraDevice: () => device, usePhotoOutput: () => photos };
});

jest.mock('rn-mlkit-ocr', () => {
  jest.requireActual<{ NativeModules: Record<string, object> }>('react-native').NativeModules.RnMlkitOcr = {};
  return { recognizeText: () => Promise.resolve({ blocks: mockCamera.textFrames.map((frame) => ({ frame })) }) };
});
