// How a sentence says what a term means, in the forms that its language has for it.
import { rankOf } from '../text/commonWords.ts';
import { isClause, namesThing } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { hasFormula } from '../text/markup.ts';
import { merelyJudges, saysWhatKind } from '../text/openings.ts';
import { baseForm, capitalised, contentWords, isUnspaced, wordsOf } from '../text/words.ts';
import { hasStrayCommand, isBalanced, isSelfContained, pointsElsewhere } from './standalone.ts';
import { bareTerm, isTerm, termKey, type Mention } from './terms.ts';

/** `isPlain`: in the words "X is a …" alone, which any text has for many things that it doesn't define. */
export type Claim = { term: string; meaning?: string; isPlain: boolean };

const MAX_MEANING_WORDS = 40;
const FEWEST_WORDS = 3;
const FEWEST_NEWS = 2;
/** "The largest island is called …" speaks of the island at hand. */
const FEWEST_NEWS_OF_ONE = 4;
export const IS_ONE = /^(?:the|der|die|das|le|la|les|el|los|las|il|lo|gli|o|os|as) |^l['’]/i;

/** How many words of a meaning tell something that its term doesn't. */
export function newsIn(meaning: string, term: string, smallWords?: ReadonlySet<string>) {
  const own = new Set(contentWords(term, smallWords));
  return contentWords(meaning, smallWords).filter((word) => !own.has(word)).length + (hasFormula(meaning) ? 3 : 0);
}

export const repeatsTerm = (meaning: string, term: string) =>
  ` ${wordsOf(meaning).map(baseForm).join(' ')} `.includes(` ${termKey(term)} `);

/** "einen langsamen Strom" as it reads on its own: "ein langsamer Strom" */
const asSubject = (meaning: string) =>
  meaning
    .replace(/^(?:Den|Einen) /, (article) => article.toLowerCase())
    .replace(/^(ein)en (?:(\p{Ll}+e)n )?(?=\p{Lu})/u, (_, article: string, adjective?: string) =>
      adjective ? `${article} ${adjective}r ` : `${article} `,
    )
    .replace(/^den (?:(\p{Ll}+e)n )?(?=\p{Lu})/u, (_, adjective?: string) =>
      adjective ? `der ${adjective} ` : 'der ',
    );

/** "… the organ that cleans the blood, and liver cells hold many enzymes", but no list with its last "and" */
function withoutSecondClause(phrase: string) {
  if (/^(?:when|where|if) /i.test(phrase)) return phrase;
  const [, first = phrase, next = ''] =
    /^([^,]{20,}), (?:and|but|so|while|whereas|although) (?!(?:that|which|who|whose|where) )(.+)$/.exec(phrase) ?? [];
  return next && (/^(?:it|they|this) /.test(next) || isClause(next)) ? first : phrase;
}

/** "…, also known as the Green Sea" */
const GIVES_NAME =
  /, (?:\p{L}+ )?(?:known as|called|genannt|bekannt als|aussi appelée?s?|(?:también )?(?:llamad|conocid)[oa]s?) [^,]*(?:,.*)?$/u;
/** What follows gives a reason, a contrast, or a second thing that is said of the term. */
const TELLS_MORE =
  /,? (?:in part |largely |mainly |partly )?(?:während|tandis que|mientras que|weil|denn|porque|parce que|car|perché|poiché|por lo que|because|since|whereas) .*| (?:und|et|y|e) (?:die|les|los|las|gli|le|la) [^ ]+ (?:des|du|de|del|une?|eine?|una?|unos) .*/u;
/** A second thing, in words that can't be taken off. */
const GOES_ON =
  /(?:^|[ ,])(?:einerseits|d['’]une part|por un lado)(?= )|(?:,| (?:und|et|y|e)) (?!(?:qui|que) )(?:[^ ]+ ){0,3}(?:ist|sind|est|sont|es|son|è|sono|é|são) | (?:se (?:denominan?|llaman?|conocen?)|(?:est|sont) (?:appel|nomm)ées?|si chiamano?|(?:is|are) (?:called|known as)|nennt man|heiß(?:t|en)) |(?:genannt|bezeichnet),|, als \p{Lu}/u;
/** "…, the period during which we drift off" */
const SAYS_AGAIN = /(?<=^.{30,}), (?:an?|the) [^,]+ (?:we|our) [^,]+$/;
const IS_CUT =
  /^["“]|['’]s$|^(?:the|an?) \S+ (?:then|also|now|will|can|must|may) |^(?:el|la|los|las) (?:más|menos|de|del) |^(?:less|more) |^(?:or|oder|ou|o) |[:?!]$|, (?:das|dies|so|sie|cela|ce|esto|eso)$| (?:und|oder|et|ou|y|o|e|and|or|the|an?|of|to|with|as|(?<!there )(?:is|are)|that|which|what)$|^(?:que|qu'|dass|che|that|to) |^(?:the same|(?:el|la) mism[oa]|l[ea] même|d(?:er|ie|as) ?(?:selbe|gleiche)) /i;
const LEANS = /\b(?:we|our|he|she|his|her|I)\b/;

/** What a law says is a sentence of its own. */
const IS_RULE = /(?:law|principle|theorem|rule|hypothesis|postulate)s?(?: of .+)?$/i;

function readsAlone(meaning: string, language: Language) {
  if (language !== ENGLISH) return isSelfContained(meaning, language);
  return !pointsElsewhere(meaning) && !LEANS.test(meaning);
}

/** Whether it may be the meaning of a term that nothing marks. */
const mayDefine = (meaning: string, term: string, language: Language) =>
  IS_RULE.test(term) ||
  (saysWhatKind(meaning, language) && (language !== ENGLISH || hasFormula(meaning) || namesThing(meaning)));

/** The meaning as it reads on its own, unless something of it is missing, or more is said than what the term means. */
function wholeMeaning(told: string, term: string, language: Language, isMarked = false) {
  const [first = ''] = told
    .replace(GIVES_NAME, '')
    .replace(TELLS_MORE, '')
    .replace(SAYS_AGAIN, '')
    .split(/; | – (?=.*[^–]$)|, (?:ils?|elles?|er|sie|él|ell[ao]s?) (?=\p{Ll})/u);
  const clause = language === ENGLISH ? withoutSecondClause(first) : asSubject(first);
  const meaning = clause.replace(/[.,]$/, '').trim();
  const length = wordsOf(meaning).length;
  const isWhole =
    (length >= FEWEST_WORDS || hasFormula(meaning)) &&
    length <= MAX_MEANING_WORDS &&
    newsIn(meaning, term, language.smallWords) >= FEWEST_NEWS &&
    !repeatsTerm(meaning.replace(/\([^()]*\)/g, ''), term) &&
    !GOES_ON.test(meaning) &&
    !IS_CUT.test(meaning) &&
    isBalanced(meaning) &&
    !hasStrayCommand(meaning) &&
    readsAlone(meaning, language) &&
    (IS_RULE.test(term) || !merelyJudges(meaning, language)) &&
    (isMarked || mayDefine(meaning, term, language));
  return isWhole ? capitalised(meaning) : undefined;
}

/** "… a cuticle, a layer of wax that …": what stands beside a term that its writer marks. */
const ANNOUNCED = "(?:c['’]est[ -]à[ -]dire|das heißt|es decir|o sea|cioè|ou seja),? (?=[dl]|el )";
const BESIDE = new RegExp(
  `^(?: ?\\([^()]*\\))?(?:, |—)(?:${ANNOUNCED}|(?:or |which (?:is|are) )?(?=(?:an?|the) )|(?=eine? |une? |una? |uma? ))([^,;—]+(?:, (?:d[aei][resmn]|dont|qui) [^,;]+)?)(?:[;—]|\\.$|, (?:which|who|where|is|are|was|were|has|had|can|may|but|qui|est|que|es|ist) )`,
  'u',
);

/** "etiology (the study of the causes of disease)" */
const IN_BRACKETS = /^ \(((?:an?|the|eine?|der|die|das|une?|les?|la|una?|el|los|las) [^()]+|l['’][^()]+)\)/iu;

/** "In mitosis, the cell …": there the comma ends what opens the sentence. */
const OPENS = /^\p{Lu}\p{Ll}{1,7} (?:\p{Ll}{1,4} )?$/u;

export function meaningBeside({ before, term, after }: Mention, language: Language) {
  const told =
    (/ (?:of|de|del|du|von|à) /.test(term) ? undefined : IN_BRACKETS.exec(after)?.[1]) ??
    (OPENS.test(before) ? undefined : BESIDE.exec(after)?.[1]);
  return told && wholeMeaning(told, term, language);
}

const MOST_WORDS_OF_NAME = 2;

/** Of words that everybody knows, a text tells many a thing. One that few know it explains. */
function isLearnedName(term: string, language: Language) {
  const words = wordsOf(term);
  return (
    words.length <= MOST_WORDS_OF_NAME &&
    rankOf(words[0] ?? '', language) === undefined &&
    !/^\p{Lu}.* \p{Lu}/u.test(term)
  );
}

/** "Dans la mitochondrie, une protéine qui …": there the comma ends what opens the sentence. */
const followsOpening = (before: string, { capitals, finite }: Language) =>
  capitals !== 'nouns' && wordsOf(before).length > 1 && !finite?.test(before);

const explains = (meaning: string, term: string, before: string, language: Language) =>
  isLearnedName(term, language) &&
  !followsOpening(before, language) &&
  saysWhatKind(meaning, language) &&
  (IS_ONE.test(meaning) || newsIn(meaning, term, language.smallWords) >= FEWEST_NEWS_OF_ONE);

/** The terms that a sentence introduces, with their meanings where it gives them whole. `marked` are set bold. */
export function claimsIn(told: string, language: Language, marked: string[] = []): Claim[] {
  if (/[?？؟]$/.test(told)) return [];
  // Notes leave out the last stop.
  const text = /[\p{L}\d)\u{f0000}-\u{fffff}]$/u.test(told) && !isUnspaced(told) ? `${told}.` : told;
  const { isA } = language;
  const isMarked = (term: string) => marked.some((words) => termKey(bareTerm(words)) === termKey(term));
  const explaining = language.explaining ?? [];
  const forms = [
    ...language.defining,
    ...explaining,
    ...(isA && (marked.length > 0 || isSelfContained(text, language)) ? [isA] : []),
  ];
  return forms.flatMap((form): Claim | [] => {
    const { term = '', meaning = '', setting = '', rest = '' } = form.exec(text)?.groups ?? {};
    const bare = bareTerm(term).replace(language.runsOn ?? '', '');
    if (!isTerm(bare, language)) return [];
    if (explaining.includes(form) && !explains(meaning, bare, text.slice(0, text.indexOf(bare)), language)) return [];
    const isPlain = form === isA;
    const whole = meaning
      ? wholeMeaning(setting + meaning + rest, bare, language, isPlain && isMarked(bare))
      : undefined;
    const fewest = text.startsWith(meaning) && IS_ONE.test(meaning) ? FEWEST_NEWS_OF_ONE : FEWEST_NEWS;
    const tellsEnough = whole !== undefined && newsIn(whole, bare, language.smallWords) >= fewest;
    return { term: bare, meaning: tellsEnough ? whole : undefined, isPlain };
  });
}
