import type { StudyMethodOptions } from '../../../src/contract/inputs/studySets.ts';
import { failure } from '../../ground/failures.ts';
import { findSpeaker, partnerOf, type Speaker } from '../../skills/speaking/voices.ts';

/** The host asks, and the guest explains. */
export type Cast = { host: Speaker; guest: Speaker };

function chosen(key: string | null | undefined) {
  const speaker = findSpeaker(key);
  if (key && !speaker) throw failure(400, 'INVALID_SPEAKER', `There is no speaker named "${key}"`);
  return speaker;
}

/** Fills the places that the options leave open. Refuses an unknown speaker, and the same one twice. */
export function castOf(options: StudyMethodOptions | null | undefined): Cast {
  const [first, second] = [chosen(options?.podcast?.speaker1), chosen(options?.podcast?.speaker2)];
  if (first && first === second) throw failure(400, 'DUPLICATE_SPEAKER', 'A podcast needs two different speakers');
  const host = first ?? (second ? partnerOf(second) : 'zorra');
  return { host, guest: second ?? partnerOf(host) };
}
