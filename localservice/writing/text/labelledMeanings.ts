// Whether what stands behind a label says what its thing is, or only tells something of it.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { endsInNoun } from '../../language/tagger.ts';
import { fold, wordsOf } from '../../language/words.ts';
import { isAdjective, namesThing, opensWithThing } from './grammar.ts';
import { opensWithInfinitive } from './infinitives.ts';
import { isKindOfThing } from './kinds.ts';
import { BELOW } from './nestedPoints.ts';
import { isSentence, patternsOf } from './patterns.ts';
import { namesSomething, saysWhatItIs } from './proseLabels.ts';
import { endsInStop } from './sentences.ts';
import { isLearned } from './termLists.ts';

/** `sign` stands between the label and what is said behind it. */
type Labelled = { term: string; meaning: string; sign: string };

/** "Erosión: desgastar una roca" */
const NAMES_DEED = /(?:ci[oó]n|si[oó]n|miento|aje|tion|sion|ment|age)$/;
/** "Muscle weakness, loss of blood and fever": several things, and none of them the meaning. */
const LISTS = /^[^,]{1,60}, [^,]*(?:,| and | und | et | y | o )/u;
/** "Eine kalte, raue und …" has its noun further on. */
const OPENS_WITH_ADJECTIVE = /^(?:[Ee]ine?|[Dd](?:er|ie|as)) [\p{Ll} -]+,/u;
/** "A mass, that is moved" */
const GOES_ON = /^[^,]{1,60}, (?:that|which|who|where|der|die|das|qui|que|où|donde) /;
const LISTS_POINTS = /; .*; /;
/** "Culture as a system", "how much somebody …" */
const AS = /^\S+ as /;
const MEASURES =
  /^(?:how (?:much|many|well|often|fast|far|strongly|easily)|wie (?:gut|stark|viele?|oft|schnell|einfach|leicht)) /i;
/** "Lo que queda después de producir", "cuando un país vende más de lo que compra" */
const WHAT_OR_WHEN = /^(?:lo que|aquello que|cuando|ce qu[ei]) /i;
/** "Wenn der Fluss in einen See mündet", but not "wenn es regnet, steigt er" */
const IS_CASE = /^wenn (?!.*, (?:dann |so |\p{Ll}+(?:t|en) ))/iu;
/** "Ein See", "ein tiefer, kalter See", "ein vom Eis geformter See" */
const GERMAN_NOUN =
  /^(?:(?:[Ee]ine?|[Dd](?:er|ie|as)|[Jj]ede[rs]?|[Aa]lle) (?:(?:am|auf|aus|bei|de[mr]|durch|für|im|in|mit|vo[mn]|zu[mr]?) [^,;.]+ (?=\p{Ll}+e[rs]? \p{Lu}))?)?(?:\p{L}\p{Ll}+(?:e|er|es),? ){0,3}\p{Lu}/u;
