// What of a text can be told by itself, for whoever wants but a few of its sentences.
import type { Digest } from '../digest.ts';
import type { Sentence } from '../page/page.ts';
import { leans } from '../terms/leaning.ts';
import { isQuotable } from '../terms/quotable.ts';

/** A long sentence holds more, but is harder to keep. */
const HALF_WORTH = 120;

export const worthOf = ({ text }: Pick<Sentence, 'text'>, weight: number) => weight / (1 + text.length / HALF_WORTH);

/** What can be told by itself, each with what it is worth. */
export const pointsAlone = ({ sentences, language, weightOf }: Digest) =>
  sentences
    .filter((sentence) => sentence.pair !== undefined || sentence.isPoint || isQuotable(sentence, language))
    .filter((sentence) => sentence.pair ?? !leans(sentence, language))
    .map((sentence) => ({ text: sentence.text, sentence, weight: worthOf(sentence, weightOf(sentence)) }));
