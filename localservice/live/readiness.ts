import { inMegabytes } from '../ownModels/arrival.ts';
import type { OwnModelState } from '../ownModels/ownModels.ts';
import type { Service } from '../service.ts';

/** Where it won't come, the speaker goes through the key points without understanding a word, or says them in English. */
function onItsWay(what: string, state: OwnModelState) {
  if (!('totalBytes' in state)) return undefined;
  if (state.status === 'awaited' && state.reason) return `${what} has not arrived. ${state.reason}`;
  const arrived = `${inMegabytes(state.arrivedBytes)} of ${inMegabytes(state.totalBytes)}`;
  return `${what} is on its way: ${arrived} are here. Try again in a few minutes.`;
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
  const canHear = (await models.recogniser()) || (await ownModels.folderOf('hearing'));
  const reason = canHear ? undefined : onItsWay('What hears you', ownModels.stateOf('hearing'));
  if (reason || voice) return reason;
  const voiceReason = onItsWay('The voice', ownModels.stateOf('voice'));
  return voiceReason && (await findLanguage()) !== 'en' ? voiceReason : undefined;
}
