// Tells what a reader can see of a term's kind without having learnt it, so that no option is ruled out at a glance.
import { classesOf, domainOf, isWord } from '../../studying/marking/wordnet.ts';
import type { Mention } from '../facts/terms.ts';
import { rankOf } from '../text/commonWords.ts';
import { nounsIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { baseForm, fold, wordsOf } from '../text/words.ts';

const PHRASE_END = / (?:(?:of|for|in|to|from|de|du|des|del|von|für|à|en|para) |d['’]).*$/u;
const CLAUSE = /[,;:(]| (?:that|which|who|whose|where|when|used|made|qui|que|dont|où|donde) /;
/** "A type of rock" is a rock. */
const IS_MEASURE = /^(?:type|kind|form|class|set|part|piece|unit|number|series|amount|member|one|any|all)s?$/;

/** "Cells" of "killer cells", and "cellules" of "cellules souches". */
export function headWordOf(phrase: string, { code = '' }: Language) {
  const words = wordsOf(phrase.replace(PHRASE_END, ''));
  return (/^(?:fr|es|it|pt)$/.test(code) ? words[0] : words.at(-1)) ?? phrase;
}

const headOf = (phrase: string, language: Language) => baseForm(headWordOf(phrase, language));

/** Joins to a thing what isn't the thing: "the cause of a …", "rejecting a …". */
const JOINING =
  /(?<=^\p{L}+ing) | (?:of|for|in|to|from|with|by|at|on|des?|eine[rs]|für|im|von|zu|mit|aus|du|pour|dans|par|à|del|para|en|por|con) | d['’]/u;

/** The words of a meaning that say what its term is: "steroid hormone" for "a steroid hormone in …". */
export function saidToBe(meaning: string) {
  const [thing = '', ofWhat = ''] = (meaning.split(CLAUSE)[0] ?? '').split(JOINING);
  return wordsOf(IS_MEASURE.test(wordsOf(thing).at(-1) ?? '') ? ofWhat : thing);
}

/** "Hormone" for "a hormone that …": what a meaning says that its term is. */
export function genusOf(meaning: string, language: Language): string | undefined {
  const opening = meaning.split(CLAUSE)[0] ?? '';
  if (language === ENGLISH) {
    const nouns = nounsIn(opening).map((noun) => headOf(noun, language));
    return nouns.find((noun) => !IS_MEASURE.test(noun)) ?? nouns[0];
  }
  const isNoun = (word: string, index: number) =>
    !language.smallWords.has(fold(word)) &&
    (language.capitals !== 'nouns' || (/^\p{Lu}/u.test(word) && (index > 0 || !/(?:e[nrs]?|m)$/.test(word))));
  const noun = wordsOf(opening).find(isNoun);
  return noun && baseForm(noun);
}

const NAMING =
  /(?<is> (?:is|are|was|were)(?: (?:also|often|sometimes|usually|commonly))?)? (?:called|known as|termed|referred to as|named)(?: an?| the)? ["“]?$/;

/** "Cell" for "in special cells called …": what a sentence says of the term that it names. */
export function genusBefore(before: string): string | undefined {
  const sentence = before.slice(before.lastIndexOf('. ') + 1);
  const naming = NAMING.exec(sentence);
  if (!naming) return undefined;
  const nouns = nounsIn(sentence.slice(0, naming.index));
  const noun = naming.groups?.is ? nouns[0] : nouns.at(-1);
  return noun && headOf(noun, ENGLISH);
}

const COMMON_SENSES = 2;
const SHORTEST_PART = 4;

/** "Kraft" of "Gradientkraft": the part by which everybody knows what it is. */
function knownPartOf(noun: string, language: Language) {
  const lengths = Array.from({ length: noun.length }, (_, start) => noun.length - start);
  const parts =
    language.capitals === 'nouns' ? lengths.filter((length) => length >= SHORTEST_PART) : lengths.slice(0, 1);
  const isKnown = (part: string) => part.length >= SHORTEST_PART && rankOf(part, language) !== undefined;
  return parts
    .map((length) => noun.slice(-length))
    .flatMap((part) => [part, part.replace(/e?[nr]?$/, '')])
    .find(isKnown);
}

/** In all four languages, a noun's ending tells a process, a quality or a teaching from a thing. */
const ENDINGS = [
  /(?:[^nr]ung|[cstx]ion|ci[oó]n|si[oó]n|[oy]sis|[oy]se|ements?|mientos?)(?:e?n|e?s)?$/u,
  /(?:heit|keit|schaft|tät|ité|eté|dad|ness)(?:e?n|e?s)?$/u,
  /(?:ismus|isme|ismo|ism|log(?:ie|ía|y)|nom(?:ie|ía|y))(?:e?n|e?s)?$/u,
];

/**
 * WordNet's domains that hold things of one sort: animals, parts of a body, feelings, food, objects in nature, people,
 * phenomena, plants, processes and substances. Others hold a saucepan and a railway.
 */
const NARROW_DOMAINS = new Set([5, 8, 12, 13, 17, 18, 19, 20, 22, 27]);

/** A noun as it looks to a reader. What is opaque may be anything, even beside another rare word. */
export type Kind = {
  noun: string;
  ending: number;
  classes: ReadonlySet<number>[];
  domain: number | undefined;
  isOpaque: boolean;
  isRare: boolean;
  isAdjective: boolean;
};

export function kindOf(phrase: string, language: Language): Kind {
  const head = headOf(phrase, language);
  const classes = language === ENGLISH ? classesOf(head).slice(0, COMMON_SENSES) : [];
  const known = language === ENGLISH ? (isWord(head) ? head : undefined) : knownPartOf(head, language);
  return {
    noun: known ?? head,
    ending: ENDINGS.findIndex((ending) => ending.test(head)),
    classes,
    domain: language === ENGLISH ? domainOf(head) : undefined,
    isOpaque: known === undefined,
    isRare: language === ENGLISH ? rankOf(head, language) === undefined : known === undefined,
    // "Dilute" is a word of another sort. Among German nouns, a small letter is an adjective's.
    isAdjective:
      language === ENGLISH
        ? classes.length === 0 && known !== undefined
        : language.capitals === 'nouns' && /(?:^| )\p{Ll}[^ ]*$/u.test(phrase),
  };
}

/** So many classes above two nouns, from "entity" down, have things together that anyone might take for each other. */
export const OF_ONE_KIND = 5;

/** How much two known nouns have in common by the dictionary. */
function sharedClasses(one: Kind, other: Kind): number {
  if (one.noun === other.noun) return OF_ONE_KIND;
  if (one.domain === other.domain && NARROW_DOMAINS.has(one.domain ?? 0)) return OF_ONE_KIND;
  const shared = one.classes.flatMap((some) =>
    other.classes.map((rest) => {
      const { size } = some.intersection(rest);
      return size === rest.size ? OF_ONE_KIND : size;
    }),
  );
  return Math.max(0, ...shared);
}

/** How far the words leave it open that the one is the other, or a thing of its kind. */
export function kinship(one: Kind, other: Kind): number {
  if (one.isAdjective !== other.isAdjective) return 0;
  if (one.isOpaque || other.isOpaque) return one.isRare && other.isRare ? OF_ONE_KIND : 0;
  if (one.isAdjective || (one.ending >= 0 && one.ending === other.ending)) return OF_ONE_KIND;
  return sharedClasses(one, other);
}

/** Whether two meanings say that their terms are things of one kind. */
export const meanOneKind = (one: Kind, other: Kind) => sharedClasses(one, other) >= OF_ONE_KIND;

/** What a German noun's ending tells of its gender. */
const GENDERS = [
  /(?:ung|heit|keit|schaft|[st]ion|tät|ik|ur|ie|[ae]nz|e)$/u,
  /(?:er|ling|ismus|or|ist|[ae]nt)$/u,
  /(?:chen|lein|ment|um|nis)$/u,
];
const genderOf = (noun: string) => GENDERS.findIndex((ending) => ending.test(noun));
const IS_INFLECTED = /(?:^| )(?:d(?:er|ie|as|e[mns])|im|[ap]m|zu[mr]|vom|\p{L}+e[mnrs]?) $/iu;

/** Whether the words before the gap don't rule the term out by its gender. */
export function fitsGap({ before, term: right }: Mention, term: string, { capitals }: Language) {
  if (capitals !== 'nouns' || !IS_INFLECTED.test(before)) return true;
  const gender = genderOf(right);
  return gender >= 0 && gender === genderOf(term);
}
