import { franc } from 'franc-min';
import { wordsOf } from '../../language/words.ts';
import { languageNamed } from '../../model/prompting.ts';

/**
 * Which recognition data reads a language, in each script by its ISO 639-3 code. The first of a script serves to find
 * out the language. English data also reads the languages that use no more letters.
 */
const DATA: Record<string, Record<string, string>> = {
  Latin: {
    ...{ eng: 'eng', nld: 'eng', ind: 'eng', zlm: 'eng', tgl: 'eng', swh: 'eng' },
    ...{ deu: 'deu', fra: 'fra', spa: 'spa', ita: 'ita', por: 'por', pol: 'pol', tur: 'tur', vie: 'vie' },
  },
  Cyrillic: { ukr: 'ukr' },
  Arabic: { arb: 'ara' },
  Devanagari: { hin: 'hin' },
  Han: { cmn: 'chi_sim', jpn: 'jpn' },
  Japanese: { jpn: 'jpn', cmn: 'chi_sim' },
  Korean: { kor: 'kor' },
};

/** Fewer words can be anything. */
const FEWEST_WORDS = 25;

/** What a page may be in whose script is in doubt. */
export const USUAL_SCRIPTS = ['Latin', 'Korean', 'Han'];

export const firstDataFor = (script: string) => Object.values(DATA[script] ?? {})[0];

/** What reads a text's own language, which was read with `data` so far. Without any, `language` tells its name. */
export function dataForText(text: string, script: string, data: string): { data?: string; language?: string } {
  const language = wordsOf(text).length < FEWEST_WORDS ? 'und' : franc(text);
  if (language === 'und') return { data };
  return { data: DATA[script]?.[language], language: languageNamed(language) };
}
