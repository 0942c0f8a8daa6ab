import { createHash } from 'node:crypto';
import type { Database } from '../database/database.ts';
import type { Model } from '../model/model.ts';
import type { Ask } from '../writing/withModel/writeWithModel.ts';

/**
 * Asks a model about a set's material, and keeps what it answers: the methods of a set share it, and a try that follows
 * a failure or a restart goes on from there.
 */
export function askOnce(db: Database, setId: string, model: Model, signal: AbortSignal) {
  const requests: string[] = [];

  const ask: Ask = async (prompt, schema) => {
    const request = createHash('sha256')
      .update(JSON.stringify([model.name, prompt]))
      .digest('hex');
    requests.push(request);
    const kept = db.get<{ answer: string }>(
      'SELECT answer FROM model_answers WHERE study_set_id = ? AND request = ?',
      ...[setId, request],
    );
    if (kept) return schema.parse(JSON.parse(kept.answer));

    const answer = await model.answer(prompt, schema, { isJob: true, signal });
    // The set may have been deleted meanwhile.
    db.run(
      'INSERT OR REPLACE INTO model_answers (study_set_id, request, answer) SELECT id, ?, ? FROM study_sets WHERE id = ?',
      ...[request, JSON.stringify(answer), setId],
    );
    return answer;
  };

  return {
    ask,
    /** So that the same work, done anew, gives something new. */
    forget: () => {
      for (const request of requests)
        db.run('DELETE FROM model_answers WHERE study_set_id = ? AND request = ?', setId, request);
    },
  };
}
