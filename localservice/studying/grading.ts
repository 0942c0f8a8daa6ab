import type { AnswerValidation } from '../../src/contract/models/studyItems.ts';
import { getNextStatus } from '../../src/contract/rules/progress.ts';
import type { Models } from '../model/models.ts';
import { fillsBlank } from './blanks.ts';
import type { FieldsOf } from './itemKinds.ts';
import { ownItem, recordAnswer } from './items.ts';
import type { Place } from './methods.ts';
import { judgeAnswer, type Judgement } from './writtenAnswers.ts';

type TypedMethod = 'fillInTheBlank' | 'writtenTests';

const RULES: { [Method in TypedMethod]: (fields: FieldsOf[Method], typed: string) => Judgement } = {
  fillInTheBlank: (fields, typed) => (fillsBlank(fields, typed) ? 'right' : 'wrong'),
  writtenTests: judgeAnswer,
};

/** All that decides who judges a typed answer stands here. */
async function judge<Method extends TypedMethod>(
  _models: Models,
  method: Method,
  fields: FieldsOf[Method],
  typed: string,
  _signal?: AbortSignal,
): Promise<Judgement> {
  return RULES[method](fields, typed);
}

/** Grades a typed answer and moves the item one stage up or down. One that is partly right leaves it where it is. */
export async function gradeAnswer<Method extends TypedMethod>(
  models: Models,
  place: Place<Method>,
  id: string,
  { answer, currentIndex }: { answer: string; currentIndex?: number },
  signal?: AbortSignal,
): Promise<AnswerValidation> {
  const judgement = await judge(models, place.method, ownItem(place, id).fields, answer, signal);
  const isCorrect = judgement === 'right';
  // Read only now: another answer to the item may have moved it in the meantime.
  const { status } = ownItem(place, id);
  const newStatus = judgement === 'partly' ? status : getNextStatus(status, isCorrect);
  recordAnswer(place, id, { status: newStatus, currentIndex });
  return { isCorrect, newStatus, statusUpdated: newStatus !== status };
}
