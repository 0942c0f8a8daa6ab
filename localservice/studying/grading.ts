import type { AnswerValidation } from '../../src/contract/models/studyItems.ts';
import { getNextStatus } from '../../src/contract/rules/progress.ts';
import { foldText } from '../library/foldText.ts';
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

const contentWords = (text: string) => foldText(text).match(/[\p{L}\p{M}]{4,}|\p{N}+/gu) ?? [];

export function answersQuestion({ question, modelAnswer }: FieldsOf['writtenTests'], typed: string) {
  const asked = new Set(contentWords(question));
  const expected = [...new Set(contentWords(modelAnswer))].filter((word) => !asked.has(word));
  if (expected.length === 0) return bareAnswer(typed) === bareAnswer(modelAnswer);
  const given = new Set(contentWords(typed));
  return expected.filter((word) => given.has(word)).length * 2 > expected.length;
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
