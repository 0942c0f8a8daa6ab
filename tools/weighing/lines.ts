import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { languageOfCode } from '../../localservice/ground/language/languageOf.ts';
import type { Language } from '../../localservice/ground/language/languages/language.ts';
import { wordsOf } from '../../localservice/ground/language/words.ts';
import {
  plainMeasures,
  wordMeasures,
  type Measures,
} from '../../localservice/skills/writing/weighing/lines/measures.ts';
import {
  BAR,
  chanceOf,
  measuresBeside,
  weigh,
  type Weights,
} from '../../localservice/skills/writing/weighing/lines/weighing.ts';
import { ROOT } from '../lib/folders.ts';
import { fitMany, type Case } from './fitMany.ts';
import { markedTexts, type MarkedLine } from './markedTexts.ts';

const FOLDER = join(ROOT, 'localservice/skills/writing/weighing/lines');
const FOLDS = 8;
const RESTRAINT = { plain: 10, words: 0.5, beside: 10 };
/** A word that fewer texts have is of their subject. */
const FEWEST_TEXTS = 4;
const SMALLEST_WORD = 0.7;
/** In blocks. Students also paste a few lines, which mostly teach something. */
const PIECES = [4, 8];
const COST_OF_PIECE = 0.3;
const TYPICAL = { isTrue: true, cost: 4, start: -5 };

type Text = {
  name: string;
  isWhole: boolean;
  language: Language;
  lines: MarkedLine[];
  plain: Measures[];
  words: Measures[];
  costs: number[];
};
type Alone = Pick<Weights, 'plain' | 'words'>;

function piecesOf(lines: MarkedLine[], size: number) {
  const pieces = [...Map.groupBy(lines, ({ block }) => Math.floor(block / size)).values()];
  return pieces
    .filter((piece) => piece.filter(({ isAside }) => isAside).length * 2 <= piece.length)
    .map((piece) => piece.map((line) => ({ ...line, block: line.block - piece[0]!.block })));
}

/** A copy may have lost the ends of its paragraphs, so that one both teaches and speaks to its reader. */
function withParagraphsJoined(lines: MarkedLine[]) {
  let block = -1;
  return lines.map((line, at) => {
    const last = lines[at - 1];
    const goesOn = last?.kind === 'paragraph' && line.kind === 'paragraph' && line.block % 3 > 0;
    if (last?.block !== line.block && !goesOn) block++;
    return { ...line, block };
  });
}

const texts = markedTexts().flatMap(({ name, language, lines: whole }) => {
  const read = (lines: MarkedLine[], isWhole = false): Text => {
    const rows = Map.groupBy(lines, ({ row }) => row);
    return {
      name,
      isWhole,
      language,
      lines,
      plain: plainMeasures(lines, language),
      words: lines.map(({ text }) => wordMeasures(text, language)),
      costs: lines.map(({ row }) => (isWhole ? 1 : COST_OF_PIECE) / Math.sqrt(rows.get(row)!.length)),
    };
  };
  const pieces = PIECES.flatMap((size) => piecesOf(whole, size));
  const copies = [whole, ...pieces].map(withParagraphsJoined);
  return [read(whole, true), ...[...pieces, ...copies].map((lines) => read(lines))];
});

/** What lines that teach nothing mostly say, a file for each language. */
const typical = readdirSync(join(FOLDER, 'typical')).flatMap((file) => {
  const lines = readFileSync(join(FOLDER, 'typical', file), 'utf8')
    .trim()
    .split('\n');
  return lines.map((line) => wordMeasures(line, languageOfCode(file.slice(0, 2))));
});

const casesOf = (known: Text[], measuresOf: (text: Text) => Measures[]) =>
  known.flatMap((text) => {
    const measures = measuresOf(text);
    return text.lines.map(({ isAside }, at): Case => ({
      measures: measures[at]!,
      isTrue: isAside,
      cost: text.costs[at]!,
    }));
  });

