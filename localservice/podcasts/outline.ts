import type { PodcastLength } from '../../src/contract/constants.ts';
import { speakableParts, type SpeakablePart, type SpeakablePoint } from '../speech/speakablePoints.ts';
import type { Digest } from '../writing/facts/digest.ts';
import { byWeight } from '../writing/facts/fact.ts';

/** The words of a whole talk. The voices say some 150 a minute. */
export const MOST_WORDS: Record<PodcastLength, number> = { short: 950, auto: 1500, medium: 1850, long: 3200 };
/** What the talk adds to the material: the opening and the ending, and a question for each point. */
const FRAME_WORDS = 170;
const QUESTION_WORDS = 8;
/** With less than this on each, a talk would hop from topic to topic. */
const WORDS_PER_TOPIC = 130;
const POINTS_THAT_RANK_A_TOPIC = 4;

const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0);
const wordsFor = (points: SpeakablePoint[]) => sum(points.map(({ said }) => said.split(' ').length + QUESTION_WORDS));
const pointsOf = (parts: SpeakablePart[]) => parts.flatMap(({ points }) => points);

function weightiestTopics(parts: SpeakablePart[], room: number) {
  const ranked = parts.map((part) => {
    const best = byWeight(part.points).slice(0, POINTS_THAT_RANK_A_TOPIC);
    return { part, weight: sum(best.map(({ weight }) => weight)) };
  });
  const topics: SpeakablePart[] = [];
  for (const { part } of byWeight(ranked)) {
    if (topics.length >= room / WORDS_PER_TOPIC && wordsFor(pointsOf(topics)) >= room) break;
    topics.push(part);
  }
  return topics;
}

/** What there is time for, in the order of the material. A short material makes a short talk: nothing is padded. */
export function outlineOfTalk(digest: Digest, length: PodcastLength): SpeakablePart[] {
  let room = MOST_WORDS[length] - FRAME_WORDS;
  const usual = speakableParts(digest);
  const wantsMore = wordsFor(pointsOf(usual)) < (length === 'auto' ? MOST_WORDS.short : room);
  const parts = wantsMore ? speakableParts(digest, 'detailed') : usual;

  // The topics take turns, each giving its best point that is left.
  const queues = weightiestTopics(parts, room).map(({ points }) => byWeight(points));
  const kept = new Set<SpeakablePoint>();
  while (room > 0 && queues.some((queue) => queue.length > 0)) {
    for (const point of queues.flatMap((queue) => queue.shift() ?? [])) {
      if (room > 0) kept.add(point);
      room -= wordsFor([point]);
    }
  }
  return parts
    .map(({ heading, points }) => ({ heading, points: points.filter((point) => kept.has(point)) }))
    .filter(({ points }) => points.length > 0);
}
