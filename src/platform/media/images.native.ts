import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as Picker from 'expo-image-picker';
import type { ImageSource, JpegOptions, LocalImage } from '@/platform/media/images.types';
import { scaledToWidth } from '@/platform/media/imageSize';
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

export async function convertToJpeg(uri: string, { quality, width }: JpegOptions): Promise<LocalImage> {
  const context = ImageManipulator.manipulate(uri);
  if (width) context.resize(scaledToWidth(await context.renderAsync(), width));
  const image = await context.renderAsync();
  return image.saveAsync({ format: SaveFormat.JPEG, compress: quality });
}
