import type { Language } from '../../writing/text/languages.ts';
import { baseForm, fold } from '../../writing/text/words.ts';
import { withAllFigures } from './numberWords.ts';
import { unitOf } from './units.ts';

type Count = { value: number; things: string[] };

const COUNT = /(?<![\d.,\p{L}])(\d{1,3})(?![\d.,]*\d)((?:\s+\p{L}[\p{L}\p{M}]+){1,2})/gu;
const YEAR = /(?<![\d.,])1\d{3}(?![\d.,]*\d)|(?<![\d.,])20\d\d(?![\d.,]*\d)/g;

const countsIn = (text: string, language: Language): Count[] =>
  [...withAllFigures(text, language).matchAll(COUNT)].map(([, value, things = '']) => ({
    value: Number(value),
    things: things
      .trim()
      .split(/\s+/)
      .filter((word) => !language.smallWords.has(fold(word)) && !unitOf(word))
      .map(baseForm),
  }));

/** "14 colonies" for "13 original colonies", or another year. */
export function countsOtherwise(model: string, typed: string, language: Language): boolean {
  const [years, others] = [model, typed].map((text) => new Set(text.match(YEAR))) as [Set<string>, Set<string>];
  if (years.size > 0 && others.size > 0 && years.isDisjointFrom(others)) return true;

  const [wanted, given] = [countsIn(model, language), countsIn(typed, language)];
  return given.some(({ value, things }) => {
    const same = wanted.filter((count) => count.things.some((thing) => things.includes(thing)));
    return same.length > 0 && same.every((count) => count.value !== value);
  });
}
