// Tells whether what stands beside the right answer might be right as well.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { isKindOf, lookUp } from '../../language/wordnet.ts';
import { fold, wordsOf } from '../../language/words.ts';
import { formKey, termKey } from '../facts/terms.ts';

const CLAUSE = /[,;:(]| (?:that|which|who|whose|where|when|used|made|qui|que|dont|où|donde) /;
/** "A type of rock" is a rock. */
const IS_MEASURE = /^(?:type|kind|form|class|set|part|piece|unit|number|series|amount|member|one|any|all)s?$/;
/** Joins to a thing what isn't the thing: "the cause of a …", "rejecting a …". */
const JOINING =
  /(?<=^\p{L}+ing) | (?:of|for|in|to|from|with|by|at|on|des?|eine[rs]|für|im|von|zu|mit|aus|du|pour|dans|par|à|del|para|en|por|con) | d['’]/u;

/** The words of a meaning that say what its term is: "steroid hormone" for "a steroid hormone in …". */
function saidToBe(meaning: string) {
  const [thing = '', ofWhat = ''] = (meaning.split(CLAUSE)[0] ?? '').split(JOINING);
  return wordsOf(IS_MEASURE.test(wordsOf(thing).at(-1) ?? '') ? ofWhat : thing);
}

/** "(also, preload) the amount of blood …" */
export const OTHER_NAMES = /^\((?:also|auch|aussi|también),? [^()]*\) /u;

const IN_BRACKETS = /\([^()]*\)/gu;
/** "Of" and "the" join words and tell nothing. */
const LONGEST_JOINT = 3;
/** "Propagate" and "propagation" */
const STEM = 6;

type Named = { term: string; meaning?: string; sentence?: string };

export function namesOf({ term, meaning, sentence = '' }: Named, language: Language) {
  const bare = term.replace(/ \(.*\)$/, '');
  const name = termKey(bare).replaceAll(' ', '_');
  return {
    term,
    bare,
    sentence: sentence.toLowerCase(),
    language,
    name,
    key: ` ${formKey(bare)} `,
    nameKey: nameKey(bare),
    initials: Array.from(bare.matchAll(/(?<!\p{L})\p{L}/gu), ([letter]) => letter.toUpperCase()).join(''),
    synonyms: language === ENGLISH ? lookUp(name, ['noun']).alike : new Set([name]),
    // A formula has no words of its own.
    meaning: meaning && ` ${wordsOf(meaning).map(fold).join(' ') || meaning} `,
    toldWords: new Set(
      wordsOf((meaning ?? '').replace(IN_BRACKETS, ''))
        .filter((word) => word.length > LONGEST_JOINT)
        .map((word) => fold(word).slice(0, STEM)),
    ),
    broader: ` ${saidToBe(meaning ?? '')
      .map(formKey)
      .join(' ')} `,
  };
}

type Names = ReturnType<typeof namesOf>;

const overlap = (a: string, b: string) => a.includes(b) || b.includes(a);

/** The first consonants, which a name keeps in other forms and languages: "Altes" and "Alten", "Soudan" and "Sudan". */
const skeletonOf = (word: string) =>
  fold(word)
    .slice(0, 4)
    .replace(/(?<=.)[aeiou]/g, '');

/** The same for "Parlamento Escocés" and "Parlamento de Escocia", or for "French Sudan" and "Soudan français". */
function nameKey(term: string) {
  const words = wordsOf(term).filter((word) => word.length > 2);
  return words.length > 1 ? words.map(skeletonOf).sort().join(' ') : term;
}

/** "FTC", and "IO interface" for "input/output" */
const isShortFor = ({ term }: Names, { initials }: Names) => initials.length > 1 && term.split(' ').includes(initials);

const OTHER_NAME =
  /^["”»“]?[:,]? ?(?:\(|\/|=|or |oder |bzw\. |ou |o |(?:also )?(?:called|known as) |auch |aussi |también )[^.;-]{0,12}$/u;

/** "Mycosis" and "mycoses" */
function areForms(a: string, b: string) {
  const shared = Math.max(5, a.length - 2, b.length - 2);
  return a.slice(0, shared) === b.slice(0, shared);
}

const lettersOf = (word: string) => Array.from(word).sort().join('');

/** "Prmary key" has lost a letter, and "Hjusltröm" has two of them swapped. "Typical" is no slip of "atypical". */
function isMisspelt(a: string, b: string) {
  if (a.length === b.length) return lettersOf(a) === lettersOf(b);
  const [long, short] = a.length > b.length ? [a, b] : [b, a];
  const place = Array.from(short).findIndex((letter, index) => letter !== long[index]);
  return place > 0 && long.slice(0, place) + long.slice(place + 1) === short;
}

/** "It is also called …", "Sie wird auch als … bezeichnet" */
const ALSO_CALLED =
  /(?: also (?:called|known as|referred to as|termed|named)| auch (?:als )?| (?:aussi|également) (?:appelée?s?|nommée?s?)| también (?:llamad|conocid|denominad)[ao]s?(?: como)?)(?: (?:an?|the|la|le|les|el))? ?["“„«]? ?$/u;

/** "A time slice or quantum" */
function isOtherNameOf(a: Names, b: Names) {
  return [a, b].some(({ sentence }) => {
    const [start, other] = [a, b].map(({ bare }) => sentence.indexOf(bare.toLowerCase())) as [number, number];
    const between = start < 0 ? '' : sentence.slice(start + a.bare.length, other);
    return other > start && (OTHER_NAME.test(between) || ALSO_CALLED.test(between));
  });
}

const FEWEST_WORDS = 4;

/** "Propagation of the signal through the cell", and "events that propagate the signal through the cell to its nucleus" */
function areToldAlike({ toldWords: a }: Names, { toldWords: b }: Names) {
  const [short, long] = a.size < b.size ? [a, b] : [b, a];
  return short.size >= FEWEST_WORDS && short.isSubsetOf(long);
}

/** "Non-metal" and "antibody" say what a thing isn't, and are short. */
const SHORTEST_KIND = 4;
const IS_NO_KIND = /^(?:anti|contr[ae]|counter)/;

/** A "Seitenmoräne" is a "Moräne", and a "homopolymer" a polymer. */
function isCompoundOf(a: Names, b: Names) {
  if (b.name.includes('_') || b.name.length <= 3 || a.key === b.key || !a.key.endsWith(b.key.slice(1))) return false;
  const isKind = a.name.length - b.name.length >= SHORTEST_KIND && !IS_NO_KIND.test(a.name) && !a.name.includes('_');
  return a.language.capitals === 'nouns' || isKind;
}

/** An anode is an electrode, so that what holds for electrodes holds for it. */
const isOne = (a: Names, b: Names) => a.broader.includes(b.key) || isCompoundOf(a, b);

/** "Blackbody" is no wrong answer where "perfect blackbody" is the right one, and neither is what means as much or more. */
export const mayBeRightToo = (a: Names, b: Names) =>
  overlap(a.key, b.key) ||
  overlap(`_${a.name}_`, `_${b.name}_`) ||
  isShortFor(a, b) ||
  isShortFor(b, a) ||
  a.nameKey === b.nameKey ||
  areForms(a.name, b.name) ||
  isMisspelt(a.name, b.name) ||
  a.synonyms.has(b.name) ||
  isOne(a, b) ||
  isOne(b, a) ||
  (a.language === ENGLISH && isKindOf(a.name, b.name)) ||
  isOtherNameOf(a, b) ||
  isOtherNameOf(b, a) ||
  areToldAlike(a, b) ||
  (a.meaning !== undefined && b.meaning !== undefined && overlap(a.meaning, b.meaning));

/** "Phagocytosis is a type of endocytosis" */
const KIND_OF =
  /(?<!\p{L})(?:types?|kinds?|forms?|variations?|arten?|form(?:en)?|sorten?|formes?|sortes?|tipos?|formas?) (?:of|von|der|des|de|d['’])(?: ?(?:an?|the|einer|eines|la|l['’]))? ?(?<kind>\p{L}+(?: \p{L}+)?)/giu;
const LONGEST_BETWEEN = 80;

/** Tells whether the text says that the one is a kind of the other. */
export function kindFinder(sentences: { text: string }[]) {
  const told = sentences.flatMap(({ text }) =>
    Array.from(text.matchAll(KIND_OF), ({ index, groups }) => ({
      before: text.slice(Math.max(0, index - LONGEST_BETWEEN), index).toLowerCase(),
      kind: ` ${formKey(groups?.kind ?? '')} `,
    })),
  );
  return (one: Names, other: Names) =>
    told.some(({ before, kind }) => kind.startsWith(other.key) && before.includes(one.bare.toLowerCase()));
}
