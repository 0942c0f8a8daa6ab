import { requestTrackedPermission } from '@/core/analytics/permissions';
import { awaitPhotos } from '@/core/awaitedPhotos';
import { translate } from '@/core/localisation/translate';
import { cameraPermission, convertToJpeg, cutToJpeg, pickSquareImage, readImageSize } from '@/platform/media/images';
import type { ImageSource } from '@/platform/media/images.types';
import { showAlert } from '@/platform/view/alert';
import { api } from '@/service/api';
import { UploadService } from '@/service/uploads/UploadService';

type Picture = { uri: string };
type CommitPhoto = (picture: Picture) => Promise<void>;

const PICK_QUALITY = 0.8;
const STORED_FORM = { width: 300, quality: 0.9 };

export async function uploadProfilePhoto(image: Picture) {
  const { uri } = await convertToJpeg(image.uri, STORED_FORM);
  const file = { name: 'profile-picture.jpg', type: 'image/jpeg', uri };
  const fileUrl = await UploadService.uploadFile(file, undefined, 'profile-picture');
  return api.users.commitProfilePicture({ fileUrl });
}

async function mayUseCamera() {
  const isGranted = await requestTrackedPermission({
    ...cameraPermission,
    permission: 'camera',
    surface: 'profile_photo',
  });
  if (!isGranted) showAlert(translate('Permission Required'), translate('Camera permission is needed to take photos'));
  return isGranted;
}

async function pickAndCommit(source: ImageSource, commit: CommitPhoto) {
  try {
    if (source === 'camera' && !(await mayUseCamera())) return;
    const picture = await awaitPhotos({ kind: 'profile' }, pickSquareImage(source, PICK_QUALITY));
    if (picture) await commit(picture);
  } catch (error) {
    console.error(source === 'camera' ? 'ERROR - taking photo:' : 'ERROR - picking image:', error);
  }
}

/** Takes the square at the centre of a photo that the user had no chance to crop. */
export async function commitUncropped(photo: Picture, commit: CommitPhoto) {
  try {
    const { width, height } = await readImageSize(photo.uri);
    const side = Math.min(width, height);
    const region = { x: (width - side) / 2, y: (height - side) / 2, width: side, height: side };
    await commit(await cutToJpeg(photo.uri, { region, quality: PICK_QUALITY }));
  } catch (error) {
    console.error('ERROR - taking a photo that was left behind:', error);
  }
}

/** Asks where the photo should come from, and hands the picked one to `commit`. */
export function chooseProfilePhoto(commit: CommitPhoto) {
  showAlert(translate('Profile Photo'), translate('Choose an option'), [
    { text: translate('Take Photo'), onPress: () => pickAndCommit('camera', commit) },
    { text: translate('Choose from Gallery'), onPress: () => pickAndCommit('library', commit) },
    { text: translate('Cancel'), style: 'cancel' },
  ]);
}
