// What speaks for an edit being the one that a message means, and what against it.
import type { Problem } from '../../problem.ts';
import { CHANGING } from '../../quantities/changingWords.ts';
import { unitNamed } from '../../quantities/units.ts';
import { fold } from '../../quantities/written.ts';
import { isSame, mayBe, type Amount } from './amounts.ts';
import type { Change, Edit, Span } from './edit.ts';
import { areRivals, namesOf, rolesOf, saySame, saysSomething, wishesFor, wishesOf } from './sayings.ts';
import type { Text } from './text.ts';
import type { Word } from './words.ts';

export type Measures = ReadonlyMap<string, number>;
export type Context = {
  question: Text;
  message: Text;
  problem: Problem;
  /** Whether weights are known for a word. */
  isCommon: (stem: string) => boolean;
  isSmall: (word: Word) => boolean;
  /** Whether the message asks for something that the question doesn't. */
  isAsking: boolean;
  isCounting: boolean;
};

/** Two together say more than one alone, and words tell much, but both are held back. */
const [SHARE_OF_PAIRS, SHARE_OF_WORDS] = [0.2, 0.5];

/** `add` is for what is counted, also in pairs, and `hear` for words and the like. */
type Taking = { add: (name: string, value?: number | boolean) => void; hear: (name: string) => void };

function taken(take: (taking: Taking) => void): Measures {
  const counted = new Map<string, number>();
  const heard = new Map<string, number>();
  take({
    add: (name, value = 1) => Number(value) !== 0 && counted.set(name, (counted.get(name) ?? 0) + Number(value)),
    hear: (name) => heard.set(name, (heard.get(name) ?? 0) + SHARE_OF_WORDS),
  });
  const all = [...counted];
  const pairs = all.flatMap(([name, value], at) =>
    all.slice(at + 1).map(([other, more]) => [`${name} × ${other}`, value * more * SHARE_OF_PAIRS] as const),
  );
  return new Map([...all, ...pairs, ...heard]);
}

const isUnit = ({ text }: Word) => unitNamed(text) !== undefined;
const isTelling = ({ text }: Word) => /^\p{L}{3}/u.test(text);
const isChanging = ({ text }: Word) => CHANGING.some((words) => words.has(fold(text)));
const speaksOf = ({ words }: Text, stem: string) => words.some((word) => saySame(word.stem, stem));
const isAsked = ({ text }: Text, { start }: Span) => start > text.search(/[^.?!]*\?\s*$/);

/** How many words lie between the two. A new clause is a long way off. */
function gapBetween(text: string, one: Span, other: Span) {
  const between = text.slice(Math.min(one.end, other.end), Math.max(one.start, other.start));
  return (between.match(/\S+/g) ?? []).length + (/[.?!;,]\s/.test(between) ? 3 : 0);
}

const before = ({ words }: Text, { start }: Span) =>
  words.findLast((word) => word.end <= start && start - word.end < 3);
const after = ({ words }: Text, { end }: Span) => words.find((word) => word.start >= end && word.start - end < 3);

/** What the number is, as in "a radius of 5 cm". */
const quantityOf = (problem: Problem, { number, unit }: Amount) =>
  problem.task === 'quantity'
    ? problem.given.find((each) => each.number.equals(number) && each.unit?.kind === unit?.kind)?.name
    : undefined;

/** How many words of the message are about this amount of the question, and how many about another. */
function pointersTo(place: Amount, { question, message, problem, isSmall }: Context) {
  let [here, elsewhere] = [0, 0];
  for (const word of message.words) {
    if (!isTelling(word) || isSmall(word) || isUnit(word)) continue;
    const names = namesOf(word.stem);
    const named = question.amounts.filter((amount) => names.has(quantityOf(problem, amount) ?? ''));
    const known = question.words.filter((other) => isTelling(other) && saySame(other.stem, word.stem));
    if (named.length === 0 && known.length === 0) continue;
    const gapTo = (amount: Amount) => Math.min(...known.map((other) => gapBetween(question.text, other, amount)));
    const isHere =
      named.length > 0 ? named.includes(place) : question.amounts.every((amount) => gapTo(amount) >= gapTo(place));
    if (isHere) here++;
    else elsewhere++;
  }
  return { here, elsewhere };
}

const sizeOf = ({ number }: Amount) => Math.log10(Math.abs(number.toNumber()) + 0.1);
const distance = (one: Amount, other: Amount) => Math.abs(sizeOf(one) - sizeOf(other));
/** The 3 of "3x" */
const isFactor = ({ text }: Text, { end }: Span) => /^[a-z](?!\p{L})/iu.test(text.slice(end));

