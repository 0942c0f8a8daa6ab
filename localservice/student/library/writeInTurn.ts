import type { Database } from '../../ground/database/database.ts';
import { canWriteSets, type Ask } from '../../models/languageModel/inTime.ts';
import { UnusableAnswer } from '../../models/languageModel/model.ts';
import { byModelOrRules, SET_PATIENCE_MS, type Models } from '../../models/models.ts';
import { chosenMethod, leaveToRules, type MethodRow } from './generation.ts';
import { askOnce, tellNews } from './modelAnswers.ts';
import { createTurns } from './turns.ts';

type Stores = { db: Database; models: Models };
type Ways<Result> = { byModel: (ask: Ask) => Promise<Result>; byRules: () => Promise<Result> };

/**
 * A model answers one request at a time, so what was written side by side would all come late. What needs nothing more from it
 * waits for nobody.
 */
export const modelTurns = createTurns();

/**
 * What one method is made of. All that decides who writes it stands here. What rules have begun, they finish: the methods that
 * were asked for together are of one kind, and don't wait again and again for a model that breaks down.
 */
export async function writeInTurn<Result>(
  { db, models }: Stores,
  setId: string,
  { method, requested_at, regenerations, is_left_to_rules }: MethodRow,
  { byModel, byRules }: Ways<Result>,
  signal: AbortSignal,
) {
  if (is_left_to_rules) return byRules();
  const turn = modelTurns.queue(requested_at, signal);
  const isLeftToRules = () => Boolean(chosenMethod(db, setId, method)?.is_left_to_rules);
  const finishByRules = () => {
    turn.leave();
    leaveToRules(db, setId);
    tellNews();
    return byRules();
  };
  try {
    return await byModelOrRules(
      models,
      (model) => {
        if (!canWriteSets(model)) throw new UnusableAnswer('It is too slow to write sets.');
        return byModel(askOnce(db, { setId, isAnew: regenerations > 0, turn, isLeftToRules }, model, signal));
      },
      finishByRules,
      SET_PATIENCE_MS,
    );
  } finally {
    turn.leave();
  }
}
