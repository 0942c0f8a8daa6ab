// The algebra knows letters only, and people call one thing by many names. So each name becomes a letter, the same in the
// model formula and in the typed one.
import { lettersNamed } from './quantityLetters.ts';

/** "E_k", "m₁", "Δt", "ρ", "mass" or just "m". */
type Name = { letters: string; index: string; isChange: boolean };

const GREEK = new Map(
  `alpha α; beta β; gamma γ; delta δ; epsilon ε; varepsilon ε; eta η; theta θ; kappa κ; lambda λ; mu μ; nu ν; rho ρ; sigma σ;
  tau τ; phi φ; varphi φ; chi χ; psi ψ; omega ω; Delta Δ; Omega Ω; Phi Φ`
    .split(';')
    .map((pair) => pair.trim().split(' ') as [string, string]),
);
const GREEK_NAME = new RegExp(`\\\\?(?<!\\p{L})(${[...GREEK.keys()].join('|')})(?!\\p{L})`, 'gu');
const inGreek = (formula: string) => formula.replace(GREEK_NAME, (_, name: string) => GREEK.get(name)!);

const FUNCTION = String.raw`(?:sqrt|cbrt|frac|abs|exp|sin|cos|tan|ln|pi)(?![a-wyz])|log(?:_\{?\w+\}?)?(?![a-wyz])`;
const CONNECTIVE = String.raw`(?:and|or|und|oder|et|ou)\b`;
const WORD = String.raw`(?!${FUNCTION}|${CONNECTIVE})\p{sc=Latin}{2,}`;
const INDEX = String.raw`_\{[^{}]*\}|_\d+|_\p{L}{1,3}(?!\p{L})|[₀-₉]+|\d+`;
const PART = new RegExp(
  String.raw`(?<function>\\[a-z]+|(?<!\p{L})(?:${FUNCTION}|${CONNECTIVE}))|(?<change>Δ ?)?(?:(?<words>${WORD}(?:[ '’]${WORD})*)|(?<letter>\p{L}))(?<index>${INDEX})?`,
  'gu',
);

const keyOf = ({ letters, index, isChange }: Name) => (isChange ? 'Δ' : '') + letters + index;
const bareIndex = (index = '') =>
  index
    .normalize('NFKC')
    .replace(/[_{}\s]/g, '')
    .toLowerCase();
const SHORTEST_WORD = 4;

