import { languageOf } from '../../../ground/language/languageOf.ts';
import { spokenIn, type HeardWords } from '../lines.ts';
import { withoutTimes } from '../withoutTimes.ts';

const FEWEST_WORDS = 40;
/** Of a hundred words in anybody's sentences, ten or so have a sign behind them. */
const MOST_SIGNS = 0.02;

/** Whether these words are sentences of which nobody has set down where they end. */
export function lacksFullStops(words: string[]) {
  const signs = words.filter((word) => /[^\p{L}\p{M}\p{N}'’%$€£°-]/u.test(word));
  return words.length >= FEWEST_WORDS && signs.length <= words.length * MOST_SIGNS;
}

/** In words. Notes, lists and poems have shorter ones. */
const LONG_LINE = 25;
/** Of text that was broken where the line was full, one line in six ends in "the" or "and". Of lists and poems, none does. */
const BROKEN_LINES = 0.08;
const MS_PER_LETTER = 65;

/** The text as if it had been heard at a usual pace, if it is a transcript that lacks its full stops. */
export function spokenText(text: string): HeardWords | undefined {
  const lines = withoutTimes(text.split(/\r?\n/)).map(spokenIn).filter(Boolean);
  const words = lines.join(' ');
  const count = words.split(' ').length;
  if (!lacksFullStops(words.split(' '))) return undefined;
  const { articles, joining } = languageOf(words).grammar ?? {};
  const lastWords = lines.map((line) => line.slice(line.lastIndexOf(' ') + 1).toLowerCase());
  const broken = lastWords.filter((word) => articles?.has(word) || joining?.has(word));
  if (count < lines.length * LONG_LINE && broken.length < lines.length * BROKEN_LINES) return undefined;
  return { text: words, from: 0, to: words.length * MS_PER_LETTER };
}
