import * as FileSystem from 'expo-file-system/legacy';
import { ImageManipulator, SaveFormat, type ImageManipulatorContext, type ImageRef } from 'expo-image-manipulator';
import * as Picker from 'expo-image-picker';
import type { CutOptions, ImageSource, JpegOptions, LocalImage, PickedImage } from '@/platform/media/images.types';
import { pixelsWithin, scaledToWidth, type Size } from '@/platform/media/imageSize';
import type { PermissionAccess } from '@/platform/system/permission.types';

/** Where the system's camera is told to write. */
const CAMERA_FOLDER = `${FileSystem.cacheDirectory}ImagePicker/`;

export const cameraPermission: PermissionAccess = {
  get: () => Picker.getCameraPermissionsAsync(),
  request: () => Picker.requestCameraPermissionsAsync(),
};

/** One picture, which the user crops to a square. Null when they cancel. */
export async function pickSquareImage(source: ImageSource, quality: number): Promise<LocalImage | null> {
  const launch = source === 'camera' ? Picker.launchCameraAsync : Picker.launchImageLibraryAsync;
  const { assets } = await launch({ mediaTypes: ['images'], allowsEditing: true, aspect: [1, 1], quality });
  return assets?.[0] ?? null;
}

/** One whole photo. Null when the user cancels. Ask for `cameraPermission` first. */
export async function takePhoto(quality: number): Promise<PickedImage | null> {
  const { assets } = await Picker.launchCameraAsync({ mediaTypes: ['images'], quality });
  return assets?.map(asWritten)[0] ?? null;
}

/** One photo of the library, as it is. Null when the user cancels. */
export async function pickPhoto(quality: number): Promise<PickedImage | null> {
  const { assets } = await Picker.launchImageLibraryAsync({ mediaTypes: ['images'], quality });
  return assets?.map(asWritten)[0] ?? null;
}

/** At most `limit` photos of the library, or none when the user cancels. */
export async function pickPhotos(limit: number, quality: number): Promise<PickedImage[]> {
  const { assets } = await Picker.launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsMultipleSelection: true,
    selectionLimit: limit,
    quality,
  });
  // The picker of older phones ignores the limit.
  return assets?.slice(0, limit).map(asWritten) ?? [];
}

/** The picker writes every photo anew, a PNG as PNG and any other as JPEG, but reports the type that it was. */
function asWritten(photo: Picker.ImagePickerAsset): PickedImage {
  if (photo.mimeType === 'image/png' || photo.mimeType === 'image/jpeg') return photo;
  const fileName = photo.fileName && `${photo.fileName.replace(/\.[^.]*$/, '')}.jpg`;
  return { ...photo, fileName, mimeType: 'image/jpeg', fileSize: undefined };
}

/** What the user took or chose after `since`, where Android had meanwhile ended the app that was to get it. */
export async function photosLeftBehind(since: number, quality: number): Promise<PickedImage[]> {
  const kept = await Picker.getPendingResultAsync();
  if (kept && 'assets' in kept && kept.assets) return kept.assets.map(asWritten);
  // The picker keeps them only when the app had time to say farewell. The camera's photo is on the disk all the same.
  const shot = await newestShot(since);
  return shot ? [{ ...(await convertToJpeg(shot, { quality })), mimeType: 'image/jpeg' }] : [];
}

async function newestShot(since: number): Promise<string | undefined> {
  const names = await FileSystem.readDirectoryAsync(CAMERA_FOLDER).catch(() => []);
  const files = await Promise.all(names.map((name) => FileSystem.getInfoAsync(CAMERA_FOLDER + name)));
  return files
    .flatMap((file) => (file.exists && file.size > 0 && file.modificationTime * 1000 >= since ? file : []))
    .sort((first, second) => second.modificationTime - first.modificationTime)[0]?.uri;
}

/** Lends a picture for changes. Each drawing of it holds all its pixels until it is released. */
async function withPicture<Result>(
  uri: string,
  work: (picture: ImageManipulatorContext, draw: () => Promise<ImageRef>) => Promise<Result>,
): Promise<Result> {
  const picture = ImageManipulator.manipulate(uri);
  const drawings: ImageRef[] = [];
  async function draw() {
    const drawing = await picture.renderAsync();
    drawings.push(drawing);
    return drawing;
  }
  try {
    return await work(picture, draw);
  } finally {
    for (const held of [...drawings, picture]) held.release();
  }
}

export function convertToJpeg(uri: string, { quality, width }: JpegOptions): Promise<LocalImage> {
  return withPicture(uri, async (picture, draw) => {
    if (width) picture.resize(scaledToWidth(await draw(), width));
    return (await draw()).saveAsync({ format: SaveFormat.JPEG, compress: quality });
  });
}

/** The size of the picture once it is upright. */
export function readImageSize(uri: string): Promise<Size> {
  return withPicture(uri, async (_, draw) => {
    const { width, height } = await draw();
    return { width, height };
  });
}

export function cutToJpeg(uri: string, { region, rotation = 0, quality }: CutOptions): Promise<LocalImage> {
  return withPicture(uri, async (picture, draw) => {
    if (rotation !== 0) picture.rotate(rotation);
    const { x: originX, y: originY, width, height } = pixelsWithin(region, await draw());
    picture.crop({ originX, originY, width, height });
    return (await draw()).saveAsync({ format: SaveFormat.JPEG, compress: quality });
  });
}
