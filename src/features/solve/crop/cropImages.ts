import { proposeCropBox } from '@/features/solve/crop/autoCrop';
import { withBox, type Crop } from '@/features/solve/crop/cropState';
import { screenRectToImageRect } from '@/features/solve/crop/geometry';
import { convertToJpeg, cutToJpeg, readImageSize } from '@/platform/media/images';
import type { LocalImage } from '@/platform/media/images.types';
import type { Rect } from '@/platform/media/imageSize';
import { findTextBlocks } from '@/platform/media/textRecognition/findTextBlocks';
import { deleteFile } from '@/platform/storage/files';

const WORKING_QUALITY = 0.9;
const FINAL_QUALITY = 0.8;

/** Frees an image that was made here and is shown no more. One that stays behind does no harm. */
export const dropImage = (uri: string) => void deleteFile(uri).catch(() => {});

/** The part of a shot that the preview showed. The shot itself is used up. */
export async function cutToViewfinder(uri: string, viewfinder: Rect): Promise<LocalImage> {
  try {
    const region = screenRectToImageRect(viewfinder, await readImageSize(uri), viewfinder, 'cover');
    return await cutToJpeg(uri, { region, quality: WORKING_QUALITY });
  } finally {
    dropImage(uri);
  }
}

/** Proposes a box around a shot's text. */
export async function autoCropCapture(image: LocalImage, viewfinder: Rect): Promise<Crop> {
  const blocks = await findTextBlocks(image.uri).catch((error) => {
    console.error('OCR failed:', error);
    return [];
  });
  return withBox({ image, source: 'camera', rotation: 0 }, proposeCropBox(blocks, image, viewfinder), viewfinder);
}

/** An imported photo gets no automatic crop. */
export async function cropOfImport(uri: string, viewfinder: Rect): Promise<Crop> {
  const image = await convertToJpeg(uri, { quality: WORKING_QUALITY });
  return withBox({ image, source: 'library', rotation: 0 }, proposeCropBox([], image, viewfinder), viewfinder);
}

export async function renderCrop({ image, rotation, region, source }: Crop) {
  const { uri } = await cutToJpeg(image.uri, { rotation, region, quality: FINAL_QUALITY });
  return { uri, name: `solve_${source}_image_${Date.now()}.jpg` };
}
