import { basename } from 'node:path';
import { inMegabytes } from '../ownModels/arrival.ts';
import type { OwnModels, OwnModelState } from '../ownModels/ownModels.ts';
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

/** The same for what turns speech into text: one that was named, or the one that this service brings. */
export async function recogniserAtWork(models: Models, ownModels: OwnModels) {
  return (await models.recogniser())?.name ?? standingOf(ownModels.stateOf('hearing'));
}

export const voiceAtWork = (ownModels: OwnModels) => standingOf(ownModels.stateOf('voice'));

function standingOf(state: OwnModelState) {
  if (state.status === 'ready') return basename(state.folder);
  if (state.status === 'none') return `none. ${state.reason}`;
  const [arrived, total] = [inMegabytes(state.arrivedBytes), inMegabytes(state.totalBytes)];
  if (state.status === 'arriving') return `none yet; ${arrived} of ${total} have arrived`;
  if (state.reason) return `none yet. ${state.reason}`;
  return `none yet; it comes when it is first needed (${total})`;
}
