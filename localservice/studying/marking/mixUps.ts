// What is easily mixed up: things of one kind, two things that differ, and figures.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { withAllFigures } from '../../language/numberWords.ts';
import { areSisters } from '../../language/wordnet.ts';
import { baseForm, fold } from '../../language/words.ts';
import type { Texts } from './agreement.ts';
import { isKin, type Compare } from './kinship.ts';
import type { Term } from './statements.ts';
import { unitOf } from './units.ts';

/** "Reacts with nitrogen" for "reacts with oxygen": another thing of the same kind, in the very same place. */
function namesAnother({ model, given }: Texts, compare: Compare): boolean {
  const isNoun = ({ part, isSmall }: Term) => part === 'noun' && !isSmall;
  const says = (terms: Term[], noun: Term) => terms.some((term) => isKin(compare(noun, term)));
  /** The word before it, and how it is tied to that. */
  function placeOf(noun: Term, terms: Term[]) {
    const before = terms.slice(0, terms.indexOf(noun)).filter(({ clause }) => clause === noun.clause);
    const at = before.findLastIndex(({ isSmall }) => !isSmall);
    return { word: before[at], tie: before.slice(at + 1).find(({ part }) => part === 'preposition')?.text };
  }

  return given.filter(isNoun).some(
    (typed) =>
      !says(model, typed) &&
      model.filter(isNoun).some((noun) => {
        if (says(given, noun) || !areSisters(typed.root, noun.root)) return false;
        const [place, other] = [placeOf(typed, given), placeOf(noun, model)];
        return !!place.word && !!other.word && place.tie === other.tie && isKin(compare(place.word, other.word));
      }),
  );
}

/** What is said of each thing that a clause begins with. */
function statementsIn(terms: Term[]) {
  const clauses = Map.groupBy(
    terms.filter(({ isSmall, isEcho }) => !isSmall && !isEcho),
    ({ clause }) => clause,
  );
  return [...clauses.values()].flatMap(([subject, ...told]) => (subject && told.length > 0 ? [{ subject, told }] : []));
}

const DIFFERENCE = /^(?:differ|unterschied|diferenc)/;

/** Asked for the difference of two things, it gives to each what the model says of the other. */
function swapsSubjects({ asked, model, given }: Texts, compare: Compare): boolean {
  if (!asked.some(({ root }) => DIFFERENCE.test(root))) return false;
  const isSame = (a: Term, b: Term) => compare(a, b) === 'same';
  const statements = statementsIn(model).filter(({ subject }) => asked.some((term) => isKin(compare(subject, term))));
  const verdicts = statementsIn(given).flatMap(({ subject, told }) => {
    const own = statements.filter((statement) => isSame(subject, statement.subject));
    const others = statements.filter((statement) => !isSame(subject, statement.subject));
    if (own.length === 0 || others.length === 0) return [];
    const countIn = (some: typeof statements, besides: typeof statements) => {
      const holds = (word: Term) => (statement: { told: Term[] }) =>
        statement.told.some((other) => isSame(word, other) && word.stance === other.stance);
      return told.filter((word) => some.some(holds(word)) && !besides.some(holds(word))).length;
    };
    return (countIn(others, own) - countIn(own, others)) / told.length;
  });
  return verdicts.some((share) => share >= 0.5) && verdicts.every((share) => share >= 0);
}

/** Which things are of one kind is known in English only. */
export const mixesUp = (texts: Texts, compare: Compare, language: Language) =>
  swapsSubjects(texts, compare) || (language === ENGLISH && namesAnother(texts, compare));

const DIRECTION = /^(left|right|up|down|forward|backward|north|south|east|west)(?:wards?|s)?$/;

/** "5 N up" for "5 N to the left" */
export function pointsElsewhere({ model, given }: Texts): boolean {
  const [wanted, others] = [model, given].map(
    (terms) => new Set(terms.flatMap(({ text }) => DIRECTION.exec(text)?.[1] ?? [])),
  ) as [Set<string>, Set<string>];
  return wanted.size > 0 && others.size > 0 && wanted.isDisjointFrom(others);
}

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