const ARTICLE =
  /^(?:eine?|der|die|das|alle|jede[rs]?|une?|una?|l[ea](?: plus)?|el|[dl]es|l[ao]s|un[ao]s|toute?|cualquier|todo|toda) |^l['’]/i;
/** "Before you write", "always in code": no noun opens these. */
const OPENS_ASIDE =
  /^(?:lorsque|quand|cuando|avant|après|contre|entre|pendant|toujours|jamais|souvent|très|si|sans|voir|antes|después|durante|siempre|nunca|muy|sin|ver|desde|hacia|hasta|según|tu|on|je|nous|vous|ils?|elles?) |^c['’]est /i;
const COMPARES =
  /^(?:more|less|fewer|higher|lower|larger|smaller|longer|shorter|faster|slower|better|worse|greater|mehr|weniger|höhere[rs]?|plus|moins|más|menos|mayor|menor) /i;
const IS_ONE = /^(?:an?|eine?|une?|una) /i;
const FEWEST_WORDS = 3;

const phraseIn = (meaning: string) =>
  meaning
    .replace(/ ?\([^()]*\)/g, '')
    .split(/; |\. |→/)[0]
    ?.trim() ?? '';

/** "3 cm", "a list: of this - and that", "= so much", and the title of a book */
const IS_NO_PHRASE = /^\d|^[=-]>|[:=≠?]| [-–—] |(?:\.{3}|…)$|^["“«](?:[^ "”»]+ ?){1,5}["”»]$/;

/** "Highest score - lowest score" */
const IS_SUM = /^[^\d,=≠]{3,}(?: [-−+×*÷/] [^\d,=≠]{3,})+$/u;

/** A kind of thing with what tells it from others, and no verb. */
function namesKind(phrase: string, language: Language) {
  const complement = patternsOf(language).complement?.exec(phrase)?.index ?? -1;
  const difference = patternsOf(language).difference?.exec(phrase)?.index ?? -1;
  const end = Math.min(...[complement, difference].filter((place) => place >= 0));
  const [opening = '', ...others] = phrase.slice(0, end).split(',');
  // Behind the comma of "a stem, growing below the soil, …", nothing is listed.
  const isList =
    others.some((other) => other.trim() !== '') &&
    !GOES_ON.test(phrase) &&
    !OPENS_WITH_ADJECTIVE.test(phrase) &&
    (LISTS.test(phrase) || (language === ENGLISH && endsInNoun(opening)));
  if (end === Infinity || isList || AS.test(phrase) || COMPARES.test(phrase)) return false;
  if (language === ENGLISH) return opensWithThing(phrase) && namesThing(phrase);
  const [first = ''] = wordsOf(phrase.replace(ARTICLE, ''));
  const opensSmall = language.smallWords.has(fold(first));
  const opensWithName =
    language.capitals === 'nouns'
      ? GERMAN_NOUN.test(phrase) && (!opensSmall || ARTICLE.test(phrase))
      : !opensSmall && !OPENS_ASIDE.test(phrase);
  return (
    opensWithName && !isSentence(phrase, language) && (language.capitals === 'nouns' || !opensWithInfinitive(phrase))
  );
}

/** "Many firms", "cellules immunitaires": enough behind a sign that equates. "More growth" is what follows from something. */
const namesThingAlone = (phrase: string, language: Language) =>
  wordsOf(phrase).length > 1 &&
  !COMPARES.test(phrase) &&
  (language === ENGLISH
    ? opensWithThing(phrase) && endsInNoun(phrase)
    : !language.smallWords.has(fold(wordsOf(phrase)[0] ?? '')) &&
      !OPENS_ASIDE.test(phrase) &&
      !isSentence(phrase, language) &&
      !opensWithInfinitive(phrase));

/** A sign that says that its two sides are the same. */
const EQUATES = /[=~]/;

/** From 0, where no meaning stands there, to 2, where nothing else can. */
export function clarityOf(meaning: string, language: Language, sign = ':') {
  const phrase = phraseIn(meaning);
  if (saysWhatItIs(meaning, language)) return 2;
  if (EQUATES.test(sign) && IS_SUM.test(phrase)) return 1;
  if (IS_NO_PHRASE.test(phrase)) return 0;
  if (EQUATES.test(sign) && !/[,=+]/.test(phrase) && namesThingAlone(phrase, language)) return 1;
  if (wordsOf(phrase).length < FEWEST_WORDS || LISTS_POINTS.test(meaning)) return 0;
  if ([MEASURES, WHAT_OR_WHEN, IS_CASE, patternsOf(language).tellsOfTerm].some((each) => each?.test(phrase))) return 1;
  return namesKind(phrase, language) ? (IS_ONE.test(phrase) ? 2 : 1) : 0;
}

const ANY_ARTICLE = /^(?:an?|the|eine?|der|die|das|une?|les?|la|una?|el|l[ao]s) |^l['’]/i;

/** "Converts light into current" */
const opensWithVerb = (meaning: string) => /^\p{L}+[^s]s (?!of )/iu.test(meaning) && !opensWithThing(meaning);

/** Whether a meaning may stand there where its writer says that one does. */
export const tellsWhatItIs = (term: string, meaning: string, language: Language) =>
  clarityOf(meaning, language) > 0 ||
  (language === ENGLISH && opensWithVerb(meaning)) ||
  (isLearned(term, language) &&
    wordsOf(meaning).length >= FEWEST_WORDS &&
    !/[?→]/.test(meaning) &&
    !language.smallWords.has(fold(wordsOf(meaning.replace(ANY_ARTICLE, ''))[0] ?? '')));

/** "The Program Counter", "graph / network", "(un)directed graph" */
const namesIn = (term: string) =>
  term
    .replace(/^(?:the|an?|der|die|das|eine?|les?|la|une?|el|los|las|una?) |^l['’]|^\(\p{L}{2,4}\)/iu, '')
    .split(/ \/ | (?:ou|oder) /);

/** "Execution: threads created …" tells of the execution, while "Spores: cells found …" says what spores are. */
export const differsInNumber = (term: string, meaning: string) =>
  /\p{Ll}{3}$/u.test(term) && !/[sae]$/.test(term) && /^\p{L}+[^sui]s (?!of )/u.test(meaning);

/** "II", "Legal definition", "According to Hale", "Relación entre oferta y demanda", "Gründe für den Streik" */
const NO_TERM =
  /^[IVX]+$|d[eé]finitions?$|definici[oó]n$|^according |^(?:gründe|ursachen|folgen|vorteile|nachteile) (?:für|vo[nm]|de[rs]) |^(?:diff[eé]rences?|diferencias?|relaci[oó]n|relations?) entre /i;

/** "GDP: gross domestic product" */
export function isShortFor(term: string, meaning: string) {
  if (!/^\p{Lu}{2,6}$/u.test(term)) return false;
  const words = wordsOf(phraseIn(meaning).split(':')[0] ?? '');
  const initialsOf = (some: string[]) => some.map((word) => fold(word.charAt(0))).join('');
  return [words, words.filter(({ length }) => length > 3)].some((some) => initialsOf(some).startsWith(fold(term)));
}

const GOES_ON_ABOUT = /^(?:is|are|was|has|ist|sind|hat|est|sont|es|son) /i;

/** Of "MTTR: mean time to repair is in the order of hours", what the letters stand for. */
export function spelledOut(term: string, meaning: string) {
  if (!/^\p{Lu}{2,6}$/u.test(term)) return meaning;
  const words = meaning.split(' ');
  const end = words.findIndex(
    (_, index) =>
      GOES_ON_ABOUT.test(`${words.slice(index).join(' ')} `) && isShortFor(term, words.slice(0, index).join(' ')),
  );
  return end > 0 ? words.slice(0, end).join(' ') : meaning;
}

function clarityFor({ term, meaning, sign }: Labelled, language: Language) {
  if (isShortFor(term, meaning)) return 2;
  if (!namesIn(term).every((name) => /\p{L}{2}/u.test(name) && namesSomething(name, language))) return 0;
  if (NO_TERM.test(term) || COMPARES.test(term)) return 0;
  if (language === ENGLISH && !EQUATES.test(sign) && !sign.includes(BELOW) && isAdjective(term)) return 0;
  if (opensWithInfinitive(meaning) && NAMES_DEED.test(term)) return 1;
  const clarity = clarityOf(meaning, language, sign);
  return clarity === 1 && language === ENGLISH && differsInNumber(term, meaning) ? 0 : clarity;
}

/** "Gross domestic product (GDP)" */
const HAS_SHORT_FORM = / \(\p{Lu}{2,6}\)$/u;

/** How many lines on either side of one tell what kind of list it stands in. */
const NEIGHBOURS = 2;

/**
 * The places of the lines whose label stands for what they say. A line that may do so counts if its term is a learned
 * one, if a sign equates the two, or among others that surely do.
 */
export function meaningsAmong(lines: (Labelled | 'heading' | undefined)[], language: Language) {
  const labelled = lines.map((line) => (line === 'heading' ? undefined : line));
  const clarity = labelled.map((line) => (line ? clarityFor(line, language) : 0));
  const isSure = (index: number) => {
    const line = labelled[index];
    if (!line || !clarity[index]) return false;
    // In German, nearly every compound is a learned word, and nearly every note a noun with what belongs to it.
    const tellsKind =
      language.capitals !== 'nouns' ||
      patternsOf(language).difference?.test(line.meaning) === true ||
      IS_CASE.test(line.meaning) ||
      patternsOf(language).tellsOfTerm?.test(line.meaning) ||
      isKindOfThing(/\p{Lu}[\p{L}-]+/u.exec(line.meaning)?.[0] ?? '', language);
    const isTechnical = HAS_SHORT_FORM.test(line.term) || isLearned(namesIn(line.term)[0] ?? '', language);
    const standsBelow = line.sign.includes(BELOW) && !endsInStop(line.meaning);
    return clarity[index] > 1 || EQUATES.test(line.sign) || (tellsKind && (standsBelow || isTechnical));
  };
  const lists: number[][] = [[]];
  for (const [index, line] of lines.entries()) {
    if (line === 'heading') lists.push([]);
    else if (line) lists.at(-1)?.push(index);
  }
  const isAmongMeanings = (place: number, list: number[]) => {
    const around = list
      .slice(Math.max(0, place - NEIGHBOURS), place + NEIGHBOURS + 1)
      .toSpliced(Math.min(place, NEIGHBOURS), 1);
    return around.some(isSure) && around.filter((index) => clarity[index]).length * 2 >= around.length;
  };
  return new Set(
    lists.flatMap((list) =>
      list.filter((index, place) => clarity[index] && (isSure(index) || isAmongMeanings(place, list))),
    ),
  );
}
