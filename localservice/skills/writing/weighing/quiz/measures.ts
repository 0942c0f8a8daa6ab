// Measures a quiz question: what it asks, and how its wrong options stand beside the right one. `weights.json` tells what the
// measures say together.
import { ENGLISH } from '../../../../ground/language/languages/english.ts';
import type { Language } from '../../../../ground/language/languages/language.ts';
import { remembering } from '../../../../ground/language/remembering.ts';
import { tokensOf } from '../../../../ground/language/tokens.ts';
import { likenessOf } from '../../../../ground/language/wordnet.ts';
import { baseForm, contentWords, fold, wordsOf } from '../../../../ground/language/words.ts';
import type { Digest } from '../../digest.ts';
import type { Sentence } from '../../page/page.ts';
import { presentedBy, type Fact } from '../../terms/fact.ts';
import type { Term } from '../../terms/terms.ts';
import { named, type Measure, type Measures } from '../measures.ts';

/** `fact` is what the text tells by it, and `term` what is known of its word. */
export type Option = { text: string; key: string; fact?: Fact; term?: Term };
type Form = 'term' | 'meaning' | 'likes' | 'reason' | 'gap' | 'number';
export type Posed = { form: Form; fact: Fact; question: string; right: Option };

/** A word of fewer letters gives nothing away. */
const LETTERS_TOLD = 4;
const LETTERS_IN_COMMON = 5;
const NEAR = 30;
const SHORT = 8;
const MOST_KEPT = 20_000;

const stemsOf = remembering(
  (text) =>
    new Set(
      wordsOf(text).flatMap((word) =>
        word.length >= LETTERS_TOLD ? word.slice(0, LETTERS_TOLD + 1).toLowerCase() : [],
      ),
    ),
  MOST_KEPT,
);

/** "Passive transport" is told by "a passive process of transport". */
const isSaidIn = (term: string, text: string) =>
  text.toLowerCase().includes(term.toLowerCase()) ||
  (stemsOf(term).size > 0 && stemsOf(term).isSubsetOf(stemsOf(text)));

/** How much of what the one says is said by the other. */
const shareOf = (one: string, other: string) =>
  stemsOf(one).intersection(stemsOf(other)).size / Math.max(1, stemsOf(one).size);

/**
 * Whether the question repeats letters of the right option, as "pièce" does of "empiècement", or a word of it, and of no
 * other.
 */
export function givesAway(question: string, right: string, wrong: string[], { smallWords }: Language) {
  const [asked, answer, ...others] = [question, right, ...wrong].map(fold) as [string, string, ...string[]];
  const runs = Array.from({ length: Math.max(0, answer.length - LETTERS_IN_COMMON + 1) }, (_, at) =>
    answer.slice(at, at + LETTERS_IN_COMMON),
  );
  const words = new Set(contentWords(asked, smallWords));
  const isOwn = (part: string) => !others.some((other) => other.includes(part));
  return (
    runs.some((run) => /^\p{L}+$/u.test(run) && asked.includes(run) && isOwn(run)) ||
    contentWords(answer, smallWords).some((word) => words.has(word) && isOwn(word))
  );
}

const nounOf = (text: string) => baseForm(text).replaceAll(/[\s-]+/g, '_');

/** How many times longer the one is, as a power of two. Among short words it makes no difference. */
const timesLonger = (one: string, other: string) => Math.log2((one.length + SHORT) / (other.length + SHORT));

/** The words behind which a term stands. */
const wordsAhead = remembering(
  ({ places }: Term) => new Set(places.map(({ sentence, from }) => sentence.tokens[from - 1]?.low)),
  MOST_KEPT,
);

export function measuringQuiz({ language, facts, gaps }: Digest) {
  const explained = presentedBy([...facts, ...gaps]);
  const shapeOf = remembering((text) => {
    const tokens = tokensOf(text, language);
    const own = tokens.filter(({ kind }) => kind !== 'article');
    return {
      opens: own[0]?.kind,
      ends: own.at(-1)?.kind,
      words: tokens.length,
    };
  }, MOST_KEPT);

  function ofTerms(right: Term, other: Term, asked?: Sentence): Measure[] {
    const place = asked && right.places.find(({ sentence }) => sentence === asked);
    const ahead = place && asked.tokens[place.from - 1];
    return [
      ['of another kind', right.kind !== other.kind],
      ['fits the word ahead', ahead !== undefined && wordsAhead(other).has(ahead.low)],
      ['explained', explained.has(other)],
      ['explained alike', explained.has(other) && explained.has(right)],
      ['worth', Math.max(-1, Math.min(3, other.weight)) / 3],
      ['worth less', Math.max(0, Math.min(2, right.weight - other.weight)) / 2],
    ];
  }

  function ofOption({ form, fact, question, right }: Posed, other: Option): Measure[] {
    const [own, its] = [shapeOf(right.text), shapeOf(other.text)];
    const likeness =
      language === ENGLISH && form !== 'meaning' ? likenessOf(nounOf(right.text), nounOf(other.text)) : 0;
    const places = other.term?.places.map(({ sentence }) => sentence) ?? (other.fact ? [other.fact.sentence] : []);
    const far = Math.min(...places.map(({ position }) => Math.abs(position - fact.sentence.position)));
    return [
      ['opens otherwise', own.opens !== its.opens],
      ['ends otherwise', own.ends !== its.ends],
      ['ends with the same letters', fold(right.text).slice(-3) === fold(other.text).slice(-3)],
      ['a word in common', shareOf(right.text, other.text) > 0],
      ['more or fewer words', Math.min(3, Math.abs(own.words - its.words)) / 3],
      ['likeness', likeness ?? 0],
      ['far', Number.isFinite(far) ? far / (far + NEAR) : 0],
      ['said in the question', isSaidIn(other.text, question)],
      ['not told of', form === 'term' && other.fact === undefined],
      ...(right.term && other.term ? ofTerms(right.term, other.term, form === 'gap' ? fact.sentence : undefined) : []),
      [
        'in the same list',
        right.fact?.sentence.pair !== undefined && right.fact.sentence.pair.list === other.fact?.sentence.pair?.list,
      ],
    ];
  }

  /** Words are to be of one kind, and what is longer of one form. Of several options, each counts for its part. */
  function ofOptions(posed: Posed, wrong: Option[]): Measures {
    const sort = /term|gap|number/.test(posed.form) ? 'word' : 'phrase';
    const sums: Measures = new Map();
    for (const [name, value] of wrong.flatMap((other) => ofOption(posed, other)))
      if (value) sums.set(`${sort}: ${name}`, (sums.get(`${sort}: ${name}`) ?? 0) + Number(value) / wrong.length);
    return sums;
  }

  function ofQuestion({ form, fact, question, right }: Posed, wrong: Option[]): Measure[] {
    const texts = wrong.map(({ text }) => text);
    const all = [right.text, ...texts];
    return [
      ['always', 1],
      [form, 1],
      ['worth', Math.max(-3, Math.min(3, fact.weight))],
      ['lengths differ', Math.max(...all.flatMap((one) => all.map((other) => timesLonger(one, other))))],
      ['numbers among words', new Set(all.map((text) => /\d/.test(text))).size > 1],
      ['given away', givesAway(question, right.text, texts, language)],
      ['told again', Math.min(4, right.term ? right.term.places.length - 1 : 0) / 4],
    ];
  }

  return {
    ofOptions,
    ofWhole: (posed: Posed, wrong: Option[]): Measures =>
      new Map([...named(ofQuestion(posed, wrong)), ...ofOptions(posed, wrong)]),
  };
}
