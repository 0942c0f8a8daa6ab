import { convertToJpeg } from '@/platform/media/images';
import type { PickedImage } from '@/platform/media/images.types';

const JPEG_QUALITY = 0.9;

export function isHeicAsset({ mimeType, fileName }: PickedImage): boolean {
  return mimeType === 'image/heic' || mimeType === 'image/heif' || /(^|\.)hei[cf]$/i.test(fileName ?? '');
}

/** The name under which a photo without one is uploaded. */
export const fallbackImageName = () => `image_${Date.now()}.jpg`;

async function toJpeg(image: PickedImage): Promise<PickedImage | null> {
  try {
    const { uri, width, height } = await convertToJpeg(image.uri, { quality: JPEG_QUALITY });
    const fileName = image.fileName ? `${image.fileName.replace(/\.[^.]*$/, '')}.jpg` : fallbackImageName();
    return { ...image, uri, width, height, fileName, mimeType: 'image/jpeg', fileSize: undefined };
  } catch (error) {
    console.error(`Failed to convert HEIC image to JPEG (${image.fileName ?? image.uri}):`, error);
    return null;
  }
}

/** Turns HEIC and HEIF photos into JPEG and passes the others on, in their order. One failure stops no other photo. */
export async function normalizeImagesToJpeg(images: PickedImage[]) {
  const outcomes = await Promise.all(images.map(async (image) => (isHeicAsset(image) ? toJpeg(image) : image)));
  const assets = outcomes.filter((image) => image !== null);
  return { assets, failedCount: images.length - assets.length };
}
