// What speaks for a card, or against it.
import { rankOf } from '../../language/commonWords.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { lookUp } from '../../language/wordnet.ts';
import { baseForm, contentWords, tally, wordsOf } from '../../language/words.ts';
import { isFieldName } from '../text/fields.ts';
import { isClause, namesThing } from '../text/grammar.ts';
import { differsInNumber } from '../text/grammaticalNumber.ts';
import { isKindOfThing, mayBeKindOfThing } from '../text/kinds.ts';
import { clarityOf } from '../text/labelledMeanings.ts';
import { hasFormula } from '../text/markup.ts';
import { saysWhatKind } from '../text/openings.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { patternsOf, saysByVerb } from '../text/patterns.ts';
import { endsInStop } from '../text/sentences.ts';
import { isLearned } from '../text/termLists.ts';
import type { Form } from './meanings.ts';
import { isSelfContained } from './standalone.ts';
import { termKey, type Mention } from './terms.ts';

/** What a text tells of a term: its meaning, or the sentence around it. */
export type Told = { mention: Mention; told: string; sentence: Sentence; form?: Form; isBold: boolean };

type Text = {
  outline: Outline;
  language: Language;
  /** The positions of the sentences that use a term. */
  usesOf: (term: string) => number[];
  /** How many sentences use a word, by its base form. */
  wordUses: Map<string, number>;
  /** How many lines each list or table has. */
  listLengths: Map<string, number>;
  /** The same with its notes, and how many of all these explain a word that everyday language seldom uses. */
  labelCounts: Map<string, number>;
  termCounts: Map<string, number>;
  /** Where the text says what a term means: in its prose, behind labels, and behind those that may as well label remarks. */
  explained: Record<'prose' | 'lines' | 'notes', ReadonlySet<number>>;
  /** The share of whole sentences */
  wholeSentences: number;
  /** The share of those with code */
  code: number;
};

const MOST_WORDS = 25;
/** As much as a formula says. */
const FORMULA_WORDS = 8;
/** An article and two adjectives */
const MOST_AHEAD_OF_KIND = 4;
const MOST_USES = 11;
const FEWEST_LINES = 4;
/** The rank of a word that no list of common words holds. */
const RARE = 60_000;

