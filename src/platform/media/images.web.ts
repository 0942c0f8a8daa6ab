import { blankCanvas, saveAsJpeg, withPicture } from '@/platform/media/canvas.web';
import type { CutOptions, ImageSource, JpegOptions, LocalImage, PickedImage } from '@/platform/media/images.types';
import { pixelsWithin, scaledToWidth, type Size } from '@/platform/media/imageSize';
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

/** One photo of the library, as it is. Null when the user cancels. */
export async function pickPhoto(_quality: number): Promise<PickedImage | null> {
  const [file] = await chooseFiles({ accept: 'image/*' });
  return file ? toPickedImage(file) : null;
}

/** The first `limit` of the chosen photos, as they are, or none when the user cancels. */
export async function pickPhotos(limit: number, _quality: number): Promise<PickedImage[]> {
  const files = await chooseFiles({ accept: 'image/*', multiple: true });
  return files.slice(0, limit).map(toPickedImage);
}

/** A page that has ended never gets what its file chooser was open for, and nobody waits for it in the next. */
export function photosLeftBehind(_since: number, _quality: number): Promise<PickedImage[] | null> {
  return Promise.resolve(null);
}

export async function convertToJpeg(uri: string, { quality, width }: JpegOptions): Promise<LocalImage> {
  return redraw(await readBlob(uri), quality, (original) => (width ? scaledToWidth(original, width) : original));
}

/** The size of the picture once it is upright. */
export function readImageSize(uri: string): Promise<Size> {
  return withPicture(readBlob(uri), ({ width, height }) => ({ width, height }));
}

export function cutToJpeg(uri: string, { region, rotation = 0, quality }: CutOptions): Promise<LocalImage> {
  return withPicture(readBlob(uri), (picture) => {
    const { width, height } = picture;
    const turned = rotation % 180 === 0 ? { width, height } : { width: height, height: width };
    const cut = pixelsWithin(region, turned);
    const context = blankCanvas(cut);
    context.translate(turned.width / 2 - cut.x, turned.height / 2 - cut.y);
    context.rotate((rotation * Math.PI) / 180);
    context.drawImage(picture, -width / 2, -height / 2);
    return saveAsJpeg(context, quality);
  });
}

function toPickedImage(file: File): PickedImage {
  const { name: fileName, type, size: fileSize } = file;
  return { uri: URL.createObjectURL(file), width: 0, height: 0, fileName, mimeType: type || undefined, fileSize };
}

/** Covers a canvas of the wanted size with the picture, upright and centred, and saves that as JPEG. */
function redraw(content: Blob, quality: number, sizeFor: (original: Size) => Size): Promise<LocalImage> {
  return withPicture(content, (picture) => {
    const { width, height } = sizeFor(picture);
    const context = blankCanvas({ width, height });
    const scale = Math.max(width / picture.width, height / picture.height);
    const drawn = { width: picture.width * scale, height: picture.height * scale };
    context.drawImage(picture, (width - drawn.width) / 2, (height - drawn.height) / 2, drawn.width, drawn.height);
    return saveAsJpeg(context, quality);
  });
}