function measureAmount({ amount, by }: Change, context: Context, { add, hear }: Taking) {
  if (!amount) return;
  const { question, message } = context;
  const { here, elsewhere } = pointersTo(amount, context);
  const others = question.amounts.filter(
    (other) => other !== amount && (other.kind === 'exponent') === (amount.kind === 'exponent'),
  );
  add('named', Math.min(here, 2));
  add('other named', Math.min(elsewhere, 2));
  add('unnamed', here === 0 && others.length > 0);
  add('only amount', others.length === 0);
  add('asked', isAsked(question, amount));
  const old = message.amounts.find((other) => other !== by && other.number.equals(amount.number));
  add('old one said', old !== undefined);
  if (old) hear(`old one said: ${before(message, old)?.stem ?? ''}`);
  if (!by) return;
  const rivals = others.filter((other) => by.kind === '' || other.kind === by.kind);
  if (by.kind && by.kind === amount.kind) add(rivals.length > 0 ? 'same unit' : 'only of its unit');
  else if (by.kind) add('unit for bare');
  else add(amount.kind ? 'bare for unit' : 'bare for bare');
  add('one of several', rivals.length > 0 && here === 0);
  add('factor for number', isFactor(message, by) !== isFactor(question, amount));
  const [next, last] = [after(message, by), before(message, by)];
  add('same word after', next !== undefined && next.stem === after(question, amount)?.stem);
  add('same word before', last !== undefined && last.stem === before(question, amount)?.stem);
  const isBeforeAnother = others.some((other) => last !== undefined && last.stem === before(question, other)?.stem);
  const isAfterAnother = others.some((other) => next !== undefined && next.stem === after(question, other)?.stem);
  add('another has the word before', isBeforeAnother && last?.stem !== before(question, amount)?.stem);
  add('another has the word after', isAfterAnother && next?.stem !== after(question, amount)?.stem);
  const isThing = next && isTelling(next) && !context.isSmall(next) && !isUnit(next);
  add('new thing', isThing === true && !speaksOf(question, next.stem));
  const size = distance(by, amount);
  add('size', Math.min(size, 3));
  add('part for whole', !by.number.isWhole && amount.number.isWhole);
  add(
    'fits another in size',
    rivals.some((other) => distance(by, other) < size),
  );
}

/** Whether each amount of the message has its place after the edit. */
function measureOthers({ changes }: Edit, { question, message }: Context, { add }: Taking) {
  for (const amount of message.amounts) {
    const isUsed = changes.some(
      ({ by, said }) => by === amount || (said && said.start <= amount.start && amount.end <= said.end),
    );
    const known = question.amounts.filter(({ number }) => number.equals(amount.number));
    const isLeft = known.some((place) => !changes.some((change) => change.amount === place));
    const isOwn = known.some((place) =>
      amount.kind ? place.kind === amount.kind : after(message, amount)?.stem === after(question, place)?.stem,
    );
    if (!isUsed && isLeft) add('kept, not replaced', wishesFor(message, 'instead'));
    if (!isUsed) add(known.length === 0 ? 'left out' : isLeft ? 'kept' : 'replaced');
    else if (known.length > 0) add(isOwn ? 'moved from its own' : 'moved');
  }
}

function measureWord({ word, old }: Change, { question }: Context, { add, hear }: Taking) {
  if (!word || !old) return;
  add('word: rivals', areRivals(old.stem, word.stem));
  add(question.words.some(({ stem }) => stem === word.stem) ? 'word: known' : 'word: new');
  add('word: small', !isTelling(word));
  add('word: for small', !isTelling(old));
  add('word: asked', isAsked(question, old));
  add('word: changing', isChanging(word));
  add('word: both changing', isChanging(word) && isChanging(old));
  for (const saying of [old.stem, ...Array.from(rolesOf(old.stem), (role) => `=${role}`)]) hear(`word for ${saying}`);
  for (const saying of [word.stem, ...Array.from(rolesOf(word.stem), (role) => `=${role}`)]) hear(`word by ${saying}`);
}

/** Whether the amounts of the message come in the order of the question, also those that are there already. */
function measureOrder({ changes }: Edit, { question, message }: Context, { add }: Taking) {
  const places = message.amounts.flatMap((amount) => {
    const change = changes.find(({ by }) => by === amount);
    const place = change
      ? change.amount
      : question.amounts.find((each) => isSame(each, amount) && !changes.some((other) => other.amount === each));
    return place ? question.amounts.indexOf(place) : [];
  });
  if (places.length < 2) return;
  add(places.every((place, at) => at === 0 || place > places[at - 1]!) ? 'in order' : 'out of order');
  add(
    'side by side',
    places.every((place, at) => at === 0 || place === places[at - 1]! + 1),
  );
}

const plain = (text: string) => text.replace(/[\s{}$]|\\,/g, '');