/** Words only settle what plain measures leave open, so that these also hold in languages without any. */
function fitAlone(known: Text[]): Alone {
  const plainCases = casesOf(known, ({ plain }) => plain);
  const plain = fitMany(plainCases, RESTRAINT.plain);
  const uses = new Map<string, Set<string>>();
  for (const { name, words } of known)
    for (const word of words.flatMap((line) => [...line.keys()]))
      (uses.get(word) ?? uses.set(word, new Set()).get(word)!).add(name);
  const expected = new Set(typical.flatMap((line) => [...line.keys()]));
  const isTelling = (word: string) => expected.has(word) || uses.get(word)!.size >= FEWEST_TEXTS;
  const cases = casesOf(known, ({ words }) => words).map((each, at) => ({
    ...each,
    measures: new Map([...each.measures].filter(([word]) => isTelling(word))),
    start: weigh(plainCases[at]!.measures, plain),
  }));
  const words = fitMany([...cases, ...typical.map((measures) => ({ ...TYPICAL, measures }))], RESTRAINT.words);
  const heaviest = Object.entries(words).filter(([, weight]) => Math.abs(weight) >= SMALLEST_WORD);
  return { plain, words: Object.fromEntries(heaviest) };
}

function besideIn({ lines, plain, words }: Text, alone: Alone): Measures[] {
  const weights = plain.map((measures, at) => weigh(measures, alone.plain) + weigh(words[at]!, alone.words));
  return measuresBeside(lines, weights).map((beside, at) => new Map([...plain[at]!, ...beside]));
}

type Judged = MarkedLine & { code: string; isLeftOut: boolean };

function report(name: string, judged: Judged[]) {
  const share = (isAside: boolean) => {
    const own = judged.filter((line) => line.isAside === isAside);
    const wordsIn = (lines: Judged[]) => lines.reduce((sum, { text }) => sum + wordsOf(text).length, 0);
    return `${Math.round((100 * wordsIn(own.filter(({ isLeftOut }) => isLeftOut))) / (wordsIn(own) || 1))} %`;
  };
  console.log(`  ${name}: ${share(true)} of what teaches nothing, ${share(false)} of what teaches`);
}

const rounded = (weights: Record<string, number>) =>
  Object.fromEntries(
    Object.entries(weights)
      .map(([name, weight]) => [name, Number(weight.toFixed(1))] as const)
      .filter(([, weight]) => weight !== 0)
      .sort(([one], [other]) => one.localeCompare(other)),
  );

/** Fits the weights by which lines that teach nothing are left out, and prints how they judge texts that they haven't seen. */
export function fitLines() {
  const names = [...new Set(texts.map(({ name }) => name))];
  const folds = [...Map.groupBy(texts, ({ name }) => names.indexOf(name) % FOLDS).values()];
  const othersThan = (fold: Text[]) => folds.filter((other) => other !== fold).flat();
  // A line weighs more in a text that its weights were fitted to.
  const beside = new Map(
    folds.flatMap((fold) => {
      const alone = fitAlone(othersThan(fold));
      return fold.map((text) => [text, besideIn(text, alone)] as const);
    }),
  );
  const fitBeside = (known: Text[]) =>
    fitMany(
      casesOf(known, (text) => beside.get(text)!),
      RESTRAINT.beside,
    );

  const judged = folds.flatMap((fold) => {
    const weights = fitBeside(othersThan(fold));
    return fold
      .filter(({ isWhole }) => isWhole)
      .flatMap((text) =>
        text.lines.map((line, at): Judged => ({
          ...line,
          code: text.name.slice(0, 2),
          isLeftOut: chanceOf(weigh(beside.get(text)![at]!, weights)) > BAR,
        })),
      );
  });
  console.log(`\nOf ${judged.length} lines from ${names.length} texts are left out:`);
  report('all', judged);
  for (const [code, own] of Map.groupBy(judged, (line) => line.code)) report(code, own);
  for (const [kind, own] of Map.groupBy(judged, (line) => line.kind)) report(`${kind}s`, own);

  const alone = fitAlone(texts);
  const weights: Weights = {
    plain: rounded(alone.plain),
    words: rounded(alone.words),
    beside: rounded(fitBeside(texts)),
  };
  writeFileSync(join(FOLDER, 'weights.json'), `${JSON.stringify(weights, null, 2)}\n`);
}
