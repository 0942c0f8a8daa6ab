// Rules propose what a text explains. Here is weighed which of it is worth a card.
import { nounsIn } from '../text/grammar.ts';
import { ENGLISH } from '../text/languages.ts';
import { FORMULA, unseal } from '../text/markup.ts';
import type { Outline } from '../text/outline.ts';
import { baseForm, tally, wordsOf } from '../text/words.ts';
import type { TermFact } from './fact.ts';
import { termKey } from './terms.ts';

/** Learnt from 950 cards of 120 texts, judged as a strict teacher would, a false meaning counting as three faults. */
const WEIGHTS = {
  /** The more is told, the better a card can be answered. */
  length: 0.9,
  /** A term that its writer sets bold or introduces by name. */
  isMarked: 0.9,
  isInHeading: 2,
  /** How often the text returns to what a line of its own explains. */
  uses: 0.9,
  /** A text that explains many things explains them well. */
  density: 0.6,
  /** Points of a list tell parts of something. */
  isPoint: -1.5,
  /** "Influence: …", alone amid prose, labels a remark. */
  isStray: -2.4,
  /** "Ozone: 120 µg/m³" */
  isMeasure: -1.5,
  /** "Water: the only …", "the other …" tells a property. */
  isRole: -2.4,
  /** "Growth and climate" */
  namesSeveral: -3,
  /** "inefficient" */
  namesNothing: -1.6,
  termLength: -0.25,
  isBroken: -0.9,
};
type Signal = keyof typeof WEIGHTS;
const SIGNALS = Object.keys(WEIGHTS) as Signal[];
const BAR = 2;
/** Of a text that would be left with fewer, the best of the rest may stay, as far as this bar. */
const FEWEST = 2;
const LOW_BAR = 0.8;
const FEWEST_SENTENCES = 30;
const LIST_SHARE = 0.8;

const MOST_WORDS = 25;
const MOST_TERM_WORDS = 5;
const MOST_USES = 11;
const FEWEST_LINES = 4;
const MEASURE_WORDS = 4;
const USUAL_DENSITY = 0.08;
const LEAST_DENSITY = -2.5;

const SEVERAL = / (?:and|und|et|y|vs\.?|&) /;
const MEASURE = /^[^\p{L}=]*\d[^=]*$/u;
const BROKEN = /[\\^`•→~|*<>´]|--/;
const ODD_IN_TERM = /[=?:]/;
const FORMULAS = new RegExp(FORMULA, 'gu');
const ROLE = new RegExp(
  `^(?:${[
    '(?:the |an? )?(?:[^ ]+ )?(?:only|most|other|first|common|main|primary)',
    "(?:l[ea]s? |l['’]|une? )(?:[^ ]+ )?(?:seule?|première?|principale?|plus|autre)",
    '(?:el|los|las?|una?) (?:[^ ]+ )?(?:únic[oa]|más|primer[oa]?|principal|otr[oa])',
    '(?:die|der|das|eine?) (?:einzige|erste|wichtigste|häufigste|andere)',
  ].join('|')})(?![^ ,])`,
  'iu',
);

const isLine = ({ sentence }: TermFact) => sentence.entry !== undefined;
/** The list or table to which a line belongs. */
const listOf = ({ sentence }: TermFact) => `${sentence.heading} ${sentence.entry?.field !== undefined}`;

function weigherFor(facts: TermFact[], { sentences, language }: Outline) {
  const uses = tally(sentences.flatMap(({ words }) => [...new Set(words.map(baseForm))]));
  const lines = tally(facts.filter(isLine).map(listOf));
  const density = Math.max(LEAST_DENSITY, Math.log(facts.length / sentences.length / USUAL_DENSITY));

  function signalsOf(fact: TermFact): Record<Signal, number | boolean> {
    const { term, sentence } = fact;
    const isGap = fact.kind === 'term';
    const isInLine = isLine(fact);
    const told = isGap ? `${fact.gap.before} ${fact.gap.after}` : fact.meaning.text;
    const [words, termWords, key] = [wordsOf(told), wordsOf(term), termKey(term)];
    return {
      length: Math.log(Math.min(MOST_WORDS, words.length + 1)),
      isMarked: !!fact.isNamed || (!isGap && !isInLine && sentence.bold.some((bold) => termKey(bold).includes(key))),
      isInHeading: isGap && ` ${termKey(sentence.heading ?? '')} `.includes(` ${key} `),
      uses: isInLine && Math.log1p(Math.min(MOST_USES, uses.get(baseForm(termWords.at(-1) ?? '')) ?? 0)),
      density: !isInLine && density,
      isPoint: !isInLine && sentence.isListed,
      isStray: isInLine && (lines.get(listOf(fact)) ?? 0) < FEWEST_LINES,
      isMeasure: isInLine ? words.length < MEASURE_WORDS && MEASURE.test(unseal(told)) : !isGap && /\d/.test(told),
      namesSeveral: SEVERAL.test(term),
      namesNothing: language === ENGLISH && (isGap || isInLine) && nounsIn(term).length === 0,
      termLength: Math.min(MOST_TERM_WORDS, termWords.length),
      isRole: !isGap && ROLE.test(told),
      isBroken: ODD_IN_TERM.test(term) || BROKEN.test(`${term} ${told}`.replace(FORMULAS, '')),
    };
  }

  return (fact: TermFact) => {
    const signals = signalsOf(fact);
    return SIGNALS.reduce((worth, signal) => worth + WEIGHTS[signal] * Number(signals[signal]), 0);
  };
}

/** Whoever pastes a few lines, or a list and nothing else, means all of it. */
const isMeantWhole = (facts: TermFact[], { sentences }: Outline) =>
  sentences.length < FEWEST_SENTENCES || facts.filter(isLine).length > sentences.length * LIST_SHARE;

/** The facts that are worth a card, in their order. */
export function worthwhile(facts: TermFact[], outline: Outline) {
  if (isMeantWhole(facts, outline)) return facts;
  const worthOf = weigherFor(facts, outline);
  const worth = new Map(facts.map((fact) => [fact, worthOf(fact)]));
  const reaches = (bar: number) => (fact: TermFact) => (worth.get(fact) ?? 0) >= bar;
  const good = facts.filter(reaches(BAR));
  if (good.length >= FEWEST) return good;
  const best = facts.toSorted((a, b) => (worth.get(b) ?? 0) - (worth.get(a) ?? 0));
  const fair = best.filter(reaches(LOW_BAR)).slice(0, FEWEST);
  // The text's own sentence is at least true.
  return fair.length > 0 ? fair : best.filter(({ kind }) => kind === 'term').slice(0, 1);
}