/** A formula as its names and what stands between them. */
function partsOf(formula: string, others: ReadonlySet<string> = new Set()): (string | Name)[] {
  const parts: (string | Name)[] = [];
  const isNumbered = (letter: string, digits: string) =>
    others.has(letter + digits) || new RegExp(`${letter}(?:_\\{?1|₁|1)(?!\\d)`).test(formula);

  function add(letters: string, index: string, isChange: boolean, isResult: boolean) {
    const bare = bareIndex(index);
    // "r2" has lost the sign of its power, and "x1 =" names a solution.
    const isPower = /^\d/.test(index) && !isResult && !isNumbered(letters, bare);
    parts.push({ letters, index: isPower || isResult ? '' : bare, isChange });
    if (isPower) parts.push(`^${index}`);
  }

  let end = 0;
  for (const match of formula.matchAll(PART)) {
    const { function: known, change, words = '', letter, index = '' } = match.groups!;
    parts.push(formula.slice(end, match.index));
    end = match.index + match[0].length;
    const isAlone = /(?:^|[;,]|\b(?:and|or|und|oder|et|ou|y|o)\b)\s*$/.test(formula.slice(0, match.index));
    const isResult = isAlone && /^\s*=\s*[-−]?[\d(]/.test(formula.slice(end));
    const isChange = change !== undefined;
    if (known) parts.push(known);
    else if (letter) add(letter, index, isChange, isResult);
    else if (others.has(words + bareIndex(index))) add(words, index, isChange, isResult);
    else if (/[ '’]/.test(words) || words.length >= SHORTEST_WORD || lettersNamed(words).length > 0)
      add(words, index, isChange, isResult);
    // "mgh" is a product, and "Ek" was typed for "E_k".
    else if (words.length === 2 && others.has(words)) add(words, '', isChange, isResult);
    else [...words].forEach((each, at) => add(each, at === words.length - 1 ? index : '', isChange && at === 0, false));
  }
  return [...parts, formula.slice(end)];
}

const namesIn = (parts: (string | Name)[]) =>
  new Map(parts.flatMap((part) => (typeof part === 'string' ? [] : [[keyOf(part), part] as const])));

const isWord = ({ letters }: Name) => letters.length > 1;
const lettersOf = (name: Name) => (isWord(name) ? lettersNamed(name.letters) : [name.letters]);

/** Letters that stand for the same thing in other countries, or are typed for one that the keyboard lacks. */
const TWINS = ['sdr', 'UV', 'tn', 'ρpdD', 'μum', 'σs', 'λl', 'νfv', 'ωw', 'θα', 'ηn'];
const isTwin = (a: string, b: string) => TWINS.some((letters) => letters.includes(a) && letters.includes(b));
const isCoordinate = ({ letters }: Name) => /^[xy]$/.test(letters);

/** Whether the typed name may stand for that of the model: 0 is the best, and nothing means no. */
function distance(typed: Name, model: Name): number | undefined {
  // What changes from nothing has changed by itself, unless it is a place.
  const change = typed.isChange === model.isChange ? 0 : isCoordinate(typed) || isCoordinate(model) ? NaN : 1;
  const letters = lettersOf(typed);
  const others = lettersOf(model);
  const changes = letters.filter((letter) => letter.startsWith('Δ')).map((letter) => letter.slice(1));
  if (model.isChange && changes.some((letter) => others.includes(letter))) return 0;

  const place = letters.findIndex((letter) => others.includes(letter));
  const isBegun = letters.length === 0 && model.letters.toLowerCase() === typed.letters[0]!.toLowerCase();
  const areLetters = !isWord(typed) && !isWord(model);
  // On a phone, "V = IR" is easily typed "v = ir".
  const isOtherCase = !isWord(typed) && others.some((letter) => letter.toLowerCase() === typed.letters.toLowerCase());
  const areTwins = areLetters && isTwin(typed.letters, model.letters);
  const steps = place >= 0 ? place : isBegun ? 0 : isOtherCase ? 1 : areTwins ? 3 : NaN;
  const total = steps + 10 * change;
  return Number.isNaN(total) ? undefined : total;
}

/** In a formula of lengths, or one in x and y, anything may have any letter: "y = mx + b" or "y = ax + c". */
const hasFreeLetters = (names: Name[]) =>
  ['x', 'y'].every((letter) => names.some((name) => name.letters === letter)) ||
  names.every(({ letters }) => 'abcdghlrwAPSUV'.includes(letters));

/** What is worked out from others of the model's names: "diameter" for two radii, or the base of a cylinder. */
function derived(typed: Name, models: Map<string, Name>, isRound: boolean) {
  const letters = lettersOf(typed);
  if (letters[0] === 'd' && models.has('r') && (isRound || isWord(typed))) return '(2r)';
  if (letters.includes('A') && isRound && isWord(typed) && models.has('r') && models.has('h')) return '(\\pi r^2)';
  return letters.includes('W') && letters.includes('G') && models.has('m') && models.has('g') ? '(m g)' : undefined;
}

const MOST_FREE = 4;

/** Each way to give some things to others, one to one. */
function pairings(things: string[], places: string[]): Map<string, string>[] {
  const [first, ...rest] = things;
  if (first === undefined || places.length === 0) return [new Map<string, string>()];
  return places.flatMap((place) =>
    pairings(
      rest,
      places.filter((other) => other !== place),
    ).map((pairs) => new Map([...pairs, [first, place]])),
  );
}

/** `isGuess` tells that a typed word may stand for any of the model's letters. */
type Naming = { model: string; typed: string[]; isGuess: boolean };

/** The typed formula in the letters of the model's. Where it isn't clear which is which, all ways come back. */
export function withSameLetters(model: string, typed: string): Naming {
  const wanted = partsOf(inGreek(model));
  const models = namesIn(wanted);
  const given = partsOf(inGreek(typed), new Set(models.keys()));
  const names = namesIn(given);

  const plain = new Set([...models.values(), ...names.values()].map(({ letters }) => letters));
  const free = [...'kqwzjyxuhgfdsbcnmrtvalpoKQWZJYXUHGFDSBCNMRTVALPO'].filter((letter) => !plain.has(letter));
  const letterFor = (key: string) => (/^[a-z]$/i.test(key) ? key : ` ${free.shift() ?? '?'} `);
  const letters = new Map([...models.keys()].map((key) => [key, letterFor(key)]));

  const meanings = new Map<string, string>(
    [...names.keys()].flatMap((key) => (letters.get(key) ? [[key, letters.get(key)!]] : [])),
  );
  const isTaken = (key: string) => [...meanings.values()].includes(letters.get(key)!);
  const isRound = /\\pi/.test(model);
  for (const [key, name] of names) {
    if (meanings.has(key)) continue;
    const [nearest] = [...models]
      .flatMap(([other, each]) => {
        const steps = isTaken(other) ? undefined : distance(name, each);
        return steps === undefined ? [] : [{ other, steps }];
      })
      .sort((a, b) => a.steps - b.steps);
    const meaning =
      derived(name, isTaken('r') ? new Map<string, Name>() : models, isRound) ??
      (nearest && letters.get(nearest.other)!);
    if (meaning) meanings.set(key, meaning);
  }

  const isFree = hasFreeLetters([...models.values()]);
  const open = [...names].filter(([key, name]) => !meanings.has(key) && (isFree || lettersOf(name).length === 0));
  const left = [...models.keys()].filter((key) => !isTaken(key));
  const isUnclear = open.length > MOST_FREE || (open.length > 0 && left.length > MOST_FREE);
  const ways = isUnclear
    ? []
    : pairings(
        open.map(([key]) => key),
        left,
      );
  // "Leg squared plus leg squared" tells of two legs.
  const isRepeated = (name: Name) =>
    isWord(name) && given.filter((part) => typeof part !== 'string' && keyOf(part) === keyOf(name)).length > 1;
  const write = (parts: (string | Name)[], letterOf: (key: string) => string) =>
    parts.map((part) => (typeof part === 'string' ? part : letterOf(keyOf(part)))).join('');
  const others = new Map([...names.keys()].filter((key) => !models.has(key)).map((key) => [key, letterFor(key)]));
  return {
    model: write(wanted, (key) => letters.get(key)!),
    typed: ways.map((way) =>
      write(given, (key) => meanings.get(key) ?? letters.get(way.get(key) ?? '') ?? others.get(key)!),
    ),
    isGuess: [...names.values()].some((name) => lettersOf(name).length === 0 || isRepeated(name)),
  };
}
