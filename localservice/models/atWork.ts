import { basename } from 'node:path';
import { ModelFailure } from './languageModel/model.ts';
import { UNDERSTANDING, WHY_UNUSED } from './languageModel/understanding.ts';
import type { Models } from './models.ts';
import type { OwnModels, OwnModelState } from './ownModels/ownModels.ts';
import { shownSize } from './ownModels/sizes.ts';

/** A model that has to be loaded first takes longer to show whether it sees. */
const LONGEST_WAIT_MS = 5000;

/**
 * For whoever runs the service: which language model is at work and what it takes, or why the named one isn't. Nothing, if
 * there is none yet.
 */
export async function modelAtWork(models: Models) {
  try {
    const model = await models.inUse();
    if (!model) return undefined;
    if (model.hasFailed(UNDERSTANDING)) return { name: `none; ${model.name} ${WHY_UNUSED}`, isOwn: false };
    const sees = await model.seesPictures(AbortSignal.timeout(LONGEST_WAIT_MS)).catch((error: unknown) => {
      if (error instanceof ModelFailure) throw error;
      return false;
    });
    const isOnTrial = !model.hasPassed(UNDERSTANDING);
    // Only this machine's own has a known pace.
    return {
      name: `${model.name}, takes text${sees ? ' and pictures' : ''}`,
      isOwn: model.pace !== undefined,
      isOnTrial,
    };
  } catch (error) {
    if (error instanceof ModelFailure) return { name: `none; ${error.message}`, isOwn: false };
    throw error;
  }
}

/** The same for what turns speech into text: one that was named, or the one that this service brings. */
export async function recogniserAtWork(models: Models, ownModels: OwnModels) {
  return (await models.recogniser())?.name ?? standingOf(ownModels.stateOf('hearing'));
}

export const voiceAtWork = (ownModels: OwnModels) => standingOf(ownModels.stateOf('voice'));

/** How it stands with this machine's own language model, which isn't at work, and on which page to go on from there. */
export function ownLanguageModel(ownModels: OwnModels, page: string) {
  const state = ownModels.stateOf('language');
  return state.status === 'arriving' || state.status === 'none' ? standingOf(state) : `none yet; see ${page}`;
}

function standingOf(state: OwnModelState) {
  if (state.status === 'ready') return basename(state.folder);
  if (state.status === 'none') return `none. ${state.reason}`;
  const [arrived, total] = [shownSize(state.arrivedBytes), shownSize(state.totalBytes)];
  if (state.status === 'arriving') return `none yet; ${arrived} of ${total} have arrived`;
  if (state.reason) return `none yet. ${state.reason}`;
  return `none yet; it comes when it is first needed (${total})`;
}
