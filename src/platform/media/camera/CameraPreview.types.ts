import type { Ref } from 'react';

export type CameraCommands = {
  /** Returns to the zoom at which the preview starts. It never rejects. */
  resetZoom: () => Promise<void>;
  /** Takes a JPEG without a sound, and answers its `uri`. The flash counts only where there is one. */
  capture: (options: { flash: boolean }) => Promise<string>;
};

/** The back camera's picture, covering its parent. Without a camera it draws nothing and never starts. */
export type CameraPreviewProps = {
  isActive: boolean;
  isTorchOn: boolean;
  onStarted: (camera: { hasTorch: boolean }) => void;
  onStopped: () => void;
  onError: (error: unknown) => void;
  ref?: Ref<CameraCommands>;
};
