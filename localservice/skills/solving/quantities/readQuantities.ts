// Reads a question about the quantities of a figure or a process, if every word and every number of it is understood.
import { Rational } from '../algebra/rational.ts';
import { ambiguous } from '../declined.ts';
import type { ProblemOf } from '../problem.ts';
import { mereNamesIn, type MereNames } from './mereNames.ts';
import { hasOtherEffects } from './otherEffects.ts';
import { TOPICS, wayTo, type Topic } from './relations.ts';
import { factorBetween, unitNamed, type Unit } from './units.ts';
import { LANGUAGES, type Meaning } from './vocabulary.ts';
import { fold, FROM_REST, NUMBER, numberFrom, unitAt, withoutTex } from './written.ts';

/** A quantity that the question names, gives a number for, or both. */
export type Mention = { name?: string; letter?: string; number?: Rational; unit?: Unit; isAsked?: boolean };
/** In which units each quantity is measured. */
const KINDS = Map.groupBy(
  TOPICS.flatMap(({ systems: [system = {}] }) => Object.entries(system)),
  ([name]) => name,
);
const isMeasuredIn = (name: string, { kind }: Unit) =>
  KINDS.get(name)?.some(([, unit]) => unitNamed(unit)?.kind === kind) ?? false;

type Asked = { mentions: Mention[]; wantedUnit?: Unit };
export type Scanned = Asked & {
  figure?: string;
  needed?: string;
  /** Where a comma begins the decimals, "1.500" may still be typed as on a calculator. */
  hasUnclearNumber: boolean;
  /** Of a figure that was measured already, it tells a part: "and it has a hole". */
  hasPart: boolean;
};

const LONGEST_PHRASE = 5;
/** What "3 by 4" means, where nothing is called by its name. */
const IN_ORDER: Record<string, string[]> = {
  square: ['side'],
  cube: ['side'],
  rectangle: ['side'],
  cuboid: ['side'],
  ladder: ['length'],
};
/** A ball can be measured, and it can fly. */
const THINGS_TOO = new Set(['sphere', 'cuboid', 'ladder']);
const SIDES = ['length', 'width', 'height'];

