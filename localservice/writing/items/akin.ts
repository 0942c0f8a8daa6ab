// Things of a kind that the text names beside a term, and may not explain: what stands with it in a list or in a row.
import { rankOf } from '../../language/commonWords.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { nounsIn } from '../../language/tagger.ts';
import { wordsOf } from '../../language/words.ts';
import { bareTerm, isTerm } from '../facts/terms.ts';
import type { Outline, Sentence } from '../text/outline.ts';

export type Akin = { term: string; sentence: Sentence };

/** A single word of a lower rank is seldom a term. */
const LEARNED = 2000;

const ARTICLE = "(?:(?:the|an?|der|die|das|den|dem|eine?|les?|la|une?|des|du|el|los|las|una) |l['’])?";
const WORD = '[\\p{L}]{4,}';
const AND = '(?: (?:and|or|und|oder|sowie|et|ou|y|e|o|u) )';
/** "Weathering, erosion and deposition", between signs or short words */
const ROW = new RegExp(
  `(?<=^|[,;:] |\\(|(?<!\\p{L})\\p{L}{1,4} )${ARTICLE}${WORD}(?:, ${ARTICLE}${WORD}){0,6},?${AND}${ARTICLE}${WORD}(?=[.,;:)]| \\p{L}{1,4}(?!\\p{L}))`,
  'gu',
);
const BETWEEN = new RegExp(`,?${AND}|, `, 'u');
const LEADING = new RegExp(`^${ARTICLE}`, 'iu');

/** "Neolithic: dwellings" and "98 % of the crust" name no single thing. */
const IS_PLAIN = /^\p{L}[^:;=%]*$/u;
const isPlural = (word: string) => /[sx]$/.test(word);

function isLearnedNoun(word: string, language: Language) {
  const isNoun = language.capitals === 'nouns' ? /^\p{Lu}\p{Ll}+$/u : /^\p{Ll}+$/u;
  const isRare = (rankOf(word, language) ?? Infinity) > LEARNED;
  return isNoun.test(word) && isRare && (language !== ENGLISH || nounsIn(word).length > 0);
}

export function akinFinder({ sentences, language }: Pick<Outline, 'sentences' | 'language'>) {
  const rows = sentences.flatMap((sentence) =>
    Array.from(sentence.text.matchAll(ROW), ([row]) => ({
      names: row.split(BETWEEN).map((name) => name.replace(LEADING, '')),
      sentence,
    })),
  );

  const inRow = (own: string): Akin[] =>
    rows
      .filter(({ names }) => names.some((name) => name.toLowerCase() === own))
      .flatMap(({ names, sentence }) =>
        names
          .filter((name) => name.toLowerCase() !== own && isPlural(name) === isPlural(own))
          .filter((name) => isLearnedNoun(name, language))
          .map((term) => ({ term, sentence })),
      );

  /** The other terms of a list, whether or not their meanings are worth asking. */
  function inList({ entry, isListed, position }: Sentence): Akin[] {
    if (!entry || !isListed) return [];
    const start = sentences.findLastIndex((each) => each.position < position && !each.isListed) + 1;
    const end = sentences.findIndex((each) => each.position > position && !each.isListed);
    return sentences.slice(start, end < 0 ? undefined : end).flatMap((sentence) => {
      const term = sentence.entry?.term.replace(LEADING, '') ?? '';
      const isNoun = IS_PLAIN.test(term) && isTerm(bareTerm(term), language);
      return sentence.position !== position && isNoun ? { term, sentence } : [];
    });
  }

  return (term: string, sentence: Sentence): Akin[] => {
    const [first = '', ...rest] = wordsOf(term.replace(/ \(.*\)$/, ''));
    return rest.length > 0 ? inList(sentence) : [...inList(sentence), ...inRow(first.toLowerCase())];
  };
}
