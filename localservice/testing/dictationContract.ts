import { eventIterator, oc, type } from '@orpc/contract';
import { z } from 'zod';
import type { FinalStreamEvent, StreamOpenedEvent, StreamTextEvent } from '../../src/contract/models/streams.ts';

export const DICTATION_PATH = '/local/test/dictation';

/** The smallest feature with a long answer, for trying streams: it reads a text back word by word, and saves it. */
export const dictationContract = {
  /** With `holdAfter`, the answer rests after that many words until `release` is called. */
  start: oc
    .route({ method: 'POST', path: '/' })
    .input(z.object({ text: z.string(), holdAfter: z.int().optional() }))
    .output(eventIterator(type<StreamOpenedEvent | StreamTextEvent | FinalStreamEvent>())),

  release: oc.route({ method: 'POST', path: '/release' }),

  /** The user's last dictation, once it has ended. */
  saved: oc.route({ method: 'GET', path: '/' }).output(type<{ text: string | null }>()),
};
