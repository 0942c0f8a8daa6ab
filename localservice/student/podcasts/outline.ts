import type { PodcastLength } from '../../../src/contract/constants.ts';
import { wordsOfSpeech } from '../../skills/speaking/saying.ts';
import { speakableParts } from '../../skills/speaking/speakablePoints.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import { weightiest } from '../../skills/speaking/weightiest.ts';
import type { Digest } from '../../skills/writing/digest.ts';

/** The words of a whole talk. The voices say some 150 a minute. */
const MOST_WORDS: Record<PodcastLength, number> = { short: 950, auto: 1500, medium: 1850, long: 3200 };
/** What the talk adds to the material: the opening and the ending, and a question for each point. */
const FRAME_WORDS = 170;
const QUESTION_WORDS = 8;

/** A page is told whole, and of whatever is longer only what matters. */
const WORDS_OF_PAGE = 600;
const SHARE_OF_MORE = 0.35;

/** What the talk tells of the material, in words. A short material makes a short talk: nothing is padded. */
export function roomOfTalk({ sentences }: Digest, length: PodcastLength) {
  const words = sentences.reduce((sum, { text }) => sum + wordsOfSpeech(text), 0);
  const wanted = length === 'auto' ? WORDS_OF_PAGE + words * SHARE_OF_MORE : Infinity;
  return Math.min(wanted, MOST_WORDS[length]) - FRAME_WORDS;
}

/** What there is room for. */
export const outlineOfTalk = (digest: Digest, language: SpokenLanguage, room: number) =>
  weightiest(speakableParts(digest, language), room, QUESTION_WORDS);
