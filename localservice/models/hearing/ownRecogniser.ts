import { basename } from 'node:path';
import { reasonOf } from '../../ground/jobs/failureLog.ts';
import { inKeptChild } from '../../ground/jobs/keptChild.ts';
import { ModelFailure, type Recogniser } from '../languageModel/model.ts';
import type * as Engine from './engine.ts';
import { isClear, likeliestLanguage, spokenCodeOf, type LanguageShare } from './likelyLanguage.ts';

const ENGINE = new URL('./engine.ts', import.meta.url);
/** A talk goes on beside a recording, so each has a process of its own. Neither sends away what others keep in theirs. */
const inTalks = inKeptChild<typeof Engine>(ENGINE, { isAtHand: true });
const inRecordings = inKeptChild<typeof Engine>(ENGINE, { isAtHand: true });
/** The largest models take some gigabytes, and a slow machine some minutes for half a minute of speech. */
const BOUNDS = { seconds: 240, megabytes: 4096 };
const PIECES_TO_TELL = 5;

/** Hears with the model in that folder. */
export function ownRecogniser(folder: string): Recogniser {
  async function ask<Answer>(signal: AbortSignal, answer: Promise<Answer>) {
    try {
      return await answer;
    } catch (error) {
      signal.throwIfAborted();
      throw new ModelFailure(`The speech recogniser on this machine broke off. ${reasonOf(error)}`, { cause: error });
    }
  }

  return {
    name: basename(folder),

    hear({ sound, languages = [] }, { isJob = false, signal }) {
      const call = isJob ? inRecordings : inTalks;
      const codes = [...new Set(languages.map(spokenCodeOf))];
      return ask(signal, call(folder, 'hear', [{ folder, isUrgent: !isJob }, sound, codes], { ...BOUNDS, signal }));
    },

    prepare(signal) {
      // Whoever speaks then learns of a failure.
      inTalks(folder, 'prepare', [{ folder, isUrgent: true }], { ...BOUNDS, signal }).catch(() => {});
    },

    async languageOf(pieces, ofStudent, signal) {
      const heard: LanguageShare[][] = [];
      for await (const sound of pieces) {
        const ear = { folder, isUrgent: false };
        const shares = await ask(signal, inRecordings(folder, 'weighLanguages', [ear, sound], { ...BOUNDS, signal }));
        heard.push(shares);
        if (heard.filter(isClear).length === PIECES_TO_TELL) break;
      }
      return likeliestLanguage(heard, ofStudent);
    },
  };
}
