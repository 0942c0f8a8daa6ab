/*
 * Leads an image from shot or import through the crop editor to an uploaded file, and gathers the
 * finished ones until they are sent. One job at a time holds the buttons back while an image is
 * opened or processed. Every step runs through attempt, which turns a failure into null, so the
 * steps after it just check for a result. Work remembers the session key it began with, and what
 * ends under another key is dropped along with its file.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { awaitPhotos } from '@/core/awaitedPhotos';
import { msg, type Translate } from '@/core/localisation/translate';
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
import type { PickedImage } from '@/platform/media/images.types';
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

const FAILURES = {
  shot: { log: 'ERROR - taking picture:', title: msg('Failed to take picture. Please try again.') },
  import: { log: 'ERROR - picking image:', title: msg('Failed to pick image. Please try again.') },
  cut: { log: 'ERROR - processing image:', title: msg('Failed to process image. Please try again.') },
  upload: { log: 'ERROR - uploading image:', title: msg('Image upload failed') },
};

type Work = keyof typeof FAILURES;

function failureToast(work: Work, error: unknown, translate: Translate): ToastOptions {
  // Only an upload depends on the connection, so the other failures need no second line.
  if (work !== 'upload') return { type: 'error', title: translate(FAILURES[work].title) };
  const [title, message] = isNetworkError(error)
    ? [translate('No Internet Connection'), translate("You're offline. Please check your connection and try again.")]
    : [translate(FAILURES.upload.title), translate('Please check your connection and try again.')];
  return { type: 'error', title, message, apiError: error };
}

/** The images of one question: the one under edit, those that wait, and the work that leads from one to the other. */
export function useCaptureSession({ captureSessionKey, viewfinder, onImagesConfirmed }: Options) {
  const translate = useTranslate();
  const { showToast } = useToast();
  const [crop, setCrop] = useState<Crop | null>(null);
  const [waiting, setWaiting] = useState<ConfirmedSolveImage[]>([]);
  const [job, setJob] = useState<'opening' | 'processing' | null>(null);

  const [seenKey, setSeenKey] = useState(captureSessionKey);
  // Reset during render, so that the images of the old question are not painted under the new key.
  if (captureSessionKey !== seenKey) {
    setSeenKey(captureSessionKey);
    setCrop(null);
    setWaiting([]);
  }

  // Renewed after each commit, so work that outlives its render can compare its own key with the
  // present one. A shot begun under key 0 that ends under key 1 finds 1 === 0 false.
  const latest = useRef({ captureSessionKey, onImagesConfirmed });
  useLayoutEffect(() => {
    latest.current = { captureSessionKey, onImagesConfirmed };
  });
  /** Work that was begun for an earlier question is dropped when it ends. */
  const isStillWanted = () => latest.current.captureSessionKey === captureSessionKey;

  const editedUri = crop?.image.uri;
  // The cleanup drops the edited file when another image takes its place, the edit ends or the
  // pane unmounts. Changes to the crop that keep the uri leave the file alone.
  useEffect(() => (editedUri ? () => dropImage(editedUri) : undefined), [editedUri]);

  /** Null when it fails, which the user is told. */
  function attempt<Result>(work: Work, working: Promise<Result>) {
    return working.catch((error) => {
      console.error(FAILURES[work].log, error);
      // A dropped failure is still logged, but the user has moved on and is not told.
      if (isStillWanted()) showToast(failureToast(work, error, translate));
      return null;
    });
  }

  async function openEditor(work: Work, preparing: Promise<Crop>) {
    setJob('opening');
    const opened = await attempt(work, preparing);
    // The job ends on failure too, or the shutter would stay locked.
    setJob(null);
    if (!opened) return;
    if (isStillWanted()) setCrop(opened);
    else dropImage(opened.image.uri);
  }

  async function takeShot(capture: () => Promise<string>) {
    if (job) return;
    tick();
    // Capture, cut and automatic crop form one chain, so a failure in any of them is told as a
    // failed shot.
    const shot = capture().then((uri) => cutToViewfinder(uri, viewfinder));
    await openEditor(
      'shot',
      shot.then((image) => autoCropCapture(image, viewfinder)),
    );
  }

  async function importPhoto() {
    if (job) return;
    tick();
    const photo = await attempt('import', awaitPhotos({ kind: 'solve' }, pickPhoto(IMPORT_QUALITY)));
    // This openPhoto belongs to the render in which the import began, so a photo chosen after a
    // change of key is dropped.
    if (photo) await openPhoto(photo);
  }

  const openPhoto = ({ uri }: PickedImage) => openEditor('import', cropOfImport(uri, viewfinder));

  /** Ends the edit, whatever comes of it. */
  async function finishEdit(handOn: (images: ConfirmedSolveImage[]) => void) {
    if (!crop || job) return;
    tick();
    setJob('processing');
    const file = await attempt('cut', renderCrop(crop));
    // Without a cut file there is nothing to upload, and the null passes on without a second
    // message.
    const uploadedUrl = file && (await attempt('upload', solveService.uploadSolveImage(file.uri, file.name)));
    setJob(null);
    setCrop(null);
    // The new image goes last, which keeps the order of capture. If the upload failed or the
    // question changed, the cut file has no owner and is dropped.
    if (file && uploadedUrl && isStillWanted()) handOn([...waiting, { uri: file.uri, uploadedUrl }]);
    else if (file) dropImage(file.uri);
  }

  function send(images: ConfirmedSolveImage[]) {
    setWaiting([]);
    // Read from the ref, since the host may have passed a new callback during the upload.
    latest.current.onImagesConfirmed(images);
  }

  function rotate() {
    if (!crop || job) return;
    tick();
    setCrop(rotated(crop, viewfinder));
  }

  function discard() {
    if (job) return;
    tick();
    // The effect above drops the file once the crop is gone.
    setCrop(null);
  }

  function remove(image: ConfirmedSolveImage) {
    tick();
    setWaiting(waiting.filter((each) => each !== image));
    dropImage(image.uri);
  }

  return {
    crop,
    waiting,
    isBusy: job !== null,
    isProcessing: job === 'processing',
    takeShot,
    importPhoto,
    openPhoto,
    editCrop: setCrop,
    rotate,
    discard,
    remove,
    // Both finish the edit alike and differ in where the list goes: here it becomes the new
    // waiting row, with confirm it leaves for the host and the row is emptied.
    addAnother: () => finishEdit(setWaiting),
    confirm: () => finishEdit(send),
  };
}
