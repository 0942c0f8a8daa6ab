// Whether what stands behind a label says what its thing is, or only tells something of it.
import { endsInNoun, isAdjective, namesThing, opensWithNoun } from './grammar.ts';
import { ENGLISH, type Language } from './languages.ts';
import { namesSomething, saysWhatItIs } from './proseLabels.ts';
import { isLearned } from './termLists.ts';
import { fold, wordsOf } from './words.ts';

/** `sign` stands between the label and what is said behind it. */
type Labelled = { term: string; meaning: string; sign: string };

/** "An organ of the body", "soil left by a river": by this a kind of thing is told from others. */
const COMPLEMENT: Record<string, RegExp> = {
  en: /(?<=\p{L}{3}\S* )(?:of|for|in|between|among|from|to|with|without|by|on|at|below|above|into|through|around|that|which|who|where|when|\p{L}{3,}(?:ing|ed))(?= )/iu,
  de: /(?<= )(?:vo[nm]|der|des|eine[rs]|aus|i[nm]|a[nm]|auf|zwischen|zu[mr]?|für|mit|nach|ohne|durch|gegen|über|unter|\p{Ll}+er (?=["„“]?\p{Lu}))(?= |(?<= ))/u,
  fr: /(?<= )(?:de|du|des|à|aux?|en|entre|pour|sous|sur|sans|avec|par|dans)(?= )| d['’]/u,
  es: /(?<= )(?:de|del|a|al|en|entre|para|sobre|con|sin|por)(?= )/u,
};
const INFINITIVE = /^(?!poder |ser )\p{L}+(?:ar|er|ir|re)(?:se)? /u;
/** Between a noun and an article stands a verb: "programs manage the …". English has a tagger for that. */
const VERB: Record<string, RegExp> = {
  de: /^\p{L}+en sich |\p{Lu}\p{L}+ (?!(?:mi|sei|sam|stat|lau|nich|of|meis|sons|selbs|ers|sofor)t )\p{Ll}{2,}t (?!\p{Lu})/u,
  fr: /^(?:permet|sert|consiste|dépend|agit|joue|résiste|se) |^\p{Ll}{3,}(?:e|ent|it|t) (?:les?|la|une?|des)(?! plus) |(?<=\p{L}{3} )(?!entre|contre|comme|outre|\p{L}*ment )\p{Ll}{3,}(?:e|ent|it|t) (?:les?|la|une?|des|son|sa|ses|l['’]\p{L}+) /u,
  es: /^(?:permiten?|sirven?|consisten?|dependen?|se) |^\p{Ll}{3,}(?:an?|en?) (?:el|las?|los|una?)(?! más) |(?<=\p{L}{3} )(?!(?:entre|sobre|durante|mediante|hacia|para|contra|ante) )\p{Ll}{3,}(?:an?|en?) (?:el|las?|los|una?|sus?|al) /u,
};
/** "Muscle weakness, loss of blood and fever": several things, and none of them the meaning. */
const LISTS = /^[^,]{1,60}, [^,]*(?:,| and | und | et | y | o )/u;
const LISTS_POINTS = /; .*; /;
/** "Culture as a system", "how much somebody …" */
const AS = /^\S+ as /;
const MEASURES =
  /^(?:how (?:much|many|well|often|fast|far|strongly|easily)|wie (?:gut|stark|viele?|oft|schnell|einfach|leicht)) /i;
const GERMAN_NOUN =
  /^(?:(?:[Ee]ine?|[Dd](?:er|ie|as)|[Jj]ede[rs]?|[Aa]lle) )?(?:\p{L}\p{Ll}+(?:e|er|es),? ){0,3}\p{Lu}/u;
const COMPARES =
  /^(?:more|less|fewer|higher|lower|better|worse|greater|mehr|weniger|höhere[rs]?|plus|moins|más|menos|mayor|menor) /i;
const IS_ONE = /^(?:an?|eine?|une?|una) /i;
const FEWEST_WORDS = 3;

const phraseIn = (meaning: string) =>
  meaning
    .replace(/ ?\([^()]*\)/g, '')
    .split(/; |\. |→/)[0]
    ?.trim() ?? '';

const isSentence = (words: string, { finite, code = '' }: Language) =>
  [finite, VERB[code], /:/].some((sign) => sign?.test(words));

/** A kind of thing with what tells it from others, and no verb. */
function namesKind(phrase: string, language: Language) {
  const complement = COMPLEMENT[language.code ?? '']?.exec(phrase)?.index ?? -1;
  const difference = language.difference?.exec(phrase)?.index ?? -1;
  const end = Math.min(...[complement, difference].filter((place) => place >= 0));
  const isList = phrase.slice(0, end).includes(',') && LISTS.test(phrase);
  if (end === Infinity || isList || AS.test(phrase)) return false;
  if (language === ENGLISH) return opensWithNoun(phrase) && namesThing(phrase);
  const [first = ''] = wordsOf(phrase);
  const opensWithName =
    language.capitals === 'nouns'
      ? GERMAN_NOUN.test(phrase)
      : /^(?:une?|una?|la|le|el) |^l['’]/i.test(phrase) || !language.smallWords.has(fold(first));
  const told = difference < 0 ? phrase : phrase.slice(0, difference);
  return opensWithName && !isSentence(told, language) && (language.capitals === 'nouns' || !INFINITIVE.test(phrase));
}

/** "Many firms", "cellules immunitaires": enough behind a sign that equates. "More growth" is what follows from something. */
const namesThingAlone = (phrase: string, language: Language) =>
  wordsOf(phrase).length > 1 &&
  !COMPARES.test(phrase) &&
  (language === ENGLISH
    ? opensWithNoun(phrase) && endsInNoun(phrase)
    : !language.smallWords.has(fold(wordsOf(phrase)[0] ?? '')) &&
      !isSentence(phrase, language) &&
      !INFINITIVE.test(phrase));

/** A sign that says that its two sides are the same. */
const EQUATES = /[=~]/;

/** From 0, where no meaning stands there, to 2, where nothing else can. */
export function clarityOf(meaning: string, language: Language, sign = ':') {
  if (saysWhatItIs(meaning, language)) return 2;
  const phrase = phraseIn(meaning);
  if (EQUATES.test(sign) && !/[,=+]/.test(phrase) && namesThingAlone(phrase, language)) return 1;
  if (wordsOf(phrase).length < FEWEST_WORDS || LISTS_POINTS.test(meaning)) return 0;
  if (MEASURES.test(phrase)) return 1;
  return namesKind(phrase, language) ? (IS_ONE.test(phrase) ? 2 : 1) : 0;
}

/** "The Program Counter", "graph / network", "(un)directed graph" */
const namesIn = (term: string) =>
  term
    .replace(/^(?:the|an?|der|die|das|eine?|les?|la|une?|el|los|las|una?) |^l['’]|^\(\p{L}{2,4}\)/iu, '')
    .split(/ \/ | (?:ou|oder) /);

/** "Execution: threads created …" tells of the execution, while "Spores: cells found …" says what spores are. */
const differsInNumber = (term: string, meaning: string) =>
  /\p{Ll}{3}$/u.test(term) && !/[sae]$/.test(term) && /^\p{L}+[^sui]s (?!of )/u.test(meaning);

function clarityFor({ term, meaning, sign }: Labelled, language: Language) {
  if (!namesIn(term).every((name) => /\p{L}{2}/u.test(name) && namesSomething(name, language))) return 0;
  if (language === ENGLISH && !EQUATES.test(sign) && isAdjective(term)) return 0;
  const clarity = clarityOf(meaning, language, sign);
  return clarity === 1 && language === ENGLISH && differsInNumber(term, meaning) ? 0 : clarity;
}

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
    return clarity[index] > 1 || EQUATES.test(line.sign) || isLearned(namesIn(line.term)[0] ?? '', language);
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
