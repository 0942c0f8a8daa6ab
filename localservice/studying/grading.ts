import type { AnswerValidation } from '../../src/contract/models/studyItems.ts';
import { getNextStatus } from '../../src/contract/rules/progress.ts';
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
function judge<Method extends TypedMethod>(method: Method, fields: FieldsOf[Method], typed: string): Judgement {
  return RULES[method](fields, typed);
}

/** Grades a typed answer and moves the item one stage up or down. One that is partly right leaves it where it is. */
export function gradeAnswer<Method extends TypedMethod>(
  place: Place<Method>,
  id: string,
  { answer, currentIndex }: { answer: string; currentIndex?: number },
): AnswerValidation {
  const { fields, status } = ownItem(place, id);
  const judgement = judge(place.method, fields, answer);
  const isCorrect = judgement === 'right';
  const newStatus = judgement === 'partly' ? status : getNextStatus(status, isCorrect);
  recordAnswer(place, id, { status: newStatus, currentIndex });
  return { isCorrect, newStatus, statusUpdated: newStatus !== status };
}