const SEVERAL = / (?:and|und|et|y|vs\.?|&) /;
/** A backtick, sealed or not, and the signs that seldom stand elsewhere */
const HAS_CODE = /[{}<>`\u{f0060}]/u;

const shareOf = (sentences: Sentence[], has: (text: string) => boolean) =>
  sentences.filter(({ text }) => has(text)).length / sentences.length;

/** Its company: what else the text explains in the same way. */
const companyOf = ({ sentence: { position } }: Told, places: ReadonlySet<number>) =>
  Math.log1p(places.size - Number(places.has(position)));

const NEAR = [-4, -3, -2, -1, 1, 2, 3, 4];
const companyNear = ({ sentence: { position } }: Told, places: ReadonlySet<number>) =>
  Math.log1p(NEAR.filter((distance) => places.has(position + distance)).length);

/** The list or table to which a line belongs. */
const listOf = ({ heading, entry }: Sentence) => `${heading} ${entry?.field !== undefined}`;

const ranksOf = ({ mention }: Told, { language }: Text) =>
  wordsOf(mention.term).map((word) => Math.log1p(rankOf(word, language) ?? RARE));

/** What the dictionary says of "cells" under "cell", and of "corpus callosum" under its whole name. */
function explanationOf(term: string) {
  const words = wordsOf(term.toLowerCase());
  const names = [words, [...words.slice(0, -1), baseForm(words.at(-1) ?? '')]]
    .map((each) => each.join('_'))
    .filter((name) => /^[a-z]/.test(name));
  const related = names.map((name) => lookUp(name, ['noun']).related).find(({ size }) => size > 0) ?? [];
  return new Set(Array.from(related).flatMap((word) => contentWords(word.replaceAll('_', ' '))));
}

/** Two words of one family, such as "graph" and "graphs" */
const SAME_START = 5;
const MOST_WORDS_TO_KIND = 2;

/** "A closed question: a question that …" */
function takesUpTerm({ mention, told }: Told, { language }: Text) {
  const startOf = (word: string) => word.slice(0, SAME_START);
  const own = contentWords(mention.term, language.smallWords).map(startOf);
  return contentWords(told, language.smallWords)
    .slice(0, MOST_WORDS_TO_KIND)
    .some((word) => own.includes(startOf(word)));
}

/** "The ratio of …", "a fast process that …", while what "protects the area" may be of any kind */
function namesKind({ told, form }: Told, { language }: Text) {
  const isKind = form === 'does' ? isKindOfThing : mayBeKindOfThing;
  return wordsOf(told)
    .slice(0, MOST_AHEAD_OF_KIND)
    .some((word) => isKind(baseForm(word), language) || isKind(word, language));
}

/** "The liver cleans the blood", where a thing is to be named */
function tellsEvent({ told }: Told, { language }: Text) {
  if (hasFormula(told)) return false;
  if (language === ENGLISH) return isClause(told) || !namesThing(told);
  return saysByVerb(told, language);
}

const SIGNALS = {
  /** The more is told, the better a card can be answered. */
  length: ({ told }) => Math.log1p(Math.min(MOST_WORDS, wordsOf(told).length + (hasFormula(told) ? FORMULA_WORDS : 0))),
  /** More than that is hard to learn by heart. */
  isLong: ({ told }) => wordsOf(told).length > MOST_WORDS,
  /** "An organ that …" tells it from other organs. */
  tellsApart: ({ told }, { language }) => patternsOf(language).difference?.test(told) ?? false,
  /** "A reason for …", "a danger to …" */
  lacksKind: ({ told }, { language }) => !saysWhatKind(told, language),
  /** From 0, where it names no kind of thing, to 2. */
  clarity: ({ told }, { language }) => clarityOf(told, language),
  /** Notes write a meaning small, and a sentence with a capital. */
  opensSmall: ({ told }) => /^\p{Ll}/u.test(told),
  namesKind,
  takesUpTerm,
  /** "Taxes: a sum that …" */
  differsInNumber: ({ mention, told }, { language }) => differsInNumber(mention.term, told, language),
  leans: ({ told }, { language }) => !isSelfContained(told, language),
  isEvent: tellsEvent,
  /** Figures, names and the past tell what was once, unless the writer marks it as something to know. */
  hasFigures: ({ told, isBold }) => !isBold && /\d/.test(told),
  hasNames: ({ told, isBold }, { language }) => !isBold && language.capitals !== 'nouns' && / \p{Lu}\p{Ll}/u.test(told),
  /** The writer sets the term bold, here or elsewhere. */
  isBold: ({ isBold }) => isBold,
  isMarked: ({ mention }, { outline }) => outline.marksTerm(mention.term),
  saysIs: ({ form }) => form === 'is',
  saysMeans: ({ form }) => form === 'defines',
  saysOutright: ({ form }, { language }) => form === 'defines' && (patternsOf(language).definesOutright ?? false),
  opensSentence: ({ mention }) => mention.before.length < 'Eine '.length + 1,

  uses: ({ mention }, { usesOf }) => Math.log(usesOf(mention.term).length || 1),
  /** How much of what is told the text takes up where it comes back to the term. */
  echoes({ mention, sentence, told }, { usesOf, outline, language }) {
    const words = new Set(contentWords(told, language.smallWords));
    const others = usesOf(mention.term).filter((position) => position !== sentence.position);
    const own = new Set(contentWords(mention.term, language.smallWords));
    const near = new Set(others.flatMap((position) => outline.sentenceAt.get(position)?.contentWords ?? []));
    return Math.min(4, [...words].filter((word) => !own.has(word) && near.has(word)).length);
  },
  /** How many words of what is told the dictionary uses as well to explain the term. */
  agreesWithDictionary({ mention, told }, { language }) {
    const explained = language === ENGLISH ? explanationOf(mention.term) : new Set();
    return Math.min(3, new Set(contentWords(told).filter((word) => explained.has(word))).size);
  },
  isInDictionary: ({ mention }, { language }) => language === ENGLISH && explanationOf(mention.term).size > 0,
  /** Which share of its uses comes before this one: a text first says what a thing is. */
  lateness({ mention, sentence }, { usesOf }) {
    const uses = usesOf(mention.term);
    return Math.max(0, uses.indexOf(sentence.position)) / (uses.length || 1);
  },
  rarestWord: (about, text) => Math.max(0, ...ranksOf(about, text)),
  /** How often the text returns to what a line explains. */
  wordUses: ({ mention }, { wordUses }) =>
    Math.log1p(Math.min(MOST_USES, wordUses.get(baseForm(wordsOf(mention.term).at(-1) ?? '')) ?? 0)),
  isName: ({ mention }) => /^\p{Lu}.* \p{Lu}/u.test(mention.term),
  namesSeveral: ({ mention }) => SEVERAL.test(mention.term),
  /** "Oxygen: Symbol", "Funciones": a column that tables have for any thing */
  asksForField: ({ mention }) => isFieldName(mention.term),
  /** "Gross domestic product (GDP)" */
  hasAside: ({ mention }) => /\p{L}{3}.* \([^()\d]{2,}\)/u.test(mention.term),

  inHeading: ({ mention, sentence }) => ` ${termKey(sentence.heading ?? '')} `.includes(` ${termKey(mention.term)} `),
  isPoint: ({ sentence }) => sentence.isListed,
  listLength: ({ sentence }, { listLengths }) => Math.log1p(listLengths.get(listOf(sentence)) ?? 0),
  termsBeside: ({ sentence }, { labelCounts, termCounts }) =>
    (termCounts.get(listOf(sentence)) ?? 0) / (labelCounts.get(listOf(sentence)) ?? 1),
  /** A text that explains many terms means to do so, and one that explains few has other things to tell. */
  meanings: (about, { explained }) => companyOf(about, explained.prose),
  meaningsNear: (about, { explained }) => companyNear(about, explained.prose),
  lines: (about, { explained }) => companyOf(about, explained.lines),
  linesNear: (about, { explained }) => companyNear(about, explained.lines),
  notes: (about, { explained }) => companyOf(about, explained.notes),
  notesNear: (about, { explained }) => companyNear(about, explained.notes),
  textLength: (_, { outline }) => Math.log(outline.sentences.length),
  isProse: (_, { wholeSentences }) => wholeSentences,
  /** In a text full of commands, a label stands above what they do. */
  showsCode: (_, { code }) => code,
  /** It stands below a title such as "Glossary". */
  isMeant: ({ sentence }) => sentence.entry?.isMeant ?? false,
  /** "Influence: …", alone amid prose, labels a remark. */
  isStray: ({ sentence }, { listLengths }) => (listLengths.get(listOf(sentence)) ?? 0) < FEWEST_LINES,
} satisfies Record<string, (about: Told, text: Text) => number | boolean>;

export type Signal = keyof typeof SIGNALS;

export function signalsIn(outline: Outline, usesOf: (term: string) => number[], explainedInProse: ReadonlySet<number>) {
  const { sentences, language } = outline;
  const labelled = sentences.filter(({ entry }) => entry);
  const text: Text = {
    outline,
    language,
    usesOf,
    wordUses: tally(sentences.flatMap(({ words }) => [...new Set(words.map(baseForm))])),
    listLengths: tally(labelled.filter(({ entry }) => !entry?.isBare).map(listOf)),
    labelCounts: tally(labelled.map(listOf)),
    explained: {
      prose: explainedInProse,
      lines: new Set(labelled.filter(({ entry }) => !entry?.isBare).map(({ position }) => position)),
      notes: new Set(labelled.filter(({ entry }) => entry?.isBare).map(({ position }) => position)),
    },
    wholeSentences: shareOf(sentences, endsInStop),
    code: shareOf(sentences, (said) => HAS_CODE.test(said)),
    termCounts: tally(labelled.filter(({ entry }) => isLearned(entry?.term ?? '', language)).map(listOf)),
  };
  return (about: Told, signal: Signal) => Number(SIGNALS[signal](about, text));
}
