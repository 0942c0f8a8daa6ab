import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as Picker from 'expo-image-picker';
import type { CutOptions, ImageSource, JpegOptions, LocalImage, PickedImage } from '@/platform/media/images.types';
import { pixelsWithin, scaledToWidth, type Size } from '@/platform/media/imageSize';
import type { PermissionAccess } from '@/platform/system/permission.types';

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
  return assets?.[0] ?? null;
}

/** One photo of the library, as it is. Null when the user cancels. */
export async function pickPhoto(quality: number): Promise<PickedImage | null> {
  const { assets } = await Picker.launchImageLibraryAsync({ mediaTypes: ['images'], quality });
  return assets?.[0] ?? null;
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
  return assets?.slice(0, limit) ?? [];
}

export async function convertToJpeg(uri: string, { quality, width }: JpegOptions): Promise<LocalImage> {
  const context = ImageManipulator.manipulate(uri);
  if (width) context.resize(scaledToWidth(await context.renderAsync(), width));
  const image = await context.renderAsync();
  return image.saveAsync({ format: SaveFormat.JPEG, compress: quality });
}

/** The size of the picture once it is upright. */
export async function readImageSize(uri: string): Promise<Size> {
  const { width, height } = await ImageManipulator.manipulate(uri).renderAsync();
  return { width, height };
}

export async function cutToJpeg(uri: string, { region, rotation = 0, quality }: CutOptions): Promise<LocalImage> {
  const context = ImageManipulator.manipulate(uri);
  if (rotation !== 0) context.rotate(rotation);
  const { x: originX, y: originY, width, height } = pixelsWithin(region, await context.renderAsync());
  const image = await context.crop({ originX, originY, width, height }).renderAsync();
  return image.saveAsync({ format: SaveFormat.JPEG, compress: quality });
}
