import type { LocalImage } from '@/platform/media/images.types';
import type { Size } from '@/platform/media/imageSize';

/** Most browsers don't know the form in which many phones keep their photos. */
async function openPicture(content: Blob): Promise<ImageBitmap> {
  try {
    return await createImageBitmap(content);
  } catch {
    const { default: decode } = await import('heic-decode');
    const { data, width, height } = await decode({ buffer: new Uint8Array(await content.arrayBuffer()) });
    return createImageBitmap(new ImageData(data, width, height));
  }
}

/** Opens a picture, upright, for as long as `work` takes. Rejects when it isn't a picture. */
export async function withPicture<Result>(
  content: Blob | Promise<Blob>,
  work: (picture: ImageBitmap) => Result | Promise<Result>,
): Promise<Result> {
  const picture = await openPicture(await content);
  try {
    return await work(picture);
  } finally {
    picture.close();
  }
}

/** White, since JPEG has no transparency, which would turn black. */
export function blankCanvas({ width, height }: Size): CanvasRenderingContext2D {
  const context = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d');
  if (!context) throw new Error('The browser cannot draw pictures');
  context.fillStyle = '#FFFFFF';
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = 'high';
  return context;
}

export async function saveAsJpeg({ canvas }: CanvasRenderingContext2D, quality: number): Promise<LocalImage> {
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!jpeg) throw new Error('The picture could not be saved');
  return { uri: URL.createObjectURL(jpeg), width: canvas.width, height: canvas.height };
}
