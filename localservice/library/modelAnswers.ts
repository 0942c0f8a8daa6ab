import { createHash } from 'node:crypto';
import type { Database } from '../database/database.ts';
import { askInTime, NoTimeLeft, type Ask } from '../model/inTime.ts';
import { UnusableAnswer, type Model } from '../model/model.ts';

/** Asked the same way again, a model would say the same. */
const OTHER_WORDS = 0.5;

/** So that the same work, done anew, gives something new. */
export const forgetAnswers = (db: Database, setId: string) =>
  db.run('DELETE FROM model_answers WHERE study_set_id = ?', setId);

const NOTHING = 'null';

/** A passage that the model couldn't cope with is given another chance. */
export const forgetFailures = (db: Database, setId: string) =>
  db.run('DELETE FROM model_answers WHERE study_set_id = ? AND answer = ?', setId, NOTHING);

/**
 * Asks a model about a set's material, and keeps what it answers: the methods of a set share it, and a try that follows
 * a failure or a restart goes on from there. What is kept takes no time.
 */
export function askOnce(
  db: Database,
  { setId, isAnew }: { setId: string; isAnew: boolean },
  model: Model,
  signal: AbortSignal,
): Ask {
  const ask = askInTime(model, signal);
  return async (prompt, schema) => {
    const request = createHash('sha256')
      .update(JSON.stringify([model.name, prompt]))
      .digest('hex');
    const kept = db.get<{ answer: string }>(
      'SELECT answer FROM model_answers WHERE study_set_id = ? AND request = ?',
      ...[setId, request],
    );
    if (kept?.answer === NOTHING) throw new UnusableAnswer('The language model gave no answer that could be used.');
    if (kept) return schema.parse(JSON.parse(kept.answer));

    const keep = (answer: string) =>
      // The set may have been deleted meanwhile.
      db.run(
        'INSERT OR REPLACE INTO model_answers (study_set_id, request, answer) SELECT id, ?, ? FROM study_sets WHERE id = ?',
        ...[request, answer, setId],
      );
    try {
      const temperature = isAnew ? OTHER_WORDS : prompt.temperature;
      const answer = await ask({ ...prompt, temperature }, schema);
      keep(JSON.stringify(answer));
      return answer;
    } catch (error) {
      if (error instanceof UnusableAnswer && !(error instanceof NoTimeLeft)) keep(NOTHING);
      throw error;
    }
  };
}
