// The words of a sentence that may be a term.
import { rankOf } from '../../language/commonWords.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { nounsIn, peopleIn, surnameIn } from '../../language/tagger.ts';
import { wordsOf } from '../../language/words.ts';
import { isAdjective } from '../text/grammar.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import { meaningBeside } from './asides.ts';
import { claimsIn } from './claims.ts';
import { inFull } from './inFull.ts';
import type { Form } from './meanings.ts';
import { MAX_SENTENCE_LENGTH } from './standalone.ts';
import { bareTerm, isTerm, mentionOf, termKey, type Mention } from './terms.ts';

/**
 * `text` is the sentence as it reads on its own, `form` how it says what the term means or that it is a name, and `isBold`
 * tells that its writer marks the term.
 */
export type Candidate = {
  mention: Mention;
  text: string;
  sentence: Sentence;
  isBold: boolean;
  form?: Form;
  meaning?: string;
};

/** Where nouns have capitals, so has the adverb with which a sentence opens: "Damit ist die Aufnahme …" */
const NOUN_ENDING =
  /(?:ung|heit|keit|schaft|t[äa]t|ion|ismus|ese|ose|ase|ik|ie|nis|tum|um|us|or|loge|kunde|stoff|zelle)(?:e?n|s)?$/u;
/** "Wesentlich ist …", "Umgeben sind …", "Hierzu dienen …" */
const NO_NOUN = new RegExp(
  `^(?:${[
    '.*(?:lich|ig|isch|bar|sam|haft|los|voll|weise|mäßig|wert|end|ell|[iï]v|ant|ent|al|är)',
    '(?:\\p{L}{2,5})?(?:be|ent|er|ge|ver|zer)\\p{Ll}+(?:en|t)',
    '(?:da|dar|dem|des|hier|wo|wor|zu)(?:an|auf|aus|bei|dem|durch|für|gegen|halb|in|mit|nach|um|unter|von|vor|zu)',
    '(?:erst|letzt)ere[rs]?',
  ].join('|')})$`,
  'iu',
);