/** "How many litres" asks for what is measured in them. */
const HOW_MANY = /^(?:how (?:many|much)|wie ?viele?|combien (?:de |d')|cu[aá]nt[oa]s?) ?(?=\p{L})/iu;
/** "CO2" */
const FORMULA = /^(?=[A-Za-z]*\d)(?:[A-Z][a-z]?\d*)+(?![\p{L}\d])/u;
const WORD = /^(?:\p{L}'(?=\p{L}{2})|\p{L}[\p{L}'-]*|[=:?.,;!()])/u;

/** "5 hours a day" tells more than 5 hours, and half a circle is another figure. */
const isName = (word: string) =>
  /^\p{L}/u.test(word) && !/^(?:half|halb|semi|demi|hemi)/.test(word) && (word.length < 3 || !unitNamed(word));

class Scanner {
  private rest: string;
  private readonly language: (typeof LANGUAGES)[number];
  private readonly mentions: Mention[] = [];
  private figure?: string;
  private needed?: string;
  private isOther = false;
  private hasUnclearNumber = false;
  /** The quantity whose number may still come. A figure has come `between`, until "is" links them again. */
  private pending?: { mention: Mention; isSeveral?: boolean; isBetween?: boolean; isNamed?: boolean };
  private isAsking = false;
  private wantedUnit?: Unit;
  private justBefore?: Mention;
  private gravity?: Rational;
  private hasPart = false;
  private readonly named = new Set<string>();
  private readonly kindOf: MereNames['kindOf'];

  constructor(text: string, language: (typeof LANGUAGES)[number], kindOf: MereNames['kindOf'] = () => undefined) {
    this.rest = text;
    this.language = language;
    this.kindOf = kindOf;
  }

  scan(): Scanned | undefined {
    while (this.rest) {
      if (!this.number() && !this.symbol() && !this.unitOfAnswer() && !this.unitOfQuestion() && !this.phrase())
        return undefined;
      this.rest = this.rest.trimStart();
    }
    this.settle();
    this.askForOther();
    // "To a third"
    if (this.isOther) return undefined;
    const hasGravity = this.mentions.some(({ name, letter }) => name === 'gravity' || letter === 'g');
    if (this.gravity && !hasGravity)
      this.mentions.push({ name: 'gravity', number: this.gravity, unit: unitNamed('m/s²') });
    if (this.mentions.some(({ name }) => name === 'hypotenuse' || name === 'leg')) this.figure ??= 'right triangle';
    if (this.mentions.some(({ name }) => name === 'circumference')) this.figure ??= 'circle';
    const { figure, needed, mentions, wantedUnit, hasUnclearNumber, hasPart } = this;
    return { figure, needed, mentions, wantedUnit, hasUnclearNumber, hasPart };
  }

  /** "How big is the third?" */
  private askForOther() {
    const last = this.mentions.at(-1);
    if (!this.isOther || !this.isAsking || !last?.number) return;
    this.mentions.push({ name: last.name, isAsked: true });
    this.isOther = false;
  }

  /** What is named without a number is what is asked for. */
  private settle() {
    if (this.pending && !this.pending.isNamed) this.mentions.push({ ...this.pending.mention, isAsked: true });
    this.pending = undefined;
  }

  private number() {
    // "2h30"
    this.rest = this.rest.replace(/^(\d+) ?h ?(?=[0-5]\d(?!\d))/i, '$1 h ');
    const found = NUMBER.exec(this.rest);
    const number = found && numberFrom(found, this.language.hasDecimalComma);
    if (!number) return false;
    this.hasUnclearNumber ||= this.language.hasDecimalComma && /^[1-9]\d{0,2}\.\d{3}$/.test(found[0]);
    this.rest = this.rest.slice(found[0].length);
    const measured = unitAt(this.rest);
    this.rest = this.rest.slice(measured?.length ?? 0);

    const mention: Mention = { number, unit: measured?.unit };
    // "2 h 30" and "2 h 30 min"
    const minutes =
      measured?.unit.name === 'h' && /^ ?([0-5]?\d)(?: ?min(?:utes?)?)?(?= ?(?:[?.,;]|$))/.exec(this.rest);
    if (minutes) {
      mention.number = number.plus(new Rational(BigInt(minutes[1] ?? 0), 60n));
      this.rest = this.rest.slice(minutes[0].length);
    }
    // "One leg is 6 cm, the other 8 cm"
    if (this.isOther && !this.pending) mention.name = this.mentions.at(-1)?.name;
    this.isOther &&= this.pending !== undefined;
    const { pending } = this;
    const { name } = pending?.mention ?? {};
    const isItsUnit = !name || !mention.unit || isMeasuredIn(name, mention.unit);
    if (pending && !pending.mention.isAsked && !pending.isBetween && isItsUnit) {
      Object.assign(mention, pending.mention);
      if (pending.isSeveral) pending.isNamed = true;
      else this.pending = undefined;
    } else this.settle();
    // "3 by 4 cm"
    for (let at = this.mentions.length - 1; mention.unit && this.mentions[at]?.number; at--)
      this.mentions[at]!.unit ??= mention.unit;
    this.mentions.push(mention);
    this.justBefore = mention;
    return true;
  }

  /** "F = 20 N", "a = ?" or "find I" */
  private symbol() {
    const found =
      /^([A-Za-z]) ?= ?(\?)?/.exec(this.rest) ?? (this.isAsking && /^([A-Za-z])(?=[?.,;]|$)/.exec(this.rest));
    if (!found) return false;
    this.rest = this.rest.slice(found[0].length);
    if (this.pending?.mention.isAsked) this.settle();
    // In "the radius r = 5" it only says the name again.
    if (!this.pending) this.pending = { mention: { letter: found[1] } };
    if (found[2]) this.settle();
    return true;
  }

  /** "What is its speed in m/s?" */
  private unitOfAnswer() {
    const [preposition] = /^(?:in|en) (?!\d)/i.exec(this.rest) ?? [];
    const wanted = preposition && unitAt(this.rest.slice(preposition.length));
    if (!wanted) return false;
    const rest = this.rest.slice(preposition.length + wanted.length);
    // "How much energy in kJ does it need?"
    const { name, isAsked } = this.pending?.mention ?? {};
    const isItsUnit = isAsked && name !== undefined && isMeasuredIn(name, wanted.unit);
    if (!isItsUnit && !/^(?: an)? ?(?:[?.,;]|$)/.test(rest)) return false;
    this.rest = rest.replace(/^ an(?!\p{L})/u, '');
    this.wantedUnit = wanted.unit;
    return true;
  }

  private unitOfQuestion() {
    const [opening] = HOW_MANY.exec(this.rest) ?? [];
    const asked = opening && unitAt(` ${this.rest.slice(opening.length)}`);
    if (!asked) return false;
    this.rest = this.rest.slice(opening.length + asked.length - 1);
    this.settle();
    this.wantedUnit = asked.unit;
    this.justBefore = { unit: asked.unit, isAsked: true };
    this.mentions.push(this.justBefore);
    return true;
  }

  private phrase() {
    const words: string[] = [];
    let length = 0;
    const meanings: { meaning: Meaning; length: number }[] = [];
    while (words.length < LONGEST_PHRASE) {
      const space = words.length > 0 && this.rest[length] === ' ' ? 1 : 0;
      const word = WORD.exec(this.rest.slice(length + space))?.[0];
      if (!word) break;
      words.push(fold(word));
      length += space + word.length;
      const meaning = this.language.meanings.get(words.join(' '));
      if (meaning) meanings.push({ meaning, length });
    }
    const [first = ''] = words;
    const written = WORD.exec(this.rest)?.[0].toLowerCase() ?? '';
    const [formula] = FORMULA.exec(this.rest) ?? [];
    const longest = meanings.at(-1);
    // "2 cm länger" isn't "ein 2 cm langer Stab", and "2 cm breiter" at the end isn't "ein 2 cm breiter Rand".
    const isComparative =
      (written !== first && this.language.changing.has(written)) ||
      (longest?.meaning.role === 'adjective' &&
        /er$/.test(written) &&
        !/^ \p{L}/u.test(this.rest.slice(longest.length)));
    if (isComparative) return false;
    if (longest) {
      this.rest = this.rest.slice(longest.length);
      this.take(longest.meaning);
    } else if (/^[?.,;!()]$/.test(first)) {
      this.rest = this.rest.slice(1);
      if (first !== ',' || !this.pending?.isSeveral) this.settle();
      if (!/^[,()]$/.test(first)) {
        this.askForOther();
        this.isAsking = false;
      }
    } else if (isName(written) && this.kindOf(written) === 'plain') {
      this.rest = this.rest.slice(written.length);
    } else if (formula || (isName(written) && !unitNamed(written) && this.kindOf(written) === 'name')) {
      this.rest = this.rest.slice((formula ?? written).length);
      this.hasPart ||= !this.named.has(written) && this.mentions.some(({ number }) => number);
      this.named.add(written);
      if (this.pending) this.pending.isBetween = true;
    } else return false;
    if (longest?.meaning.role !== 'filler') this.justBefore = undefined;
    return true;
  }

  private take(meaning: Meaning) {
    switch (meaning.role) {
      case 'figure':
        // Two figures are more than can be told apart here.
        this.figure = !this.isOther && (this.figure ?? meaning.name) === meaning.name ? meaning.name : 'unclear';
        if (this.pending) this.pending.isBetween = true;
        return;
      case 'quantity': {
        const { justBefore } = this;
        this.isOther = false;
        if (justBefore?.unit && !justBefore.name && !justBefore.letter && isMeasuredIn(meaning.name, justBefore.unit)) {
          justBefore.name = meaning.name;
          return;
        }
        // "How long is the diagonal?" asks for the diagonal.
        const asked = this.pending?.mention.isAsked ? (this.pending.mention.name ?? '') : '';
        // And "How far does the wheel go in one turn?" asks for its circumference.
        const isNamedNow = SIDES.includes(asked) || (asked === 'distance' && meaning.name === 'circumference');
        const isAsked = this.isAsking || isNamedNow;
        if (isNamedNow) this.pending = undefined;
        this.settle();
        this.pending = { mention: { name: meaning.name, isAsked }, isSeveral: meaning.isSeveral };
        this.isAsking = false;
        return;
      }
      case 'adjective':
        // "3 Stunden lang"
        if (this.justBefore?.unit && !isMeasuredIn(meaning.name, this.justBefore.unit)) return;
        if (this.justBefore) this.justBefore.name ??= meaning.name;
        else this.figure = 'unclear';
        return;
      case 'question':
        this.settle();
        this.pending = { mention: { name: meaning.name, isAsked: true } };
        return;
      case 'ask':
        this.settle();
        this.isAsking = true;
        return;
      case 'is':
        if (this.pending) this.pending.isBetween = false;
        return;
      case 'clause':
        this.settle();
        return;
      case 'by':
        // "3 times the width" is no number that stands here.
        if (this.justBefore && !this.justBefore.unit && !/^ ?\d/.test(this.rest)) this.figure = 'unclear';
        return;
      case 'other':
        this.isOther = true;
        return;
      case 'gravity':
        this.gravity = Rational.fromDecimal(meaning.size);
        return;
      case 'article':
        // "The perimeter of a 5 by 3 rectangle"
        if (this.pending) this.pending.isBetween = true;
        return;
      case 'thing':
        this.needed ??= meaning.needs;
        if (this.pending) this.pending.isBetween = true;
    }
  }
}

/** What a text says in each language in which all of its words are known. */
export const scan = (text: string) => LANGUAGES.flatMap((language) => new Scanner(text, language).scan() ?? []);

type Given = { letter: string; name: string; number: Rational; unit?: Unit };

const unitIn = (system: Record<string, string> | undefined, name: string) => unitNamed(system?.[name] ?? '');

/** The quantity of the topic that a mention means. */
function nameFor({ name, letter, number, unit }: Mention, { kind, letters, systems, name: topic }: Topic) {
  if (name && letters[name]) return name;
  if (name) {
    if (kind === 'process') return name === 'length' && number === undefined ? 'time' : undefined;
    // All sides of a square are equal, so its length is any of them. What is flat has no other surface than its area.
    if (SIDES.includes(name) && letters.side?.length === 1) return 'side';
    return name === 'surface' ? 'area' : undefined;
  }
  if (letter) {
    const named = Object.keys(letters).find((each) => letters[each]?.includes(letter));
    if (named && (!unit || unitIn(systems[0], named)?.kind === unit.kind)) return named;
  }
  const fitting = Object.keys(letters).filter((each) => unit && unitIn(systems[0], each)?.kind === unit.kind);
  const [first] = fitting;
  if (first && fitting.every((each) => letters[each]?.join() === letters[first]?.join())) return first;
  return letter === undefined && (!unit || unit.kind === 'length') ? IN_ORDER[topic]?.[0] : undefined;
}

/** Which of the topic's letters each mention means. Nothing, if one means none, or if not just one thing is asked for. */
function lettersFor({ mentions }: Asked, topic: Topic) {
  const given: Given[] = [];
  const asked = new Map<string, string>();
  const isFree = (letter: string) => !given.some((each) => each.letter === letter);
  const find = (mention: Mention) => {
    const name = nameFor(mention, topic) ?? '';
    const letters = topic.letters[name] ?? [];
    const letter = letters.find((each) => each === mention.letter && isFree(each)) ?? letters.find(isFree);
    return letter && { name, letter };
  };
  for (const mention of mentions) {
    if (!mention.number) continue;
    const found = find(mention);
    if (!found || mention.number.isZero) return undefined;
    given.push({ ...found, number: mention.number, unit: mention.unit });
  }
  for (const mention of mentions) {
    if (mention.number) continue;
    const found = find(mention);
    if (!found) return undefined;
    asked.set(found.letter, found.name);
  }
  const [only, another] = [...asked].map(([letter, name]) => ({ letter, name }));
  return only && !another ? { given, asked: only } : undefined;
}

export function problemFor(scanned: Asked, topic: Topic): ProblemOf<'quantity'> | undefined {
  const found = lettersFor(scanned, topic);
  if (!found) return undefined;
  const { given, asked } = found;
  const way = wayTo(
    asked.letter,
    given.map(({ letter }) => letter),
    topic.relations,
  );
  const withUnit = given.filter(({ unit }) => unit);
  const hasAllUnits = withUnit.length === given.length;
  if (!way || (!hasAllUnits && (withUnit.length > 0 || topic.kind === 'process'))) return undefined;

  if (given.some(({ name, unit }) => unit && unit.kind !== unitIn(topic.systems[0], name)?.kind)) return undefined;
  const { wantedUnit } = scanned;
  const fits = (system: Record<string, string>) =>
    given.filter(({ name, unit }) => unit === unitIn(system, name)).length;
  const [system] = topic.systems.toSorted((a, b) => fits(b) - fits(a));
  const unit = hasAllUnits ? unitIn(system, asked.name) : undefined;
  if (wantedUnit && wantedUnit.kind !== unit?.kind) return undefined;

  return {
    task: 'quantity',
    topic,
    way,
    given: given.map(({ unit, ...each }) => ({ ...each, unit, usedUnit: unit && unitIn(system, each.name) })),
    asked: { ...asked, unit, wantedUnit: wantedUnit === unit ? undefined : wantedUnit },
  };
}

/** What is long, wide and high has the shape of a box, whatever it is. */
function figureWith({ mentions }: Scanned) {
  const [hasLength, hasWidth, hasHeight] = SIDES.map((side) =>
    mentions.some(({ name, number }) => number && name === side),
  );
  // "How many litres are in 50 cm by 30 cm by 40 cm?"
  const sizes = mentions.filter(({ number }) => number);
  const isBox = sizes.length === 3 && sizes.every(({ name, unit }) => !name && unit?.kind === 'length');
  if (isBox && mentions.some(({ name, unit, number }) => !number && (name === 'volume' || unit?.kind === 'volume')))
    return 'cuboid';
  if (hasLength && hasWidth) return hasHeight ? 'cuboid' : 'rectangle';
  // A pizza with a diameter has the area of a circle.
  const isRound = mentions.some(({ name, number }) => number && (name === 'radius' || name === 'diameter'));
  return isRound && mentions.some(({ name, number }) => !number && name === 'area') ? 'circle' : undefined;
}

function problemsIn(scanned: Scanned) {
  if (scanned.mentions.length < 2) return [];
  const { needed } = scanned;
  // A rectangular pool that is deep is a box.
  const isFlat = scanned.figure === undefined || scanned.figure === 'rectangle';
  const figure = (isFlat ? figureWith(scanned) : undefined) ?? scanned.figure;
  const isThing = !figure || THINGS_TOO.has(figure);
  const topics = TOPICS.filter(
    ({ kind, name, letters }) =>
      (kind === 'process' ? isThing : name === figure && !scanned.hasPart) && (!needed || letters[needed]),
  );
  const found = topics.flatMap((topic) => problemFor(scanned, topic) ?? []);
  if (found.length > 0 && scanned.hasUnclearNumber)
    throw ambiguous('Write large numbers without a point, as in `1500`.');
  return found;
}

/** Where measures of different kinds and what is asked for belong to one formula, nearly any other word only tells a story. */
const isPlain = ({ mentions }: Scanned) => {
  const kinds = mentions.flatMap(({ number, unit }) => (number ? (unit?.kind ?? '') : []));
  return kinds.length > 1 && new Set(kinds).size === kinds.length && !kinds.includes('');
};

function freelyIn(text: string, scanned: (kindOf: MereNames['kindOf'], at: number) => Scanned[] | Scanned) {
  const { language, kindOf } = mereNamesIn(text);
  if (language < 0) return [];
  return [scanned((word) => (kindOf(word) === 'told' ? 'name' : kindOf(word)), language)]
    .flat()
    .filter(isPlain)
    .flatMap(problemsIn)
    .filter(({ topic }) => topic.kind === 'process');
}

/** With plain numbers, a comma is none of their decimal signs in any language. */
export function quantityProblemFor(
  question: string,
  { hasPlainNumbers = false } = {},
): ProblemOf<'quantity'> | undefined {
  if (!/\d/.test(question)) return undefined;
  const text = withoutTex(question);
  const scanned = (kindOf: MereNames['kindOf'], at: number) => {
    const known = LANGUAGES[at]!;
    const language = hasPlainNumbers ? { ...known, hasDecimalComma: false } : known;
    return new Scanner(text, language, kindOf).scan() ?? [];
  };
  /** Only in its own language, an unknown word can be told to be a name. */
  const texts = LANGUAGES.flatMap((_, at) =>
    scanned((word) => (mereNamesIn(text).language === at ? mereNamesIn(text).kindOf(word) : undefined), at),
  );
  const strictly = texts.flatMap(problemsIn);
  const problems = (strictly.length > 0 ? strictly : freelyIn(text, scanned)).filter(
    ({ topic }) =>
      topic.kind === 'figure' ||
      // Whoever gets faster isn't as fast all the way.
      (!hasOtherEffects(text, topic) && (!FROM_REST.test(question) || topic.letters.acceleration)),
  );
  const [first, ...others] = problems;
  const says = (problem: ProblemOf<'quantity'>) =>
    JSON.stringify([problem.way.map(({ text }) => text), problem.given.map(({ number }) => number.tex())]);
  if (first && others.some((other) => says(other) !== says(first)))
    throw ambiguous('Say which quantity each number stands for.');
  return first;
}

export const inUsedUnit = ({ number, unit, usedUnit }: ProblemOf<'quantity'>['given'][number]) =>
  unit && usedUnit ? number.times(factorBetween(unit, usedUnit)) : number;
