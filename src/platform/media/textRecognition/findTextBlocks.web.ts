import { blankCanvas, withPicture } from '@/platform/media/canvas.web';
import { scaledToWidth, type Rect } from '@/platform/media/imageSize';
import { findDarkText } from '@/platform/media/textRecognition/findDarkText';
import { readBlob } from '@/platform/storage/readBlob.web';

/** Enough for print on a whole page, and searched in a blink. */
const LONGEST_SIDE = 900;

/** Where a picture holds text, in its pixels. A browser can't read, but it can see dark writing on a light ground. */
export function findTextBlocks(uri: string): Promise<Rect[]> {
  return withPicture(readBlob(uri), (picture) => {
    const scale = Math.max(1, picture.width / LONGEST_SIDE, picture.height / LONGEST_SIDE);
    const size = scaledToWidth(picture, Math.ceil(picture.width / scale));
    const context = blankCanvas(size);
    context.drawImage(picture, 0, 0, size.width, size.height);

    return findDarkText(context.getImageData(0, 0, size.width, size.height)).map(({ x, y, width, height }) => ({
      x: x * scale,
      y: y * scale,
      width: width * scale,
      height: height * scale,
    }));
  });
}
