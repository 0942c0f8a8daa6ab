// All that a message could mean after a question, each as a question of its own.
import { languageOfSentence } from '../../../language/languageOf.ts';
import { fold } from '../../../language/words.ts';
import { isSolved, solveQuestion, type Solved } from '../../answerQuestion.ts';
import { answerOf } from '../../problem.ts';
import { unitNamed } from '../../quantities/units.ts';
import { SMALL_WORDS } from '../talk.ts';
import type { Edit } from './edit.ts';
import { editsOf } from './edits.ts';
import { measuresOf, measuresOfNone, type Context, type Measures } from './measures.ts';
import { askedIn, countedIn } from './sayings.ts';
import { messageText, questionText } from './text.ts';

/** `none` is for a message that changes nothing, or nothing that is clear. */
export type Reading = { own: string; none: Measures; options: { edit: Edit; measures: Measures }[] };

export const answersTo = (question: string) => {
  const outcomes = solveQuestion(question);
  return outcomes.every(isSolved) ? outcomes.map(({ result }) => answerOf(result)).join('; ') : '';
};

/** "1.2 kg", if the answer is a number with a unit. */
function measuredIn(answer: string) {
  const [, number, unit = ''] = /^\$(-?[\d.]+)\\,\\text\{(.*)$/.exec(answer) ?? [];
  const name = unit.replace(/\}(?:\^\{(\d)\})?\$.*$/, '$1');
  return number && unitNamed(name) ? `${number} ${name}` : undefined;
}

export function readingOf(
  written: string,
  message: string,
  { problem, result }: Solved,
  isCommon: Context['isCommon'],
): Reading {
  const language = languageOfSentence(written);
  const own = answerOf(result);
  const question = questionText(written, language, (other) => answersTo(other) === own);
  const said = messageText(message, question, language);
  const isSmall: Context['isSmall'] = ({ text }) => SMALL_WORDS.has(fold(text)) || language.smallWords.has(fold(text));
  const asks = askedIn(said);
  const isAsking = asks.size > 0 && asks.isDisjointFrom(askedIn(question));
  const isCounting = !countedIn(said).isSubsetOf(countedIn(question));
  const context = { question, message: said, problem, isSmall, isCommon, isAsking, isCounting };
  const edits = editsOf(context, measuredIn(own));
  return {
    own,
    none: measuresOfNone(context),
    options: edits.map((edit) => ({ edit, measures: measuresOf(edit, context) })),
  };
}
