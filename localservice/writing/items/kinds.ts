// Tells of what kind a term is, so that no option of a question stands out among the others.
import { domainOf, isWord } from '../../studying/marking/wordnet.ts';
import type { Mention } from '../facts/terms.ts';
import { nounsIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { baseForm, fold, wordSet, wordsOf } from '../text/words.ts';

/** Where WordNet has the widest nouns of all, such as "process". */
const TOP_DOMAIN = 3;

/** WordNet's domains of nouns, put together where students take one for the other. */
const DOMAINS: [kind: string, domains: number[], topWords: ReadonlySet<string>][] = [
  ['doing', [4, 11, 19, 22], wordSet('act activity event phenomenon process change')],
  ['living', [5, 20], wordSet('animal plant organism')],
  ['person', [18], wordSet('person')],
  ['group', [14], wordSet('group')],
  ['thing', [6, 8, 13, 17, 25, 27], wordSet('object thing artifact substance matter food cell')],
  ['quality', [7, 12, 26], wordSet('attribute state feeling')],
  ['idea', [9, 10, 16, 24], wordSet('cognition communication relation')],
  ['amount', [21, 23, 28], wordSet('quantity measure time possession')],
  ['place', [15], wordSet('location')],
];

/** In all four languages, a noun's ending tells a process, a quality or a teaching from a thing. */
const ENDINGS: [kind: string, ending: RegExp][] = [
  ['doing', /(?:[^nr]ung|[cstx]ion|ci[oó]n|si[oó]n|[oy]sis|[oy]se|ements?|mientos?)(?:e?n|e?s)?$/u],
  ['quality', /(?:heit|keit|schaft|tät|ité|eté|dad|ness)(?:e?n|e?s)?$/u],
  ['idea', /(?:ismus|isme|ismo|ism|log(?:ie|ía|y)|nom(?:ie|ía|y))(?:e?n|e?s)?$/u],
];

const PHRASE_END = / (?:of|for|in|to|from|de|du|des|del|d'|von|für|à|en|para) ?.*$/u;
const CLAUSE = /[,;:(]| (?:that|which|who|whose|where|when|used|made|qui|que|dont|où|donde) /;
/** "A type of rock" is a rock. */
const IS_MEASURE = /^(?:type|kind|form|class|set|part|piece|unit|number|series|amount|member|one|any|all)s?$/;

/** "Cells" of "killer cells", and "cellules" of "cellules souches". */
function headOf(phrase: string, { code = '' }: Language) {
  const words = wordsOf(phrase.replace(PHRASE_END, ''));
  return baseForm((/^(?:fr|es|it|pt)$/.test(code) ? words[0] : words.at(-1)) ?? phrase);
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

function kindOfNoun(noun: string, language: Language) {
  const domain = language === ENGLISH ? domainOf(noun) : undefined;
  // "Dilute" is a word of another sort, while a technical term may be missing.
  if (language === ENGLISH && domain === undefined && isWord(noun)) return 'adjective';
  const known = DOMAINS.find(([, domains, top]) =>
    domain === TOP_DOMAIN ? top.has(noun) : domain !== undefined && domains.includes(domain),
  );
  return known?.[0] ?? ENDINGS.find(([, ending]) => ending.test(noun))?.[0];
}

/** The kinds that a term may be of. The noun that opens its meaning and its own last word can each be misread. */
export function kindsOf(term: string, genus: string | undefined, language: Language): Set<string> {
  // Among German nouns, a small letter is an adjective's.
  if (language.capitals === 'nouns' && /(?:^| )\p{Ll}[^ ]*$/u.test(term)) return new Set(['adjective']);
  const nouns = [headOf(term, language), genus].filter((noun) => noun !== undefined);
  return new Set(nouns.flatMap((noun) => kindOfNoun(noun, language) ?? []));
}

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
