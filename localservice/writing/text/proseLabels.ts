// Amid prose, many a line has the form "Term: meaning" and tells anything but a meaning.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { hasVerb } from '../../language/tagger.ts';
import { contentWords, fold, wordSet, wordsOf } from '../../language/words.ts';
import { namesThing } from './grammar.ts';
import { opensWithInfinitive } from './infinitives.ts';
import { FORMULA, hasFormula, unseal } from './markup.ts';
import { patternsOf, saysByVerb } from './patterns.ts';

type Line = { term: string; meaning: string };

const CLAUSE_WORDS = wordSet(`is are was were has have had do does can will this these that it we you they there here
  where if when que dass following follows include includes means namely ist sind est sont`);
/** "Established in two ways" */
const LACKS_SUBJECT = /^\p{L}+ed (?:in|by|on|as|with|to|for|from|at) /u;

export const MAX_TERM_WORDS = 5;

export function readsLikeTerm(term: string) {
  // In "IT service", no pronoun opens a clause.
  const words = wordsOf(term.replace(/[(（].*[)）]$/, '').replace(/\bIT\b/g, 'I.T.')).map(fold);
  if (LACKS_SUBJECT.test(term) || /[\u{1d400}-\u{1d7ff}]/u.test(term)) return false;
  if (
    words.length > MAX_TERM_WORDS ||
    /[!?;。、،]|^\(|\([^)]*$|(?<! vs?)\. | (?:an?|the|eine?[mnrs]?|une?|una)$/.test(term)
  )
    return false;
  return words.length === 1 || !words.some((word) => CLAUSE_WORDS.has(word));
}

const namesOneThing = (term: string) =>
  readsLikeTerm(term) && !hasFormula(term) && !/ \/ |^\d+\/\d|\d[.,]\d|["“”«»*+=,]/.test(term);

const IS_FORMULA = new RegExp(`^${FORMULA}\\.?$`, 'u');
/** "120 µg/m³" */
const IS_MEASURE = /^\$+\s*[\d.,]+[^=]*$/;
export const isFormula = (meaning: string) => IS_FORMULA.test(meaning) && !IS_MEASURE.test(unseal(meaning));

/** "A court order", "the process", "taxes that" */
const ENGLISH_OPENING = /^(?:an?|any|anyone|the|when|where) |^[\p{L}-]{3,}s (?:that|who|which) /iu;
/** "The Act of 1934 created …" has the form of a thing alone. */
const IS_PHRASE = /^(?:an?|any|when|where) |^the (?:[\p{L}-]+ ){1,4}(?:of|for|in|between|from) (?!\d)/iu;
const THINGS = /^(?:eine?|der|die|das|une?|la|les?|des|una?|el|l[ao]s|un[ao]s|il|lo|uma?) |^l['’]/i;
/** "ein großer See", and no verb yet */
const GERMAN_OPENING =
  /^(?:(?:[Ee]ine?|[Dd](?:er|ie|as)|[Jj]ede[rs]?) )?(?:\p{L}[\p{Ll}-]+(?:e|er|es),? ){0,3}\p{Lu}[\p{L}-]+$/u;
const FEWEST_WORDS = 3;
const LONGEST_OPENING = 4;
/** "Gracias a que …", "El barco lleva lo que …" */
const NO_NOUN_AHEAD = / (?:a|lo)$/;
const FEWEST_WORDS_OF_KIND = 5;

/** "A court order that …", while "Court orders often take time" is a remark under a heading of its own. */
export function saysWhatItIs(meaning: string, language: Language) {
  if (wordsOf(meaning).length < FEWEST_WORDS || /[?!]$|\.\.\.$|→|[=-]>|: |; .*; /.test(meaning)) return false;
  // Of a language whose definitions are unknown, the line's form has to do.
  const tellsApart = patternsOf(language).difference;
  if (!tellsApart) return true;
  const difference = tellsApart.exec(meaning);
  if (language === ENGLISH)
    return (
      ENGLISH_OPENING.test(meaning) &&
      namesThing(meaning) &&
      (difference
        ? !hasVerb(meaning.slice(0, difference.index))
        : contentWords(meaning).length > 1 && IS_PHRASE.test(meaning))
    );
  if (!difference) return false;
  const opening = meaning.slice(0, difference.index).trim();
  if (language.capitals === 'nouns') return GERMAN_OPENING.test(opening);
  const [first = ''] = wordsOf(opening);
  return (
    wordsOf(opening).length <= LONGEST_OPENING &&
    !NO_NOUN_AHEAD.test(opening) &&
    !opensWithInfinitive(meaning) &&
    !saysByVerb(meaning, language) &&
    (THINGS.test(opening) ||
      (wordsOf(meaning).length >= FEWEST_WORDS_OF_KIND &&
        /^\p{L}[^,]*$/u.test(opening) &&
        !language.smallWords.has(fold(first))))
  );
}

/** "1789: The Bastille falls" */
export const tellsEvent = ({ term, meaning }: Line, language: Language) =>
  /^\d{3,4}(?: (?:BCE?|CE|AD))?$/.test(term) &&
  (language === ENGLISH ? hasVerb(meaning) : (patternsOf(language).finite?.test(meaning) ?? true));

/** A name alone, without a verb that makes a sentence of it. */
export const namesSomething = (term: string, language: Language) =>
  namesOneThing(term) &&
  !language.smallWords.has(fold(wordsOf(term)[0] ?? '')) &&
  !(language === ENGLISH ? hasVerb(term) : patternsOf(language).finite?.test(term));

const LEADS_TO_FORMULA =
  /^(?:eigenschaft|formula|formule|propiedad|property|propriété)$|^(?:\p{L}+(?:ando|iendo)|also|alors|donc|daraus|donde|entonces|folgende\p{L}*|hence|luego|so|sujeto|then|thus|where|with)(?!\p{L})|,/iu;

/** "Area of a circle", while "For the circle we find" is the beginning of a sentence that ends in its formula. */
export const namesFormula = (term: string, language: Language) =>
  !LEADS_TO_FORMULA.test(term) &&
  !language.smallWords.has(fold(wordsOf(term)[0] ?? '')) &&
  !(language === ENGLISH
    ? hasVerb(term)
    : [patternsOf(language).finite, patternsOf(language).acting].some((verb) => verb?.test(term)));

/** "II: safe use of the harbour" */
const IS_NUMERAL = /^(?:II|III|IV|VI{1,3}|IX)$/;

/** "Roots: deep and strong" tells something of the roots. "Reformers fought three evils: drink, …" is a sentence. */
export const labelsNote = ({ term, meaning }: Line, language: Language) =>
  !IS_NUMERAL.test(term) && wordsOf(meaning).length > 1 && !/[?!]$/.test(meaning) && namesSomething(term, language);
