import { ModelFailure } from './model.ts';
import type { Models } from './models.ts';

export const HOW_TO_GET_ONE = 'ollama pull gemma4:e2b';

/** A model that has to be loaded first takes longer to show whether it sees. */
const LONGEST_WAIT_MS = 5000;

/** For whoever runs the service: which language model is at work and what it takes, or how to get one. */
export async function modelAtWork(models: Models) {
  try {
    const model = await models.inUse();
    if (!model) return `none; with Ollama, \`${HOW_TO_GET_ONE}\` gets one`;
    const sees = await model.seesPictures(AbortSignal.timeout(LONGEST_WAIT_MS)).catch(() => false);
    return `${model.name}, takes text${sees ? ' and pictures' : ''}`;
  } catch (error) {
    if (error instanceof ModelFailure) return `none; ${error.message}`;
    throw error;
  }
}

/** The same for what turns speech into text. */
export async function recogniserAtWork(models: Models) {
  const recogniser = await models.recogniser();
  return recogniser?.name ?? `none; \`${HOW_TO_GET_ONE}\` gets one too, and KESTOVA_RECOGNISER_URL names any other`;
}
