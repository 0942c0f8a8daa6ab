// Other terms of a kind, which the text itself needn't name: "inductor" beside "resistor".
import { rankOf } from '../../language/commonWords.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import { sistersOf } from '../../language/wordnet.ts';
import { baseForm, wordsOf } from '../../language/words.ts';
import type { Outline } from '../text/outline.ts';
import { familiesOf } from './families/families.ts';

const MOST_SISTERS = 12;
/** The rank of a word that no list of common words holds. */
const RARE = 30_000;
/** Words up to this rank tell nothing of a subject. */
const EVERYDAY = 600;
/** What a word says of the subject where it isn't said beside the term, but elsewhere in the text. */
const ELSEWHERE = 0.3;
/** Below this, what the dictionary tells of a single word is mostly another sense of it: a mole that digs, not one of particles. */
const LEAST_FIT = 1.5;

const tellingOf = (word: string) => Math.log((rankOf(word, ENGLISH) ?? RARE) / 30);
const baseForms = (text: string) => [...new Set(wordsOf(text).map(baseForm))];
const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0);

const pluralOf = (noun: string) => noun.replace(/(?<=[^aeiou])y$/, 'ie').replace(/(?<=s|x|z|[cs]h)$/, 'e') + 's';

/** `isTaught` tells that lessons name them together, and not only the dictionary, and `isNamed` that the text does. */
export type Sister = { term: string; told: string; topical: number; isTaught: boolean; isNamed: boolean };

/** Finds, for a term and what is told of it, others of its kind, those first that have most to do with the text. */
export function sisterFinder({ sentences, language }: Outline) {
  const used = new Set(sentences.flatMap(({ words }) => words.map(baseForm)));
  const told = sentences.map(({ words }) => ` ${words.map(baseForm).join(' ')} `).join('\n');
  const isNamed = (name: string) => told.includes(` ${wordsOf(name).map(baseForm).join(' ')} `);
  const isTelling = (word: string) => tellingOf(word) > Math.log(EVERYDAY / 30);

  /** "Mode" is a matter of statistics where the text speaks of the "moyenne", and not of physics for its "onde" alone. */
  function taughtBeside(families: string[][]): Sister[] {
    const isUsed = (member: string) => baseForms(member).every((word) => used.has(word));
    const uses = families.map((family) => family.filter(isUsed).length);
    const most = Math.max(1, ...uses);
    return families
      .filter((_, index) => uses[index] === most)
      .flat()
      .map((term) => ({ term, told: '', topical: 1, isTaught: true, isNamed: true }));
  }

  return (term: string, said: string, isPlural: boolean): Sister[] => {
    const taught = taughtBeside(familiesOf(term, language));
    if (language !== ENGLISH) return taught;
    const beside = new Set(baseForms(said));
    const own = new Set(baseForms(term));
    const fitOf = (explanation: string) =>
      sum(
        baseForms(explanation)
          .filter((word) => !own.has(word) && tellingOf(word) > 0)
          .map((word) => tellingOf(word) * (beside.has(word) ? 1 : used.has(word) && isTelling(word) ? ELSEWHERE : 0)),
      );
    const words = wordsOf(term).map((word) => word.toLowerCase());
    const name = [...words.slice(0, -1), baseForm(words.at(-1) ?? '')].join('_');
    const sisters = sistersOf(name, fitOf, words.length > 1 ? -Infinity : LEAST_FIT)
      .map(({ name: sister, explanation }) => {
        const telling = baseForms(explanation).filter(isTelling);
        const topical =
          sum(telling.filter((word) => used.has(word)).map(tellingOf)) / (3 + sum(telling.map(tellingOf)));
        return {
          term: isPlural ? pluralOf(sister) : sister,
          told: explanation,
          topical,
          isTaught: false,
          isNamed: isNamed(sister),
        };
      })
      .sort((a, b) => b.topical - a.topical)
      .slice(0, MOST_SISTERS);
    return [...taught, ...sisters];
  };
}
