import type { FieldsOf } from '../../ground/itemKinds.ts';
import { fillsBlank } from './blanks.ts';
import type { Verdict } from './verdict.ts';
import { judgeAnswer } from './writtenAnswers.ts';

export type TypedMethod = 'fillInTheBlank' | 'writtenTests';

const RULES: { [Method in TypedMethod]: (fields: FieldsOf[Method], typed: string, deck: string[]) => Verdict } = {
  fillInTheBlank: (fields, typed) => (fillsBlank(fields, typed) ? 'right' : 'wrong'),
  writtenTests: judgeAnswer,
};

/** What rules make of a typed answer. `deck` holds the answers of the other items. */
export const judge = <Method extends TypedMethod>(
  method: Method,
  fields: FieldsOf[Method],
  typed: string,
  deck: string[],
): Verdict => RULES[method](fields, typed, deck);
