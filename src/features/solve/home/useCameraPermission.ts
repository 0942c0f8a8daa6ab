import { useEffect, useState } from 'react';
import { requestTrackedPermission } from '@/core/analytics/permissions';
import { liveCameraPermission, onCameraPermissionChange } from '@/platform/media/liveCameraPermission';
import { openAppSettings } from '@/platform/otherApps/appSettings';

type Status = 'unknown' | 'granted' | 'withheld';

async function readStatus(): Promise<Status> {
  const permission = await liveCameraPermission.get().catch(() => undefined);
  return permission?.granted ? 'granted' : 'withheld';
}

/** Answers nothing when the request itself failed. */
async function requestCamera() {
  try {
    return await requestTrackedPermission({ ...liveCameraPermission, permission: 'camera', surface: 'solve_camera' });
  } catch (error) {
    console.error('ERROR - requesting camera permission:', error);
    return undefined;
  }
}

/** Asks by itself whenever the screen comes into focus without the permission. */
export function useCameraPermission(isFocused: boolean) {
  const [status, setStatus] = useState<Status>('unknown');

  useEffect(() => {
    const read = () => void readStatus().then(setStatus);
    read();
    return onCameraPermissionChange(read);
  }, []);

  useEffect(() => {
    if (isFocused && status === 'withheld') void requestCamera().then((isGranted) => isGranted && setStatus('granted'));
  }, [isFocused, status]);

  async function enable() {
    const isGranted = await requestCamera();
    if (isGranted) setStatus('granted');
    else if (isGranted === false) await openAppSettings().catch(() => {});
  }

  async function openSettings() {
    try {
      await openAppSettings();
    } catch (error) {
      console.error('ERROR - opening system settings:', error);
      if (await requestCamera()) setStatus('granted');
    }
  }

  return { status, enable, openSettings };
}
