import Tesseract from 'tesseract.js';
import { engineFor } from '../../reading/pages/otherScripts/engines.ts';

export type RecognisedWord = { text: string; confidence: number; right: number; symbols: Tesseract.Choice[] };

/** Every line of a clean, level picture as the engine reads it, however short or doubtful. */
export async function recogniseWords(picture: Buffer): Promise<RecognisedWord[][]> {
  const worker = await engineFor('eng');
  await worker.setParameters({ tessedit_pageseg_mode: Tesseract.PSM.SINGLE_BLOCK });
  const { data } = await worker.recognize(picture, {}, { blocks: true });
  await worker.setParameters({ tessedit_pageseg_mode: Tesseract.PSM.AUTO });
  const lines = (data.blocks ?? []).flatMap((block) => block.paragraphs.flatMap((each) => each.lines));
  return lines.map(({ words }) =>
    words.map(({ text, confidence, bbox, symbols }) => ({ text, confidence, right: bbox.x1, symbols })),
  );
}
