import type { Permission, PermissionAccess } from '@/platform/system/permission.types';

const GRANTED: Permission = { granted: true, canAskAgain: true };
const WITHHELD: Permission = { granted: false, canAskAgain: true };

/** Some browsers grant the camera for one visit, and go on saying that they would ask. */
let wasGranted = false;

async function hasCamera() {
  // A page that isn't served securely is offered no devices at all.
  if (!('mediaDevices' in navigator)) return false;
  return (await navigator.mediaDevices.enumerateDevices()).some(({ kind }) => kind === 'videoinput');
}

async function readStatus() {
  try {
    return await navigator.permissions.query({ name: 'camera' });
  } catch {
    return undefined;
  }
}

/** A computer without a camera has nothing to ask for, so there it counts as granted. */
export const liveCameraPermission: PermissionAccess = {
  async get() {
    if (!(await hasCamera())) return GRANTED;
    const state = (await readStatus())?.state;
    return state === 'granted' || (wasGranted && state !== 'denied') ? GRANTED : WITHHELD;
  },

  async request() {
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ video: true });
      stream.getTracks().forEach((track) => track.stop());
      wasGranted = true;
    } catch (error) {
      // A camera that is busy or broken is no matter of permission.
      wasGranted = !(error instanceof DOMException && error.name === 'NotAllowedError');
    }
    return wasGranted ? GRANTED : WITHHELD;
  },
};

/** Calls back when the user has changed the permission in the browser's own settings. */
export function onCameraPermissionChange(listener: () => void): () => void {
  const status = readStatus();
  void status.then((each) => each?.addEventListener('change', listener));
  return () => void status.then((each) => each?.removeEventListener('change', listener));
}
