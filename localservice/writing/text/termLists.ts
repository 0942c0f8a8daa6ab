// Notes explain their terms in lists, whatever the rest of the text looks like.
import { rankOf } from '../../language/commonWords.ts';
import type { Language } from '../../language/languages/language.ts';
import { wordsOf } from '../../language/words.ts';
import type { Block } from './blocks.ts';
import { labelsNote } from './proseLabels.ts';
import { endsInStop } from './sentences.ts';

type Line = { entry: { term: string; meaning: string; field?: object }; isCell: boolean };

const FEWEST_TERMS = 4;
const TERM_SHARE = 0.5;
const IS_EXAMPLE = /^(?:z\. ?B\.|e\.g\.|p\. ?ej\.|par ex|ex\.|etwa |wie )/i;
/** "Related to a lack of iron", "below the crust": where or why there is such a thing, and not what it is. */
const TELLS_OF_IT = new RegExp(
  `^(?:${[
    '(?:\\p{L}+ed|due|found|seen) (?:to|by|in|for|from|with|as|on|at)',
    'below|above|off|on|at|near|because',
    'wegen|ausgelöst|verursacht|bedingt|entsteht',
    '(?:causé|du|dû|due|lié|situé)e?s? (?:à|au|par|dans|sur)',
    '(?:causad|debid|situad)[oa]s?',
    'allows|enables|helps|ermöglicht|hilft|permet|aide|permite|facilita|ayuda',
  ].join('|')}) `,
  'iu',
);
const SHORT_PHRASE = 6;

/** "Moraine", but neither "Duration", which everybody knows, nor "Risks of the method". */
export function isLearned(term: string, language: Language) {
  // "Deflation/Ausblasung" has two names.
  const words = wordsOf(term.split('/')[0] ?? '');
  // In German, "Physiker Hahn" has the form of any other two nouns.
  const isOne =
    words.length === 1 || (words.length === 2 && (language.capitals !== 'nouns' || /^\p{L}+es? /u.test(term)));
  return isOne && /^[\p{L}\p{P}\s]+$/u.test(term) && words.some((word) => rankOf(word, language) === undefined);
}

/**
 * The places of the lines that belong to a list of terms. Common words as labels tell something of what the list is
 * about, and so do lines that are all whole sentences.
 */
export function listedTerms(blocks: Block[], lines: (Line | undefined)[], language: Language) {
  // Of a language without a list of common words, no label is known to be one.
  if (!language.commonWords) return new Set<number>();
  const lists: number[][] = [[]];
  for (const [index, { kind }] of blocks.entries()) {
    if (kind === 'item') lists.at(-1)?.push(index);
    else lists.push([]);
  }
  const explainsTerm = (index: number) => {
    const line = lines[index];
    if (!line || line.isCell || line.entry.field || !isLearned(line.entry.term, language)) return false;
    const { meaning } = line.entry;
    const isMeasure = /\d/.test(meaning) && wordsOf(meaning).length <= SHORT_PHRASE;
    return labelsNote(line.entry, language) && !IS_EXAMPLE.test(meaning) && !isMeasure && !meaning.includes('; ');
  };
  return new Set(
    lists.flatMap((list) => {
      const terms = list.filter(explainsTerm);
      const whole = list.filter((index) => endsInStop(blocks[index]?.text ?? ''));
      const isOfTerms = terms.length >= Math.max(FEWEST_TERMS, list.length * TERM_SHARE);
      return isOfTerms && whole.length <= list.length * TERM_SHARE
        ? terms.filter((index) => !TELLS_OF_IT.test(lines[index]?.entry.meaning ?? ''))
        : [];
    }),
  );
}
