import type { ImageSource, JpegOptions, LocalImage } from '@/platform/media/images.types';
import { scaledToWidth, type Size } from '@/platform/media/imageSize';
import { readBlob } from '@/platform/storage/readBlob.web';
import type { PermissionAccess } from '@/platform/system/permission.types';

/** Phones' browsers refuse canvases much larger than this. */
const MAX_SQUARE_SIDE = 4096;

const granted = () => Promise.resolve({ granted: true, canAskAgain: true });

/** The file chooser hands over to the system's camera, for which a page needs no permission. */
export const cameraPermission: PermissionAccess = { get: granted, request: granted };

/** One picture, cropped to the square at its centre. Null when the user cancels; rejects when it isn't a picture. */
export async function pickSquareImage(source: ImageSource, quality: number): Promise<LocalImage | null> {
  const file = await chooseImageFile(source);
  if (!file) return null;
  return redraw(file, quality, ({ width, height }) => {
    const side = Math.min(width, height, MAX_SQUARE_SIDE);
    return { width: side, height: side };
  });
}

export async function convertToJpeg(uri: string, { quality, width }: JpegOptions): Promise<LocalImage> {
  return redraw(await readBlob(uri), quality, (original) => (width ? scaledToWidth(original, width) : original));
}

function chooseImageFile(source: ImageSource): Promise<File | null> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*', hidden: true });
  if (source === 'camera') input.setAttribute('capture', 'user');
  // Some browsers report nothing from an input that isn't in the page.
  document.body.append(input);
  return new Promise((resolve) => {
    input.onchange = input.oncancel = () => {
      input.remove();
      resolve(input.files?.[0] ?? null);
    };
    input.click();
  });
}

/** Covers a canvas of the wanted size with the picture, upright and centred, and saves that as JPEG. */
async function redraw(content: Blob, quality: number, sizeFor: (original: Size) => Size): Promise<LocalImage> {
  const picture = await createImageBitmap(content);
  const { width, height } = sizeFor(picture);
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser cannot draw pictures');

  // JPEG has no transparency, which would turn black.
  context.fillStyle = '#FFFFFF';
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = 'high';
  const scale = Math.max(width / picture.width, height / picture.height);
  const drawn = { width: picture.width * scale, height: picture.height * scale };
  context.drawImage(picture, (width - drawn.width) / 2, (height - drawn.height) / 2, drawn.width, drawn.height);
  picture.close();

  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!jpeg) throw new Error('The picture could not be saved');
  return { uri: URL.createObjectURL(jpeg), width, height };
}
