import { folderWithin } from '../../models/ownModels/folderWithin.ts';
import type { OwnModels, OwnModelState } from '../../models/ownModels/ownModels.ts';
import { shownSize } from '../../models/ownModels/sizes.ts';
import type { Service } from '../service.ts';

/** Where nothing can be fetched, that mostly shows sooner. */
const FIRST_BYTES_MS = 2000;

function onItsWay(what: string, state: OwnModelState) {
  if (!('totalBytes' in state)) return undefined;
  if (state.status === 'awaited' && state.reason) return `${what} has not arrived. ${state.reason}`;
  const arrived = `${shownSize(state.arrivedBytes)} of ${shownSize(state.totalBytes)}`;
  return `${what} is on its way: ${arrived} are here. Try again in a few minutes.`;
}

/** Where it won't come, the speaker goes through the key points without understanding a word. */
async function whyNotHeardYet(ownModels: OwnModels) {
  const before = ownModels.stateOf('hearing');
  if (before.status === 'awaited' && before.reason) return void ownModels.folderOf('hearing');
  await folderWithin(ownModels, 'hearing', FIRST_BYTES_MS);
  const state = ownModels.stateOf('hearing');
  return state.status === 'arriving' ? onItsWay('What hears you', state) : undefined;
}

/**
 * Why nobody can talk yet: what hears or what speaks the set's language is only just arriving, and begins to when somebody
 * wants to talk.
 */
export async function whyNotYet(
  { models, ownModels }: Pick<Service, 'models' | 'ownModels'>,
  findLanguage: () => Promise<string>,
) {
  const voice = await ownModels.folderOf('voice');
  const reason = (await models.recogniser()) ? undefined : await whyNotHeardYet(ownModels);
  if (reason || voice) return reason;
  const voiceReason = onItsWay('The voice', ownModels.stateOf('voice'));
  return voiceReason && (await findLanguage()) !== 'en' ? voiceReason : undefined;
}
