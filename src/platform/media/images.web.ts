import type { ImageSource, JpegOptions, LocalImage, PickedImage } from '@/platform/media/images.types';
import { scaledToWidth, type Size } from '@/platform/media/imageSize';
import { chooseFiles } from '@/platform/storage/chooseFiles.web';
import { readBlob } from '@/platform/storage/readBlob.web';
import type { PermissionAccess } from '@/platform/system/permission.types';

/** Phones' browsers refuse canvases much larger than this. */
const MAX_SQUARE_SIDE = 4096;

const granted = () => Promise.resolve({ granted: true, canAskAgain: true });

/** The file chooser hands over to the system's camera, for which a page needs no permission. */
export const cameraPermission: PermissionAccess = { get: granted, request: granted };

/** One picture, cropped to the square at its centre. Null when the user cancels; rejects when it isn't a picture. */
export async function pickSquareImage(source: ImageSource, quality: number): Promise<LocalImage | null> {
  const [file] = await chooseFiles({ accept: 'image/*', capture: source === 'camera' ? 'user' : undefined });
  if (!file) return null;
  return redraw(file, quality, ({ width, height }) => {
    const side = Math.min(width, height, MAX_SQUARE_SIDE);
    return { width: side, height: side };
  });
}

/** One whole photo, as the camera saved it. Null when the user cancels. */
export async function takePhoto(_quality: number): Promise<PickedImage | null> {
  const [file] = await chooseFiles({ accept: 'image/*', capture: 'environment' });
  return file ? toPickedImage(file) : null;
}

/** The first `limit` of the chosen photos, as they are, or none when the user cancels. */
export async function pickPhotos(limit: number, _quality: number): Promise<PickedImage[]> {
  const files = await chooseFiles({ accept: 'image/*', multiple: true });
  return files.slice(0, limit).map(toPickedImage);
}

export async function convertToJpeg(uri: string, { quality, width }: JpegOptions): Promise<LocalImage> {
  return redraw(await readBlob(uri), quality, (original) => (width ? scaledToWidth(original, width) : original));
}

function toPickedImage(file: File): PickedImage {
  const { name: fileName, type, size: fileSize } = file;
  return { uri: URL.createObjectURL(file), width: 0, height: 0, fileName, mimeType: type || undefined, fileSize };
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