/** The “water equivalent” is one term. */
const isHalfAQuote = ({ before, after }: Mention) => /["“«„]$/.test(before) && /^ [^"”»“«„]{1,40}["”»“]/.test(after);

/** "Die sogenannte Sala terrena" has a name of two words, the second of which is no German one. */
const isCutShort = ({ after }: Mention, language: Language) => {
  const next = language.capitals === 'nouns' && /^ (\p{Ll}{4,})/u.exec(after)?.[1];
  return !!next && !/(?:e[mnrst]?|t)$/.test(next) && rankOf(next, language) === undefined;
};

/** "The cell **hyperpolarizes**" has a verb in bold. */
const mayNameThing = (words: string) => !/\p{Ll}e[ds]$/u.test(words) || nounsIn(words).length > 0;

const opensNoun = (words: string, text: string) =>
  /^\p{Ll}+e[nrs]?$/u.test(words) || (text.startsWith(words) && /^\p{Lu}\p{Ll}+e[rs]?$/u.test(words));

/** Of "die **absolute** Luftfeuchtigkeit", the writer stresses the half that differs. */
function withItsNoun(words: string, text: string, language: Language) {
  const next = text.slice(text.indexOf(words) + words.length);
  const noun =
    language === ENGLISH
      ? isAdjective(words) && /^ \p{Ll}{3,}/u.exec(next)?.[0]
      : language.capitals === 'nouns' && opensNoun(words, text) && /^ \p{Lu}[\p{L}-]+/u.exec(next)?.[0];
  return noun && (language !== ENGLISH || nounsIn(noun).length > 0) ? words + noun : words;
}

function namesNoun(term: string, text: string, { language, writesLarge }: Outline) {
  if (language.capitals !== 'nouns' || !text.startsWith(term)) return true;
  const last = wordsOf(term).at(-1) ?? '';
  // "Schallwellen": few other words than nouns are so rare.
  const isRare = rankOf(last, language) === undefined && !NO_NOUN.test(last);
  return writesLarge(last) || NOUN_ENDING.test(last) || isRare;
}

/** "… known as Frigg's Distaff or Freyja's distaff" */
const GIVES_MORE_NAMES = /^\p{Lu}[^,.]* or (?:the )?\p{Lu}/u;
/** "**Roots**: they hold the tree" */
const IS_LABEL = /^(?::| [-–—=→] |,(?! (?:an?|the|or) ))/;

/** "Anwar **Sadat**" is asked for with his whole name, or not at all. */
const isHalfAName = ({ before, term }: Mention) => {
  const [first = ''] = /\p{Lu}\p{Ll}+ $/u.exec(before) ?? [];
  return first !== '' && /^\p{Lu}\p{Ll}+$/u.test(term) && peopleIn(first + term)[0] === first + term;
};

/** Whether a term whose meaning can't be lifted from its sentence is worth a gap in it. */
function mayBeAsked({ mention, isBold, form }: Candidate, { language, stressesInBold }: Outline) {
  const { before, term, after } = mention;
  if (!isBold) return form === 'defines' && !GIVES_MORE_NAMES.test(term + after);
  // "It helps to **guide the waves**"
  if (patternsOf(language).acting?.test(term)) return false;
  if (stressesInBold && !/\p{Ll} (?:de )?\p{Lu}/u.test(term)) return false;
  if (language === ENGLISH && isHalfAName(mention)) return false;
  if (before === '' && IS_LABEL.test(after)) return false;
  return (patternsOf(language).beforeNoun?.test(before) ?? true) || form === 'defines';
}

/** "AC" of "AC/DC" */
const isCutAtStroke = (term: string, text: string) => text.includes(`${term}/`) || text.includes(`/${term}`);

/** "Additionally, salt is a …": what it is was told before. */
const ADDS_REMARK = /^(?:Additionally|Also|Furthermore|In addition|Moreover), /;

/** "Ada Byrne", "the Harbour Trust": whoever is named once is an example, and not what the text teaches. */
function isNamedInPassing(term: string, sentence: Sentence, { language, sentences, marksTerm }: Outline) {
  if (
    language !== ENGLISH ||
    sentence === sentences[0] ||
    !/^\p{Lu}\p{Ll}+(?:['’]s)?(?: (?:and|for|in|of|the|\p{Lu}[\p{L}\d-]*))* \p{Lu}\p{Ll}+$/u.test(term)
  )
    return false;
  const name = (surnameIn(term) ?? term).toLowerCase();
  const isAgain = ({ position, heading, text }: Sentence) =>
    heading?.toLowerCase().includes(name) || (position !== sentence.position && text.toLowerCase().includes(name));
  return !marksTerm(term) && !sentences.some(isAgain);
}

/** "The sea is a flat plate", below "Assumptions", is true of the model alone. */
const SETS_UP = /^(?:[\p{L}-]+ )?(?:assumptions?|set-?up)(?: |$)/iu;

/** "Orbex is a maker of lamps" gives an example, unless the text is about that firm. */
const IS_FIRM =
  /^(?:an?|the) (?:[\p{L}-]+,? ){0,4}(?:airline|arm|brand|chain|company|corporation|firm|maker|manufacturer|retailer|start-?up|subsidiary|supplier)(?!\p{L})/iu;
const isExampleOfFirm = (term: string, meaning: string | undefined, { heading }: Sentence, outline: Outline) =>
  outline.language === ENGLISH &&
  IS_FIRM.test(meaning ?? '') &&
  wordsOf(term).every((word) => /^\p{Lu}/u.test(word) && !outline.writesSmall(word)) &&
  ![outline.title, heading].some((title) => title?.includes(term));

/** "Whereas a river flows, …" */
const OPENS_CLAUSE = /^(?:although|whereas|while) /i;

export function candidatesIn(sentence: Sentence, outline: Outline): Candidate[] {
  const { language } = outline;
  const { entry } = sentence;
  if ((entry && !entry.isBare) || sentence.isStep || sentence.text.length > MAX_SENTENCE_LENGTH) return [];
  const text = entry?.meaning ?? inFull(sentence, outline);
  const isVague = (term: string) =>
    patternsOf(language).vague?.test(term.split(/ (?:de[rs]?|del|du|of|von|in|for|to) /)[0] ?? '') ?? false;
  const isMarked = (term: string) => sentence.bold.some((words) => words.includes(term));
  const claims = claimsIn(text, language).filter(
    ({ term, form, meaning }) =>
      (!isVague(term) || isMarked(term)) &&
      namesNoun(term, text, outline) &&
      !OPENS_CLAUSE.test(term) &&
      !(sentence.isListed && text.startsWith(`${term}:`)) &&
      !isCutAtStroke(term, text) &&
      !(form === 'is' && (ADDS_REMARK.test(sentence.text) || SETS_UP.test(sentence.heading ?? ''))) &&
      !isExampleOfFirm(term, meaning, sentence, outline) &&
      (form === 'defines' || isMarked(term) || !isNamedInPassing(term, sentence, outline)),
  );

  const candidatesFor = (words: string, isBold: boolean): Candidate[] => {
    const term = bareTerm(words);
    const mention = isTerm(term, language) ? mentionOf(term, text) : undefined;
    if (!mention || isHalfAQuote(mention) || isCutShort(mention, language)) return [];
    if (language.capitals === 'nouns' && !/\p{Lu}/u.test(term)) return [];
    const known = { mention, text, sentence, isBold };
    const own = claims.filter(({ term: claimed, form, meaning = '' }) => {
      // Only bold print cuts a longer name short: "la **presión de vapor** del agua es …"
      if (!isBold) return claimed === words;
      // "El coste fijo medio es el **coste fijo** por unidad" defines what has the longer name.
      if (termKey(claimed) !== termKey(term) && termKey(meaning).includes(termKey(term))) return false;
      // "The **slope** of the road determines …" tells of that slope alone.
      return form === 'does'
        ? termKey(claimed) === termKey(term)
        : `${termKey(claimed)} `.startsWith(`${termKey(term)} `);
    });
    const explained = own.filter(({ meaning }) => meaning);
    const beside = isBold && explained.length === 0 ? meaningBeside(mention, language) : undefined;
    const form = claims.find(({ term: claimed }) => claimed.includes(mention.term))?.form;
    const told: Candidate[] = beside
      ? [{ ...known, form: 'beside', meaning: beside }]
      : explained.map((claim) => ({ ...known, ...claim }));
    // Where its meaning proves too thin, the sentence around the term may still lead to it.
    const asked = { ...known, form };
    // "A ___ is a country in Europe" asks for no one thing either.
    const saysTooLittle = explained.length === 0 && own.some(({ form: said }) => said === 'is');
    return !saysTooLittle && mayBeAsked(asked, outline) ? [...told, asked] : told;
  };

  const marked = sentence.bold.filter((words) => language !== ENGLISH || mayNameThing(words));
  const bold = (entry ? [] : marked).flatMap((words) => candidatesFor(withItsNoun(words, text, language), true));
  // The writer's own marks say best where a term begins and ends.
  const overlapsBold = (term: string) =>
    bold.some(({ mention }) => mention.term.includes(term) || term.includes(mention.term));
  const claimed = new Set(claims.map(({ term }) => term).filter((term) => !overlapsBold(term)));
  return [...bold, ...Array.from(claimed).flatMap((term) => candidatesFor(term, false))];
}
