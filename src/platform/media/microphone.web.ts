import type { PermissionAccess } from '@/platform/system/permission.types';

export const microphonePermission: PermissionAccess = {
  async get() {
    // Not every browser tells.
    const status = await navigator.permissions.query({ name: 'microphone' }).catch(() => undefined);
    return { granted: status?.state === 'granted', canAskAgain: status?.state !== 'denied' };
  },

  /** A browser asks only when the microphone is opened, so it is, and shut at once. Fails where there is none. */
  async request() {
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
      stream.getTracks().forEach((track) => track.stop());
      return { granted: true, canAskAgain: true };
    } catch (error) {
      if (!(error instanceof DOMException && error.name === 'NotAllowedError')) throw error;
      return { ...(await microphonePermission.get()), granted: false };
    }
  },
};
