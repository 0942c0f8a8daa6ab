import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { Translate } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import {
  autoCropCapture,
  cropOfImport,
  cutToViewfinder,
  dropImage,
  renderCrop,
} from '@/features/solve/crop/cropImages';
import { rotated, type Crop } from '@/features/solve/crop/cropState';
import { solveService } from '@/features/solve/data/solveService';
import type { ConfirmedSolveImage } from '@/features/solve/model';
import { pickPhoto } from '@/platform/media/images';
import type { Rect } from '@/platform/media/imageSize';
import { isNetworkError } from '@/service/uploads/uploadErrors';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import type { ToastOptions } from '@/ui/toasts/toastOptions';
import { useToast } from '@/ui/toasts/useToast';

const IMPORT_QUALITY = 0.8;

type Options = {
  captureSessionKey: number;
  viewfinder: Rect;
  onImagesConfirmed: (images: ConfirmedSolveImage[]) => void;
};

const tick = () => void impactAsync(ImpactFeedbackStyle.Light);

function uploadFailure(error: unknown, translate: Translate): Omit<ToastOptions, 'type'> {
  const [title, message] = isNetworkError(error)
    ? [translate('No Internet Connection'), translate("You're offline. Please check your connection and try again.")]
    : [translate('Image upload failed'), translate('Please check your connection and try again.')];
  return { title, message, apiError: error };
}

/** The images of one question: the one under edit, those that wait, and the work that leads from one to the other. */
export function useCaptureSession({ captureSessionKey, viewfinder, onImagesConfirmed }: Options) {
  const translate = useTranslate();
  const { showToast } = useToast();
  const [crop, setCrop] = useState<Crop | null>(null);
  const [waiting, setWaiting] = useState<ConfirmedSolveImage[]>([]);
  const [job, setJob] = useState<'opening' | 'processing' | null>(null);

  const [seenKey, setSeenKey] = useState(captureSessionKey);
  if (captureSessionKey !== seenKey) {
    setSeenKey(captureSessionKey);
    setCrop(null);
    setWaiting([]);
  }

  const latest = useRef({ captureSessionKey, onImagesConfirmed });
  useLayoutEffect(() => {
    latest.current = { captureSessionKey, onImagesConfirmed };
  });
  /** Work that was begun for an earlier question is dropped when it ends. */
  const isStillWanted = () => latest.current.captureSessionKey === captureSessionKey;

  const editedUri = crop?.image.uri;
  useEffect(() => (editedUri ? () => dropImage(editedUri) : undefined), [editedUri]);

  const failure = (logLine: string, describe: (error: unknown) => Omit<ToastOptions, 'type'>) => (error: unknown) => {
    console.error(logLine, error);
    if (isStillWanted()) showToast({ type: 'error', ...describe(error) });
    return null;
  };
  const shotFailed = failure('ERROR - taking picture:', () => ({
    title: translate('Failed to take picture. Please try again.'),
  }));
  const importFailed = failure('ERROR - picking image:', () => ({
    title: translate('Failed to pick image. Please try again.'),
  }));
  const cutFailed = failure('ERROR - processing image:', () => ({
    title: translate('Failed to process image. Please try again.'),
  }));
  const uploadFailed = failure('ERROR - uploading image:', (error) => uploadFailure(error, translate));

  async function openEditor(preparing: Promise<Crop | null>) {
    setJob('opening');
    const opened = await preparing;
    setJob(null);
    if (!opened) return;
    if (isStillWanted()) setCrop(opened);
    else dropImage(opened.image.uri);
  }

  /** Ends the edit, whatever comes of it. */
  async function finishEdit(handOn: (images: ConfirmedSolveImage[]) => void) {
    if (!crop || job) return;
    tick();
    setJob('processing');
    const file = await renderCrop(crop).catch(cutFailed);
    const uploadedUrl = file && (await solveService.uploadSolveImage(file.uri, file.name).catch(uploadFailed));
    setJob(null);
    setCrop(null);
    if (file && uploadedUrl && isStillWanted()) handOn([...waiting, { uri: file.uri, uploadedUrl }]);
    else if (file) dropImage(file.uri);
  }

  return {
    crop,
    waiting,
    isBusy: job !== null,
    isProcessing: job === 'processing',
    editCrop: setCrop,

    async takeShot(capture: () => Promise<string>) {
      if (job) return;
      tick();
      const shot = capture().then((uri) => cutToViewfinder(uri, viewfinder));
      await openEditor(shot.then((image) => autoCropCapture(image, viewfinder)).catch(shotFailed));
    },
    async importPhoto() {
      if (job) return;
      tick();
      const photo = await pickPhoto(IMPORT_QUALITY).catch(importFailed);
      if (photo) await openEditor(cropOfImport(photo.uri, viewfinder).catch(importFailed));
    },
    rotate() {
      if (!crop || job) return;
      tick();
      setCrop(rotated(crop, viewfinder));
    },
    discard() {
      if (job) return;
      tick();
      setCrop(null);
    },
    addAnother: () => finishEdit(setWaiting),
    confirm: () =>
      finishEdit((images) => {
        setWaiting([]);
        latest.current.onImagesConfirmed(images);
      }),
    remove(image: ConfirmedSolveImage) {
      tick();
      setWaiting(waiting.filter((each) => each !== image));
      dropImage(image.uri);
    },
  };
}
