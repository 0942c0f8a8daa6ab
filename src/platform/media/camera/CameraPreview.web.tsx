import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { CameraPreviewProps } from '@/platform/media/camera/CameraPreview.types';
import { openCamera, type LiveCamera } from '@/platform/media/camera/liveCamera.web';
import { blankCanvas, saveAsJpeg } from '@/platform/media/canvas.web';

const FILL = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

export function CameraPreview({ isActive, isTorchOn, onStarted, onStopped, onError, ref }: CameraPreviewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const camera = useRef<LiveCamera>(undefined);
  const reportStarted = useEffectEvent(onStarted);
  const reportStopped = useEffectEvent(onStopped);
  const reportError = useEffectEvent(onError);

  useImperativeHandle(ref, () => ({
    resetZoom: async () => camera.current?.zoomTo(1),
    async capture() {
      const frame = video.current;
      if (!frame?.videoWidth) throw new Error('Failed to capture photo');
      const context = blankCanvas({ width: frame.videoWidth, height: frame.videoHeight });
      context.drawImage(frame, 0, 0);
      return (await saveAsJpeg(context, 0.9)).uri;
    },
  }));

  useEffect(() => {
    if (!isActive || !video.current) return;
    const running = new AbortController();
    const { signal } = running;

    openCamera(video.current, signal, () => reportStopped()).then(
      (opened) => {
        if (!opened || signal.aborted) return;
        camera.current = opened;
        reportStarted({ hasTorch: opened.hasTorch });
      },
      (error) => !signal.aborted && reportError(error),
    );

    return () => {
      running.abort();
      camera.current = undefined;
      reportStopped();
    };
  }, [isActive]);

  useEffect(() => void camera.current?.setTorch(isTorchOn), [isTorchOn]);

  return <video ref={video} muted playsInline disablePictureInPicture aria-hidden style={FILL} />;
}
