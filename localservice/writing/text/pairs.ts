import type { Language } from '../../language/languages/language.ts';
import { capitalised, wordsOf } from '../../language/words.ts';
import type { Block } from './blocks.ts';
import { withoutLabel, type Entry } from './glossary.ts';
import { withoutBold } from './markup.ts';
import { saysWhatItIs } from './proseLabels.ts';
import { asksQuestion, endsInStop, splitSentences } from './sentences.ts';
import { goesOverAgain } from './topics.ts';

const MAX_TERM_WORDS = 5;
const MAX_ANSWER_WORDS = 40;
/** One question with a line below it is the heading of an article. */
const FEWEST_QUESTIONS = 3;
const FEWEST_TERMS = 2;

/** "A car weighs 900 kg. How heavy is …?" sets up a case before it asks. */
function setsUpCase(text: string) {
  const [opening = '', ...others] = splitSentences(text);
  return others.length > 0 && /\d/.test(opening);
}

/** Several questions in a row are set to be thought about. */
const isQuestion = ({ text }: Block) =>
  asksQuestion(text) && wordsOf(text).length > 2 && !/\? \p{Lu}/u.test(text) && !setsUpCase(text);

function isTermLine({ text }: Block) {
  const words = wordsOf(text).length;
  return words > 0 && words <= MAX_TERM_WORDS && /^[\p{L}\d“"]/u.test(text) && !endsInStop(text) && !/[:,;]/.test(text);
}

/** "Lima b) Quito c) Bogotá" leaves open which it is. */
const LISTS_OPTIONS = / [b-d]\) /;

/** Of an exercise, only some questions come with a hint behind them. */
const ANSWERED_SHARE = 0.7;

/** Below a question, "Name two of them." is the next exercise. */
const SETS_TASK =
  /^(?:(?:Briefly|Critically) )?(?:Calculate|Compare|Define|Describe|Determine|Discuss|Distinguish|Explain|Give|Indicate|List|Name|Outline|State|Suggest) |^(?:Discuss|Explain)\.$|^(?:Calculez|Citez|Comparez|Décrivez|Déterminez|Expliquez|Calcul[ae]|Compar[ae]|Define|Describ[ae]|Determin[ae]|Expli(?:ca|que)|Hall[ae]|Nombr[ae]|Berechnen?|Beschreiben?|Bestimmen?|Erklären?|Nennen?|Vergleichen?) /;

/** "Are there signs of change? (new roads, …)" */
const ONLY_HINTS = /^\([^()]*\)\.?$/;

const ANSWERS_ITSELF = /\?[^\p{L}]{0,3}: /u;

/** "What is a delta? A plain of mud.": questions that are answered in their own lines, as in notes for an exam. */
export function answeredQuestions(blocks: Block[]) {
  const asking = blocks.filter(({ kind, text }) => kind === 'item' && text.includes('?'));
  const found = blocks.map(({ kind, text }): Entry | undefined => {
    const [question = '', ...sentences] = splitSentences(withoutBold(text).replace(/\? ?: /, '? '));
    const told = sentences.join(' ').replace(/^[–-] ?/, '');
    const isShort = wordsOf(told).length <= MAX_ANSWER_WORDS;
    const [first = '', ...rest] = isShort ? [told] : splitSentences(told);
    const isAnswer =
      wordsOf(first).length > 1 &&
      wordsOf(first).length <= MAX_ANSWER_WORDS &&
      !asksQuestion(told) &&
      !ONLY_HINTS.test(told) &&
      !LISTS_OPTIONS.test(told);
    return kind === 'item' && asksQuestion(question) && isAnswer ? { term: question, meaning: first, rest } : undefined;
  });
  if (found.filter(Boolean).length >= Math.max(FEWEST_QUESTIONS, asking.length * ANSWERED_SHARE)) return found;
  // "What is a delta?: a plain of mud" leaves no doubt.
  const sure = found.map((entry, index) => (ANSWERS_ITSELF.test(blocks[index]?.text ?? '') ? entry : undefined));
  return sure.filter(Boolean).length >= FEWEST_QUESTIONS ? sure : [];
}

/** The entries that take two lines: a question above its answer, or a term above its meaning. */
export function pairsOf(blocks: Block[], language: Language): (Entry | undefined)[] {
  const pair = (isOpener: (block: Block) => boolean, isAnswer: (text: string) => boolean, fewest: number) => {
    const found = blocks.map((block, index): Entry | undefined => {
      const [opener, next] = [blocks[index - 1], blocks[index + 1]];
      const endsThere = !next || next.kind === 'heading' || isOpener(next);
      if (
        !opener ||
        block.kind === 'heading' ||
        goesOverAgain(opener.text) ||
        !isOpener(opener) ||
        isOpener(block) ||
        !endsThere
      )
        return undefined;
      const [first = '', ...rest] = splitSentences(withoutLabel(withoutBold(block.text)));
      const leadIn = /^(?:This|It|These|They) (?:is|are) (?=(?:an?|the) )/.exec(first)?.[0] ?? '';
      const meaning = leadIn ? capitalised(first.slice(leadIn.length)) : first;
      return isAnswer(meaning) ? { term: withoutLabel(withoutBold(opener.text)), meaning, rest } : undefined;
    });
    const inList = found.map((entry, index) => ((found[index - 2] ?? found[index + 2]) ? entry : undefined));
    const isExercise = inList.some(
      (entry) => entry && [entry.meaning, ...entry.rest].some((told) => SETS_TASK.test(told)),
    );
    return !isExercise && inList.filter(Boolean).length >= fewest ? inList : [];
  };
  const answers = pair(
    isQuestion,
    (text) => wordsOf(text).length <= MAX_ANSWER_WORDS && !text.endsWith(':') && !LISTS_OPTIONS.test(text),
    FEWEST_QUESTIONS,
  );
  const meanings = pair(isTermLine, (text) => saysWhatItIs(text, language), FEWEST_TERMS);
  /** Where the list opens with a meaning, each of them stands above its term. */
  const isReversed = (index: number): boolean => {
    const above = blocks[index - 2];
    return above?.kind === 'item' && !isTermLine(above) && (!meanings[index - 2] || isReversed(index - 2));
  };
  return blocks.map((_, index) => answers[index] ?? (isReversed(index) ? undefined : meanings[index]));
}
