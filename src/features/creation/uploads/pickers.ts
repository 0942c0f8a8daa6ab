// The ways in which files reach the upload dialog. None of them rejects.
import { MAX_STUDY_SET_SOURCE_FILES as MAX_FILES } from '@/contract/constants';
import { SOURCE_FILE_EXTENSIONS, SOURCE_FILE_TYPES, sourceFileKind } from '@/contract/rules/sourceFiles';
import { trackEvent } from '@/core/analytics/events';
import type { AnalyticsEvents } from '@/core/analytics/eventTable';
import { requestTrackedPermission } from '@/core/analytics/permissions';
import { awaitPhotos } from '@/core/awaitedPhotos';
import { translate, type MessageKey } from '@/core/localisation/translate';
import type { PendingShare } from '@/features/creation/sharedIn/ShareIntentProvider';
import { failedToUpload } from '@/features/creation/uploads/uploadImmediately';
import type { DeviceFile, UploadProblem } from '@/features/creation/uploads/uploadItems';
import { cameraPermission, pickPhotos, takePhoto } from '@/platform/media/images';
import type { PickedImage } from '@/platform/media/images.types';
import { pickDocuments } from '@/platform/storage/documentPicker';
import type { PickedFile } from '@/platform/storage/files.types';
import { showAlert } from '@/platform/view/alert';
import { fallbackImageName, normalizeImagesToJpeg } from '@/service/uploads/normalizeImages';
import type { ToastOptions } from '@/ui/toasts/toastOptions';

/** What came of a pick: the files to upload, and what to tell the user about the others. */
export type PickResult = { files: DeviceFile[]; refusals?: UploadProblem[]; toast?: ToastOptions };

type Rejection = AnalyticsEvents['upload_rejected'];
type InputType = Rejection['input_type'];

const PHOTO_QUALITY = 0.8;

const NOTHING: PickResult = { files: [] };

function trackUploadRejected(reason: Rejection['reason'], inputType: InputType, fileCount: number) {
  trackEvent('upload_rejected', { reason, input_type: inputType, file_count: fileCount });
}

function alertUser(title: MessageKey, message: MessageKey) {
  showAlert(translate(title), translate(message), [{ text: translate('OK') }]);
  return NOTHING;
}

const uploadFailed = (message?: string): ToastOptions => ({
  type: 'error',
  title: translate('Upload Failed'),
  message,
});

function conversionMessage(failed: number, total: number) {
  if (failed < total) {
    const counts = { failed: String(failed), total: String(total) };
    return translate("Couldn't process {failed} of {total} photos. Continuing with the rest.", counts);
  }
  return translate(
    total === 1 ? "Couldn't process the photo. Please try again." : "Couldn't process the photos. Please try again.",
  );
}

async function preparePhotos(images: PickedImage[], inputType: InputType): Promise<PickResult> {
  const { assets, failedCount } = await normalizeImagesToJpeg(images);
  const files = assets.slice(0, MAX_FILES).map(inputType === 'camera' ? toCameraFile : toUploadableFile);
  if (failedCount === 0) return { files };
  trackUploadRejected('image_processing_failed', inputType, failedCount);
  return { files, toast: uploadFailed(conversionMessage(failedCount, images.length)) };
}

function toCameraFile({ uri, fileName, mimeType, fileSize }: PickedImage): DeviceFile {
  return { uri, name: fileName || undefined, mimeType, size: fileSize };
}

function toUploadableFile({ uri, fileName, mimeType, fileSize }: PickedImage): PickedFile {
  return { uri, name: fileName || fallbackImageName(), mimeType: mimeType || 'image/jpeg', size: fileSize };
}

function refuseTooMany(count: number, inputType: InputType): PickResult {
  trackUploadRejected('too_many', inputType, count);
  const message = translate('You can only upload up to {maxFiles} files at a time. Please select fewer files.', {
    maxFiles: String(MAX_FILES),
  });
  return { files: [], toast: { type: 'error', title: translate('File Limit Exceeded'), message } };
}

const isSourceFile = ({ name, mimeType }: PickedFile) => !!sourceFileKind(name, mimeType);

/** A chooser may let any file through, and a single unreadable one would cost the user the whole set. */
function sortOutUnsupported(picked: PickedFile[], room: number): PickResult {
  const reason = translate('Invalid file type. Please upload a supported file format');
  return {
    files: picked.filter(isSourceFile).slice(0, room),
    refusals: picked.flatMap((file) => (isSourceFile(file) ? [] : { message: failedToUpload(file.name), reason })),
  };
}

export async function takeCameraPhoto(): Promise<PickResult> {
  try {
    if (!(await requestTrackedPermission({ ...cameraPermission, permission: 'camera', surface: 'study_set_upload' }))) {
      return alertUser('Permission Required', 'Camera access is needed to take photos for study sets.');
    }
    const photo = await awaitPhotos({ kind: 'newStudySet' }, takePhoto(PHOTO_QUALITY));
    return photo ? await preparePhotos([photo], 'camera') : NOTHING;
  } catch (error) {
    console.error('ERROR - taking photo:', error);
    return alertUser('Error', 'There was a problem taking a photo. Please try again.');
  }
}

export async function pickLibraryPhotosAsFiles(limit: number): Promise<PickResult> {
  try {
    const photos = await awaitPhotos({ kind: 'newStudySet' }, pickPhotos(limit, PHOTO_QUALITY));
    return await preparePhotos(photos, 'photo');
  } catch (error) {
    console.error('ERROR - selecting photo:', error);
    return alertUser('Error', 'There was a problem selecting a photo. Please try again.');
  }
}

/** The documents for a new set. More than it can hold are all refused. */
export async function pickFiles(): Promise<PickResult> {
  try {
    const picked = await pickDocuments(SOURCE_FILE_TYPES, SOURCE_FILE_EXTENSIONS);
    return picked.length > MAX_FILES ? refuseTooMany(picked.length, 'file') : sortOutUnsupported(picked, MAX_FILES);
  } catch (error) {
    console.error('ERROR - picking document:', error);
    return NOTHING;
  }
}

/** Documents for the free places of an open dialog. Those beyond them are dropped. */
export async function pickMoreFiles(room: number): Promise<PickResult> {
  try {
    return sortOutUnsupported(await pickDocuments(SOURCE_FILE_TYPES, SOURCE_FILE_EXTENSIONS), room);
  } catch (error) {
    console.error('ERROR - picking additional files:', error);
    return NOTHING;
  }
}

export async function processSharedContent({ kind, assets }: PendingShare): Promise<PickResult> {
  if (kind === 'file')
    return assets.length > MAX_FILES ? refuseTooMany(assets.length, 'shared_file') : { files: assets };
  try {
    const images = assets.map(({ uri, name: fileName, mimeType, size: fileSize }) => {
      return { uri, fileName, mimeType, fileSize, width: 0, height: 0 };
    });
    return await preparePhotos(images, 'shared_photo');
  } catch (error) {
    console.error('ERROR - processing shared content:', error);
    return { files: [], toast: uploadFailed() };
  }
}
