import type { PermissionAccess } from '@/platform/system/permission.types';

/** Some browsers go on saying "prompt" after the user has agreed. */
let wasGranted = false;

export const microphonePermission: PermissionAccess = {
  async get() {
    // Not every browser tells.
    const status = await navigator.permissions.query({ name: 'microphone' }).catch(() => undefined);
    const canAskAgain = status?.state !== 'denied';
    return { granted: status?.state === 'granted' || (wasGranted && canAskAgain), canAskAgain };
  },

  /** A browser asks only when the microphone is opened, so it is, and shut at once. Fails where there is none. */
  async request() {
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
      stream.getTracks().forEach((track) => track.stop());
      wasGranted = true;
      return { granted: true, canAskAgain: true };
    } catch (error) {
      if (!(error instanceof DOMException && error.name === 'NotAllowedError')) throw error;
      return { ...(await microphonePermission.get()), granted: false };
    }
  },
};
