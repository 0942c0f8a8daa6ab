import type { AnswerValidation } from '../../src/contract/models/studyItems.ts';
import { getNextStatus } from '../../src/contract/rules/progress.ts';
import { foldText } from '../library/foldText.ts';
import { languageOf } from '../writing/text/languages.ts';
import { contentWords } from '../writing/text/words.ts';
import type { FieldsOf } from './itemKinds.ts';
import { ownItem, recordAnswer } from './items.ts';
import type { Place } from './methods.ts';

type TypedMethod = 'fillInTheBlank' | 'writtenTests';

/** A phone's keyboard and a typeset text differ in their apostrophes and dashes. */
function bareAnswer(answer: string) {
  return foldText(answer)
    .replace(/\s/g, '')
    .replace(/^\$+(?=.)|(?<=.)\$+$/g, '')
    .replace(/[‘’]/g, "'")
    .replace(/[‐–−]/g, '-');
}

export function fillsBlank({ answer }: FieldsOf['fillInTheBlank'], typed: string) {
  return bareAnswer(typed) === bareAnswer(answer);
}

/** Right when it holds most of the words that the model answer adds to the question. */
export function answersQuestion({ question, modelAnswer }: FieldsOf['writtenTests'], typed: string) {
  const { smallWords } = languageOf(`${question} ${modelAnswer}`);
  // Nobody types the commands of a formula. An answer such as "No" has only small words, and then those count.
  const model = modelAnswer.replace(/\\[a-z]+/gi, ' ');
  const ignored = contentWords(model, smallWords).length > 0 ? smallWords : new Set<string>();
  const wordsIn = (text: string) => new Set(contentWords(text, ignored));
  const [asked, expected, given] = [wordsIn(question), wordsIn(model), wordsIn(typed)];
  const holdsMost = (words: Set<string>) => words.intersection(given).size * 2 > words.size;

  if (expected.size === 0) return bareAnswer(typed) === bareAnswer(modelAnswer);
  if (!expected.isSubsetOf(asked)) return holdsMost(expected.difference(asked));
  // The question holds its own answer. Neither all of it again nor both sides of its "or" will do.
  const offered = wordsIn(question.match(/\S{1,40} or \S{1,40}/gi)?.join(' ') ?? '').difference(expected);
  return holdsMost(expected) && !asked.isSubsetOf(given) && given.isDisjointFrom(offered);
}

const IS_RIGHT: { [Method in TypedMethod]: (fields: FieldsOf[Method], typed: string) => boolean } = {
  fillInTheBlank: fillsBlank,
  writtenTests: answersQuestion,
};

/** Grades a typed answer and moves the item one stage up or down. */
export function gradeAnswer<Method extends TypedMethod>(
  place: Place<Method>,
  id: string,
  { answer, currentIndex }: { answer: string; currentIndex?: number },
): AnswerValidation {
  const { fields, status } = ownItem(place, id);
  const isCorrect = IS_RIGHT[place.method](fields, answer);
  const newStatus = getNextStatus(status, isCorrect);
  recordAnswer(place, id, { status: newStatus, currentIndex });
  return { isCorrect, newStatus, statusUpdated: newStatus !== status };
}
