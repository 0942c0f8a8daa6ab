import type { Database } from '../../ground/database/database.ts';
import type { JobKind } from '../../ground/jobs/jobs.ts';
import { canWriteSets } from '../../models/languageModel/inTime.ts';
import { byModelOrRules, SET_PATIENCE_MS, type Models } from '../../models/models.ts';
import { introduce } from '../../skills/reading/introduction.ts';
import { chosenMethods } from './generation.ts';
import { findStudySet, materialOf } from './studySets.ts';
import { modelTurns } from './writeInTurn.ts';

/**
 * Gives a set that has been read a better name and better questions for the chat, where a language model is at work. It
 * can be studied meanwhile, and does well without them.
 */
export function introducingJob({ db, models }: { db: Database; models: Models }): JobKind {
  return {
    atOnce: 1,
    fail() {},
    titleOf({ subjectId }) {
      const set = findStudySet(db, subjectId);
      return set?.reading_status === 'completed' ? `"${set.name}" has no introduction` : undefined;
    },

    async run({ subjectId }, signal) {
      const set = findStudySet(db, subjectId);
      if (!set) return () => {};
      // The method that was asked for first is waited for more. But a podcast takes minutes anyway, and says the name.
      const wishes = chosenMethods(db, set.id).sort((one, other) => one.requested_at - other.requested_at);
      const { requested_at, method } = wishes[0] ?? { requested_at: Date.now() };
      const turn = modelTurns.queue(requested_at + (method === 'podcast' ? -0.5 : 0.5), signal);
      await turn.begun;
      const introduction = await byModelOrRules(
        models,
        async (model) =>
          canWriteSets(model) ? introduce(model, materialOf(db, set.id), set.language, signal) : undefined,
        () => undefined,
        SET_PATIENCE_MS,
      ).finally(turn.leave);
      return () => {
        const { name, questions } = introduction ?? {};
        if (questions) {
          db.run('UPDATE study_sets SET chat_suggestions = ? WHERE id = ?', JSON.stringify(questions), set.id);
        }
        if (name) {
          db.run(
            'UPDATE study_sets SET name = ?, name_is_provisional = 0 WHERE id = ? AND name_is_provisional',
            ...[name, set.id],
          );
        }
      };
    },
  };
}
