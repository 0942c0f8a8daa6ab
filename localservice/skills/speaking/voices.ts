import type { SpokenLanguage } from './spokenLanguages.ts';

/**
 * `sid` is a speaker's number in the voice model, whose makers call these calm, lively, deep, cheerful, warm and soft.
 * `pace` is the speed of the words. In Flite, `pitch` plays a voice faster, which makes its owner sound smaller.
 */
export const VOICES = {
  zorra: { sid: 0, pace: 0.95, flite: { base: 'slt', pitch: 1 } },
  korvin: { sid: 5, pace: 1.05, flite: { base: 'rms', pitch: 1.03 } },
  jubo: { sid: 6, pace: 1.02, flite: { base: 'rms', pitch: 0.9 } },
  pelska: { sid: 1, pace: 0.98, flite: { base: 'slt', pitch: 1.15 } },
  tovik: { sid: 9, pace: 0.93, flite: { base: 'awb', pitch: 0.96 } },
  quinby: { sid: 8, pace: 0.98, flite: { base: 'awb', pitch: 1.15 } },
} as const;

const FIRST_MAN = 5;

export type Speaker = keyof typeof VOICES;
export type Voice = { speaker: Speaker; language: SpokenLanguage };

export const SPEAKERS = Object.keys(VOICES) as Speaker[];

export const findSpeaker = (key: string | null | undefined) => SPEAKERS.find((each) => each === key?.toLowerCase());

/** Somebody who is easy to tell from them by ear. */
export const partnerOf = (speaker: Speaker): Speaker => (VOICES[speaker].sid < FIRST_MAN ? 'korvin' : 'zorra');
