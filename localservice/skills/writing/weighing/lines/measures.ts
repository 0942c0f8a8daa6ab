// Measures each line of a text in plain ways. One measure says little alone; `weights.json` tells what they say together.
import { rankOf } from '../../../../ground/language/commonWords.ts';
import type { Language } from '../../../../ground/language/languages/language.ts';
import { remembering } from '../../../../ground/language/remembering.ts';
import { asksQuestion, endsInStop } from '../../../../ground/language/sentences.ts';
import { contentOf, fold, tally, wordsOf } from '../../../../ground/language/words.ts';
import { FORMULA, hasFormula, withoutBold } from '../../page/markup.ts';

/**
 * A heading, a row of a table, or a sentence of a paragraph or point. `block` is the number of what it belongs to, and `part` its
 * own in there.
 */
export type Line = { text: string; block: number; part: number; kind: 'heading' | 'paragraph' | 'point' | 'row' };
/** By name. Whatever isn't there is 0. */
export type Measures = ReadonlyMap<string, number>;

const MOST_STEMS = 20_000;
/** Of a word, so many letters are enough to know its forms. */
const LETTERS = 7;
/** In shorter lines each word counts no more than in one of so many. */
const FEWEST_WORDS = 4;
const WORTH_OF_FIRST = 0.6;

export const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);
export const share = (part: number, whole: number) => (whole === 0 ? 0 : part / whole);
/** Whether there are many makes no difference any more. */
export const upTo = (most: number, count: number) => Math.min(most, count) / most;

/** "Name: ____", "☐ doubles" */
const TO_FILL_IN = /_{3}|\.{6}|…{3}|\[ \]|☐/;
const LINK = /https?:|www\.|\S@\S+\.\w|\w\.(?:com|org|net)\b/;
const FORMULAS = new RegExp(FORMULA, 'gu');
const RIGHTS = /[©®]|\bcc[- ]by\b/i;
/** "Delta: a plain of mud" */
const HALVES = /(?:[:：–=]| \|) \S/;
/** "Exercise 3" */
const NUMBERED = /^\P{L}*\p{L}+\P{L}{1,3}\d+\P{L}*$/u;

/** How a line opens tells whether it sets a task. */
export function wordMeasures(text: string, { smallWords }: Language): Measures {
  const words = wordsOf(withoutBold(text)).flatMap((word, at) => {
    if (!/^\p{L}/u.test(word)) return [];
    const folded = fold(word);
    // "Sie" speaks to the reader, and "sie" of the bananas.
    return (at > 0 && smallWords.has(folded) ? word : folded).slice(0, LETTERS);
  });
  const different = new Set(words);
  const worth = 1 / Math.sqrt(Math.max(different.size, FEWEST_WORDS));
  const measures = new Map(Array.from(different, (word) => [word, worth]));
  if (words[0]) measures.set(`${words[0]} …`, WORTH_OF_FIRST);
  return measures;
}

export function plainMeasures(lines: Line[], language: Language): Measures[] {
  const stemOf = remembering((word) => contentOf([word], language.smallWords)[0] ?? '', MOST_STEMS);
  const bare = lines.map(({ text }) => withoutBold(text));
  const words = bare.map(wordsOf);
  const stems = words.map((own) => [...new Set(own.map(stemOf))].filter((stem) => /^\p{L}{3}|^\p{Lo}/u.test(stem)));
  const uses = tally(stems.flat());
  const same = tally(bare);
  const blocks = Map.groupBy(lines.keys(), (at) => lines[at]!.block);
  const lengths = new Map(Array.from(blocks, ([block, whole]) => [block, sum(whole.map((at) => words[at]!.length))]));
  const last = lines.at(-1)?.block ?? 0;

  const asks = (block: number) => {
    const end = blocks.get(block)?.at(-1) ?? -1;
    return lines[end]?.kind !== 'heading' && asksQuestion(bare[end] ?? '');
  };
  const questions = [...blocks.keys()].filter(asks);
  // Where questions are asked without pause, nobody answers them.
  const answered = share(questions.filter((block) => !asks(block + 1)).length, questions.length);

  const hasHalves = bare.map((line) => HALVES.test(line));

  return lines.map(({ text, kind, block }, at) => {
    const [line, own, telling, whole] = [bare[at]!, words[at]!, stems[at]!, blocks.get(block)!];
    const coming = telling.filter((stem) => uses.get(stem)! > 1);
    const letters = line.match(/\p{L}/gu)?.length ?? 0;
    const measures = {
      always: 1,
      short: 1 - upTo(6, own.length),
      long: upTo(25, own.length),
      asks: Number(asksQuestion(line)),
      leads: Number(/[:：]$/.test(line)),
      calls: Number(/[!！]/.test(line)),
      stops: Number(endsInStop(line)),
      open: Number(/(?:…|\.\.\.)$/.test(line)),
      toFillIn: Number(TO_FILL_IN.test(line)),
      link: Number(LINK.test(line)),
      rights: Number(RIGHTS.test(line)),
      figures: share(own.filter((word) => /^\d/.test(word)).length, own.length),
      opensWithFigure: Number(/^\P{L}*\d/u.test(line)),
      numbered: Number(NUMBERED.test(line)),
      letters: share(letters, line.replace(FORMULAS, '').length),
      capitals: share(own.filter((word) => /^\p{Lu}/u.test(word)).length, own.length),
      opensSmall: Number(/^\p{Ll}/u.test(line)),
      shouts: Number(letters > 3 && line === line.toUpperCase() && line !== line.toLowerCase()),
      bold: Number(line !== text),
      formula: Number(hasFormula(line)),
      brackets: Number(/[()[\]]/.test(line)),
      quotes: Number(/["“”«»„]/.test(line)),
      halves: Number(hasHalves[at]!),
      /** As in a list of terms or words. */
      halvesInRow: Number(hasHalves[at]! && (hasHalves[at - 1] ?? false) && (hasHalves[at + 1] ?? false)),
      /** Its words that come back elsewhere, by which the text's subject is meant. */
      subject: upTo(4, coming.length),
      subjectShare: share(coming.length, telling.length),
      often: upTo(20, sum(telling.map((stem) => uses.get(stem)! - 1))),
      smallWords: share(own.filter((word) => language.smallWords.has(fold(word))).length, own.length),
      rare: share(own.filter((word) => rankOf(word, language) === undefined).length, own.length),
      blockLength: upTo(60, lengths.get(block)!),
      sentences: upTo(6, whole.length - 1),
      answered: asks(block) && !asks(block - 1) && !asks(block + 1) ? answered : 0,
      answers: asks(block - 1) && !asks(block) ? answered : 0,
      again: upTo(2, same.get(line)! - 1),
      opening: Number(block < 3),
      closing: Number(last - block < 4),
      place: share(block, last),
      brief: 1 - upTo(20, blocks.size),
    };
    // A heading may be short, and a sentence among others too.
    const form = kind === 'paragraph' && whole.length > 1 ? 'sentence' : kind;
    const named = new Map<string, number>();
    for (const [name, value] of Object.entries(measures))
      if (value !== 0) named.set(name, value).set(`${form}: ${name}`, value / 2);
    return named;
  });
}
