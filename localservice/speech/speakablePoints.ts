import { ENGLISH } from '../language/languages/english.ts';
import { ENGLISH_SMALL_WORDS } from '../language/words.ts';
import { digestOf, type Digest } from '../writing/facts/digest.ts';
import { distinctBy } from '../writing/facts/fact.ts';
import type { Material } from '../writing/material.ts';
import { keyPointsOf, withFollowUps, type Point, type ReadingLength } from '../writing/readings/keyPoints.ts';
import { inWords } from './inWords.ts';

/** `said` is the point in whole sentences, with what the next sentence adds to it. */
export type SpeakablePoint = Point & { said: string };
export type SpeakablePart = { heading: string | undefined; points: SpeakablePoint[] };

const MIN_WORDS = 6;
const LABEL = /^(?:Hint|Given|Proof|Solution|Source):/;
const LIST = new Intl.ListFormat('en', { type: 'conjunction' });

const withStop = (text: string) => (/[.!?]["”)]?$/.test(text) ? text : `${text.replace(/[,;:]$/, '')}.`);

function listInWords(items: string[]) {
  const areSentences = items.some((item) => item.split(' ').length > 8);
  return areSentences ? items.map(withStop).join(' ') : LIST.format(items.map((item) => item.replace(/[.,;]$/, '')));
}

function say({ text, items, followUp }: Point & { followUp?: string }) {
  const said = inWords(items.length > 0 ? `${text} ${listInWords(items)}` : text);
  if (!said) return undefined;
  return [said, followUp && inWords(followUp)].flatMap((each) => (each ? withStop(each) : [])).join(' ');
}

/** The eye makes sense of a slide's keywords, a caption or a row of figures. The ear doesn't. */
function readsAsProse({ said, fact }: SpeakablePoint) {
  if (fact?.kind === 'definition') return fact.meaning.text.split(' ').length > 1;
  const words = said.split(' ');
  const share = (test: (word: string) => boolean) => words.filter(test).length / words.length;
  return (
    words.length >= MIN_WORDS &&
    /^[\p{Lu}\d“"]/u.test(said) &&
    !LABEL.test(said) &&
    share((word) => /^\p{Ll}/u.test(word)) > 0.45 &&
    share((word) => ENGLISH_SMALL_WORDS.has(word.toLowerCase())) > 0.15 &&
    share((word) => /\d/.test(word)) < 0.25
  );
}

const ENGLISH_ALONE = new RegExp(
  '^(?:the|and|that|with|to|for|by|from|which|its|into|what|how|you|when|than|more|their|between|without|most|each|other|this)$',
  'i',
);

/** A glossary or a row of slides has too few small words to show its language by them. */
export function isEnglish({ language, sentences }: Digest) {
  if (language === ENGLISH) return true;
  const words = sentences.flatMap((sentence) => sentence.words);
  const small = words.filter((word) => ENGLISH_ALONE.test(word));
  return language.markers.size === 0 && new Set(small).size > 2 && small.length > words.length / 25;
}

/** The key points that a voice can say, section by section. None for a material that isn't English. */
export function speakableParts(digest: Digest, length?: ReadingLength): SpeakablePart[] {
  if (!isEnglish(digest)) return [];
  const parts = keyPointsOf(digest, length).map(({ heading, points }) => ({
    heading: heading ? inWords(heading) : undefined,
    points: withFollowUps(
      distinctBy(points, ({ text }) => text),
      digest,
    ).flatMap((point) => {
      const said = say(point);
      return said ? { ...point, said } : [];
    }),
  }));
  // Keywords are still better than silence.
  const hasProse = parts.some(({ points }) => points.some(readsAsProse));
  return parts
    .map((part) => (hasProse ? { ...part, points: part.points.filter(readsAsProse) } : part))
    .filter(({ points }) => points.length > 0);
}

export const speakableSentences = (material: Material) =>
  speakableParts(digestOf(material)).flatMap(({ points }) => points.map(({ said }) => said));
