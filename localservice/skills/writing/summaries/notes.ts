import type { ReadingLength } from '../../../../src/contract/constants.ts';
import type { Digest } from '../digest.ts';
import { asPoints, withHeadings } from './markdown.ts';
import { outlineOf } from './outline.ts';

/** What stands between two bold signs, apart from formulas. */
const BOLD = /\*\*([^*$]+)\*\*/g;

/** `keypoints` are the bold phrases, letter for letter, which the app picks out in colour. */
export function notes(digest: Digest, length?: ReadingLength) {
  const content = withHeadings(outlineOf(digest, length), asPoints);
  const keypoints = Array.from(content.matchAll(BOLD), ([, phrase = '']) =>
    phrase.replace(/\\([!-/:-@[-`{-~])/g, '$1'),
  );
  return { content, keypoints: [...new Set(keypoints)] };
}
