import { BrokenDown, ModelFailure, UnusableAnswer, type Model, type Pace } from '../models/languageModel/model.ts';
import type { Models } from '../models/models.ts';

function breakDown(error: unknown): never {
  const isLost = error instanceof ModelFailure && !(error instanceof UnusableAnswer);
  throw isLost ? new BrokenDown(error.message) : error;
}

/** From now on, the scripted model counts as this machine's own: it has a pace, and where it breaks off, it has died twice. */
export function makeOwn(models: Models, pace: Pace = { reads: 100, writes: 15 }) {
  const { inUse } = models;
  models.inUse = async () => {
    const model = await inUse();
    if (!model) return undefined;
    const answer: Model['answer'] = (prompt, schema, work) => model.answer(prompt, schema, work).catch(breakDown);
    const write: Model['write'] = async function* (...request) {
      try {
        yield* model.write(...request);
      } catch (error) {
        breakDown(error);
      }
    };
    return { ...model, pace, answer, write };
  };
  return models;
}
