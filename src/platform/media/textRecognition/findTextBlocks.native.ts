import { NativeModules } from 'react-native';
import { recognizeText } from 'rn-mlkit-ocr';
import type { Rect } from '@/platform/media/imageSize';

/** Where a picture holds text, in its pixels. Nowhere, on a phone without the recogniser. */
export async function findTextBlocks(uri: string): Promise<Rect[]> {
  if (!NativeModules.RnMlkitOcr) return [];
  const { blocks } = await recognizeText(uri, 'latin');
  // A block that the recogniser couldn't place comes without a size.
  return blocks.map(({ frame }) => frame).filter((frame) => frame?.width > 0 && frame.height > 0);
}
