import type { FieldsOf } from '../itemKinds.ts';
import { sameFormula } from './formulas.ts';
import { formulasIn } from './formulasIn.ts';
import { NUMBER_WORDS } from './quantities.ts';
import type { Verdict } from './verdict.ts';

/** How formulas are said, in a few languages. */
const SPOKEN: [RegExp, string][] = [
  ...['zero', 'one', ...NUMBER_WORDS].map((word, figure): [RegExp, string] => [
    new RegExp(`\\b${word}\\b`, 'gi'),
    String(figure),
  ]),
  [/\bcosine (?:of )?/gi, 'cos '],
  [/\bsine (?:of )?/gi, 'sin '],
  [/\btangent (?:of )?/gi, 'tan '],
  [/\b(?:a |one )?half(?: of)?\b/gi, '1/2'],
  [/\b(?:a|one) third(?: of)?\b/gi, '1/3'],
  [/\b(?:a |one )?quarter(?: of)?\b/gi, '1/4'],
  [/\s*\bto the(?: power(?: of)?)?\b\s*/gi, '^'],
  [/\b(?:the|a|an|its|der|die|das|la|le|el)\b|[.!]$/gi, ''],
  [/\b(?:is equal to|equals|is|ist gleich|ist|est|es)\b/gi, '='],
  [/\b(?:times|multiplied by|mal|fois|multiplié par|por)\b/gi, '*'],
  [/\b(?:divided by|over|per|geteilt durch|durch|divisé par|sur|dividido (?:por|entre)|entre)\b/gi, '/'],
  [/\bplus\b|\bmás\b/gi, '+'],
  [/\b(?:minus|moins|menos)\b/gi, '-'],
  [/\s*\b(?:squared|zum Quadrat|hoch 2|au carré|al cuadrado)(?![\p{L}\d])/giu, '^2'],
  [/\s*\b(?:cubed|hoch 3|au cube|al cubo)(?![\p{L}\d])/giu, '^3'],
  [/\b(?:square root of|Wurzel aus|racine de|raíz de)\b/gi, 'sqrt '],
];
const inSigns = (text: string) => SPOKEN.reduce((result, [words, sign]) => result.replace(words, sign), text).trim();

/** "Mass divided by velocity" can be held against "p = mv", since each of its words begins like one of the letters. */
function namesLetters(spoken: string, formula: string) {
  const words = spoken.match(/\p{L}+/gu) ?? [];
  const isLetter = (word: string) => word.length > 3 && formula.toLowerCase().includes(word.charAt(0).toLowerCase());
  return words.length > 1 && words.every(isLetter) && /[*/^+-]/.test(spoken);
}

/** "Voltage over current" can be held against "Power is voltage times current, $P = UI$", whatever the letters are. */
function isToldOtherwise(spoken: string, modelAnswer: string) {
  const told = inSigns(modelAnswer.replace(/\$[^$]*\$/g, '').replace(/[\s,:;.]+$/, ''));
  const wordsIn = (text = '') => new Set(text.toLowerCase().match(/\p{L}+/gu));
  const words = wordsIn(spoken);
  const isComparable = words.size > 1 && words.symmetricDifference(wordsIn(told.split('=').at(-1))).size === 0;
  return isComparable && /[*/^+-]/.test(spoken) && sameFormula(told, spoken) === false;
}

const CONNECTING = /^[\s,;$.]*(?:(?:and|or|und|oder|y|o|et|ou)\b)?[\s,;$.]*$/i;
const bare = (formula: string) =>
  formula
    .normalize('NFKC')
    .replace(/[\s$*·^]/g, '')
    .replace(/[−–]/g, '-')
    .toLowerCase();

/** Several formulas make one answer where only "or" and the like stand between them. */
function answersIn(text: string): string[] {
  const spaced = text.replace(/\s*([=<>≤≥≈]+)\s*/g, ' $1 ');
  const formulas = formulasIn(spaced);
  const last = formulas.at(-1);
  if (!last) return [];
  const [first = last] = formulas;
  const between = formulas.reduce(
    (rest, formula) => rest.replace(formula, ''),
    spaced.slice(Math.max(0, spaced.indexOf(first))),
  );
  return formulas.length > 1 && CONNECTING.test(between) ? [formulas.join(' ; ')] : formulas;
}

/**
 * A sentence with its formula is said by either of them. So a formula alone decides, and nothing comes back where there is
 * none to compare.
 */
export function judgeFormula({ question, modelAnswer }: FieldsOf['writtenTests'], typed: string): Verdict | undefined {
  const wanted = answersIn(modelAnswer).at(-1);
  if (!wanted) return undefined;
  const asked = formulasIn(question).map(bare);
  const given = answersIn(typed);
  const isWholeFormula = bare(modelAnswer).length <= bare(wanted).length + 1;
  if (given.length === 0 && (isWholeFormula || /^\s*\S{1,3}\s*$/.test(typed))) given.push(typed);

  // "Simplify 6/8" isn't answered by "6/8".
  const repeats = (formula: string) => asked.includes(bare(formula)) && bare(formula) !== bare(wanted);
  const outcomes = given.map((formula) => !repeats(formula) && sameFormula(wanted, formula));
  const spoken = inSigns(typed);
  const isSpokenRight = spoken !== typed.trim() && sameFormula(wanted, spoken);
  if (outcomes.includes(true) || isSpokenRight) return 'right';
  if (isSpokenRight === false && (namesLetters(spoken, wanted) || isToldOtherwise(spoken, modelAnswer))) return 'wrong';
  return outcomes.includes(false) ? 'wrong' : undefined;
}
