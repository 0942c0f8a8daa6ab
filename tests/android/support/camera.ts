// Stand-ins for the back camera and the text recogniser.
import type { CameraDevice, CameraViewProps, CapturePhotoSettings } from 'react-native-vision-camera';

const mockCamera = {
  isRunning: false,
  lens: '',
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
  const { getCameraDevice } = jest.requireActual<
    typeof import('../../../node_modules/react-native-vision-camera/src/devices/getCameraDevice')
  >('../../../node_modules/react-native-vision-camera/src/devices/getCameraDevice');
  const lens = { position: 'back', maxZoom: 10, zoomLensSwitchFactors: [] };
  const flash = { hasTorch: true, hasFlash: true };
  // Android doesn't tell what the parts of a camera are. Many phones offer the ultra-wide one by itself as well.
  const unknown = { ...lens, type: 'unknown', physicalDevices: [] };
  const main = {
    ...lens,
    ...flash,
    id: 'main',
    isVirtualDevice: true,
    physicalDevices: [unknown, unknown],
    minZoom: 0.6,
  };
  const ultraWide = { ...lens, id: 'ultra-wide', type: 'ultra-wide-angle', physicalDevices: [], minZoom: 1 };
  const phonesCameras = { getDefaultCamera: () => main, cameraDevices: [main, ultraWide] } as never;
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

  function Camera({ ref, device, isActive, onStarted, onStopped }: CameraViewProps) {
    'use no memo';
    useImperativeHandle(ref, () => ({ controller }) as never);
    const report = useEffectEvent(() => (isActive ? onStarted : onStopped)?.());
    useEffect(() => {
      Object.assign(mockCamera, { isRunning: isActive, lens: (device as CameraDevice).id, torch: 'off' });
      const timer = setTimeout(() => report());
      return () => clearTimeout(timer);
    }, [isActive]);
    return createElement('Camera');
  }

  return {
    Camera,
    CommonResolutions: {},
    useCameraDevice: getCameraDevice.bind(null, phonesCameras),
    usePhotoOutput: () => photos,
  };
});

jest.mock('rn-mlkit-ocr', () => {
  jest.requireActual<{ NativeModules: Record<string, object> }>('react-native').NativeModules.RnMlkitOcr = {};
  return { recognizeText: () => Promise.resolve({ blocks: mockCamera.textFrames.map((frame) => ({ frame })) }) };
});
