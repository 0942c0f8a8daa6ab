import { createHash } from 'node:crypto';
import type { Database } from '../../ground/database/database.ts';
import { askInTime, type Ask } from '../../models/languageModel/inTime.ts';
import { UnusableAnswer, type Model } from '../../models/languageModel/model.ts';
import type { Turn } from './turns.ts';

/** Asked the same way again, a model would say the same. */
const OTHER_WORDS = 0.5;

/** So that the same work, done anew, gives something new. */
export const forgetAnswers = (db: Database, setId: string) =>
  db.run('DELETE FROM model_answers WHERE study_set_id = ?', setId);

const NOTHING = 'null';

/** A passage that the model couldn't cope with, or had no time for, is given another chance. */
export const forgetFailures = (db: Database, setId: string) =>
  db.run('DELETE FROM model_answers WHERE study_set_id = ? AND answer = ?', setId, NOTHING);

let news = Promise.withResolvers<void>();

/** Whoever waits for the model looks again whether they still need it. */
export function tellNews() {
  news.resolve();
  news = Promise.withResolvers();
}

type Work = {
  setId: string;
  isAnew: boolean;
  /** Needed only for what isn't kept. */
  turn: Turn;
  isLeftToRules: () => boolean;
};

/**
 * Asks a model about a set's material, and keeps what it answers: the methods of a set share it, also while one of them is
 * being written, and a try that follows a failure or a restart goes on from there. What is kept takes no time.
 */
export function askOnce(
  db: Database,
  { setId, isAnew, turn, isLeftToRules }: Work,
  model: Model,
  signal: AbortSignal,
): Ask {
  const ask = askInTime(model, signal);

  /** Nothing, once it is one's turn to ask for it. */
  async function keptAnswer(request: string) {
    for (;;) {
      const kept = db.get<{ answer: string }>(
        'SELECT answer FROM model_answers WHERE study_set_id = ? AND request = ?',
        ...[setId, request],
      );
      if (kept) return kept.answer;
      if (isLeftToRules()) return NOTHING;
      if (turn.hasBegun()) return undefined;
      await Promise.race([turn.begun, news.promise]);
    }
  }

  return async (prompt, schema) => {
    const request = createHash('sha256')
      .update(JSON.stringify([model.name, prompt]))
      .digest('hex');
    const kept = await keptAnswer(request);
    if (kept === NOTHING) throw new UnusableAnswer('The language model gave no answer that could be used.');
    if (kept) return schema.parse(JSON.parse(kept));

    function keep(answer: string) {
      // The set may have been deleted meanwhile.
      db.run(
        'INSERT OR REPLACE INTO model_answers (study_set_id, request, answer) SELECT id, ?, ? FROM study_sets WHERE id = ?',
        ...[request, answer, setId],
      );
      tellNews();
    }
    try {
      const temperature = isAnew ? OTHER_WORDS : prompt.temperature;
      const answer = await ask({ ...prompt, temperature }, schema);
      keep(JSON.stringify(answer));
      return answer;
    } catch (error) {
      // Also what there was no time for: the other methods would else come minutes later than this one.
      if (error instanceof UnusableAnswer) keep(NOTHING);
      throw error;
    }
  };
}
