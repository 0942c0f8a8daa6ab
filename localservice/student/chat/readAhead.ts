import { understands } from '../../models/languageModel/understanding.ts';
import { materialOf, type StudySetRow } from '../library/studySets.ts';
import type { Service } from '../service.ts';
import { exchangesIn, turnsBefore } from './history.ts';
import { readAhead as readWithModel } from './withModel/tutor.ts';

/**
 * When a chat is opened, and after each reply, a slow model reads what the next question will begin with. Without it that
 * question only takes longer, and tells what is the matter.
 */
export function readAhead({ db, models }: Service, { id, name }: StudySetRow) {
  const read = async () => {
    const model = await models.inUse();
    if (!model || !(await understands(model))) return;
    const earlier = exchangesIn(turnsBefore(db, { study_set_id: id, number: Number.MAX_SAFE_INTEGER }));
    await readWithModel(model, { name, text: materialOf(db, id) }, earlier, new AbortController().signal);
  };
  void read().catch(() => {});
}