/** What the words of the message have to do with the edit. Tells whether none of them may mean anything else. */
function measureWords(edit: Edit, context: Context, { add, hear }: Taking) {
  const { question, message, isCommon, isSmall, isAsking, isCounting } = context;
  const [kind = ''] = edit.kind.split(' ');
  const used = edit.changes.flatMap(({ word }) => word?.stem ?? []);
  const amount = edit.changes[0]?.amount;
  const place = amount === question.amounts[0] ? 'first' : amount === question.amounts.at(-1) ? 'last' : 'middle';
  let [isClear, isWished] = [true, false];
  for (const word of message.words) {
    const { stem } = word;
    const isKnown = question.words.some((other) => other.stem === stem);
    const wishes = question.words.some(({ text }) => fold(text) === fold(word.text)) ? [] : [...wishesOf(word)];
    const roles = speaksOf(question, stem) ? [] : [...rolesOf(stem)];
    const isFulfilled = wishes.some((wish) => fulfils(edit.kind, wish));
    isWished ||= isFulfilled;
    if (isFulfilled) add('wished');
    else if (wishes.some((wish) => wish !== 'instead')) {
      isClear = false;
      add('wish ignored');
      for (const wish of wishes) hear(`${kind}: not ${wish}`);
    }
    if (isCommon(stem)) {
      hear(`${edit.kind}: ${stem}`);
      if (!isKnown && amount && question.amounts.length > 1 && stem.length > 3 && !isSmall(word))
        hear(`${place}: ${stem}`);
    } else if (!isKnown && !used.includes(stem)) {
      isClear = false;
      add('strange');
      hear(`${kind}: -${stem.length > 4 ? fold(word.text).slice(-2) : ''}`);
    }
    const isUsed = used.includes(stem) || isFulfilled || (edit.name !== undefined && namesOf(stem).has(edit.name));
    if (isUsed || isSmall(word) || isUnit(word)) continue;
    const isIgnored = saysSomething(word) && !speaksOf(question, stem);
    add(`${kind}: changing`, isChanging(word) && !isKnown);
    add(`${kind}: ignored`, isIgnored);
    if (isIgnored || (isChanging(word) && !isKnown)) isClear = false;
    for (const role of roles) hear(`${edit.kind}: =${role}`);
  }
  add('asks for another', isAsking);
  add('counts others', isCounting);
  if (kind in SENSES || /^(?:sign|ask) ./.test(edit.kind)) add('unwished', !isWished);
  return isClear && !isAsking && !isCounting;
}

const SENSES: Record<string, string> = { more: 'more', times: 'more', less: 'less', over: 'less' };

/** "Deux fois plus petit" is less. */
function fulfils(kind: string, wish: string) {
  const own = kind.replace('all ', '');
  return wish === own || wish === SENSES[own.split(' ')[0]!] || (wish === 'both' && own !== kind);
}

/** No other amount can be meant, by its unit or by what is said beside it. */
function isOnlyPlace({ amount, by }: Change, context: Context) {
  const { question, message } = context;
  if (!amount || !by || message.amounts.length > 1) return false;
  const { here, elsewhere } = pointersTo(amount, context);
  const rivals = question.amounts.filter((other) => other !== amount && mayBe(by, other));
  return rivals.length === 0 || (here > 0 && elsewhere === 0);
}

export const measuresOf = (edit: Edit, context: Context): Measures =>
  taken((taking) => {
    const { add, hear } = taking;
    const { message } = context;
    const [kind = ''] = edit.kind.split(' ');
    add(edit.kind);
    hear(`${kind}, numbers: ${Math.min(message.amounts.length, 3)}`);
    for (const change of edit.changes) {
      const add = (name: string, value?: number | boolean) =>
        taking.add(kind === 'set' ? name : `worked ${name}`, value);
      measureAmount(change, context, { ...taking, add });
      if (change.by) hear(`${kind} by ${change.by.kind || 'number'}`);
    }
    measureOthers(edit, context, taking);
    measureWord(
      edit.changes.find(({ word }) => word) ?? edit.changes[0] ?? { place: { start: 0, end: 0 }, to: '' },
      context,
      taking,
    );
    const isClear = measureWords(edit, context, taking);
    add('all clear', isClear);
    const [only, another] = edit.changes;
    add('clear place', isClear && only?.by !== undefined && !another && isOnlyPlace(only, context));
    measureOrder(edit, context, taking);
    if (message.formulas.length > 0) {
      const isThere = message.formulas.every(({ text }) => plain(edit.question).includes(plain(text)));
      add(isThere ? 'echoed' : 'not echoed');
    }
  });

const WHY =
  /(?<!\p{L})(?:why|where|explain|warum|wieso|weshalb|woher|erkl[aä]r\p{L}*|pourquoi|pk|pq|expliqu\p{L}*|por ?qu[eé]|xq|expl[ií]ca\p{L}*)(?!\p{L})/iu;

/** What speaks for none of the edits. */
export const measuresOfNone = ({ message, isCommon }: Context): Measures =>
  taken(({ add, hear }) => {
    add('none');
    hear(`none, numbers: ${Math.min(message.amounts.length, 3)}`);
    if (message.text.includes('?')) hear('none: ?');
    if (WHY.test(message.text)) hear('none: why');
    for (const { stem } of message.words) if (isCommon(stem)) hear(`none: ${stem}`);
  });
