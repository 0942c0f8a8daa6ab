import { franc } from 'franc-min';
import { wordsOf } from '../../../../../ground/language/words.ts';
import { languageNamed } from '../../../../../models/languageModel/prompting.ts';

/** Which recognition data reads a language, in each script by its ISO 639-3 code. The first serves to find it out. */
const DATA: Record<string, Record<string, string>> = {
  Latin: { vie: 'vie' },
  Cyrillic: { ukr: 'ukr' },
  Arabic: { arb: 'ara' },
  Devanagari: { hin: 'hin' },
  Korean: { kor: 'kor' },
};

/** Fewer words can be anything. */
const FEWEST_WORDS = 25;

const languageOf = (text: string) => (wordsOf(text).length < FEWEST_WORDS ? 'und' : franc(text));

export const dataFor = (script: string) => Object.values(DATA[script] ?? {})[0];

/** Its accents are lost on whoever doesn't know it, but its words still tell. */
export const isVietnamese = (text: string) => languageOf(text) === 'vie';

/** Among so many letters, Ukrainian has some four "і" or "ї". */
const LETTERS_WITHOUT_I = 60;

/** The data for Ukrainian reads Russian, too, but takes "ы" for "ьі". */
function isUkrainian(text: string) {
  const count = (sign: RegExp) => text.match(sign)?.length ?? 0;
  const expected = Math.floor(count(/\p{sc=Cyrillic}/gu) / LETTERS_WITHOUT_I);
  return count(/(?<!ь)[ії]/giu) >= expected + count(/ь[іїи]/giu);
}

/** The name of a text's language, where it is another than this script's data knows. */
export function foreignLanguage(text: string, script: string) {
  const language = languageOf(text);
  if (language !== 'und' && !DATA[script]?.[language]) return languageNamed(language);
  return script === 'Cyrillic' && !isUkrainian(text) ? 'this language' : undefined;
}
