import { asksQuestion } from '../../ground/language/sentences.ts';
import { digestOf } from '../writing/digest.ts';
import type { Material } from '../writing/material.ts';
import { byWeight } from '../writing/terms/fact.ts';
import { wordsOfSpeech } from './saying.ts';
import { languageToSpeak, speakableParts, type SpeakablePart, type SpeakablePoint } from './speakablePoints.ts';
import type { SpokenLanguage } from './spokenLanguages.ts';

/** With less than this on each, a talk would hop from topic to topic. */
const WORDS_PER_TOPIC = 130;
const POINTS_THAT_RANK_A_TOPIC = 4;

const worthOf = (best: SpeakablePoint[]) =>
  best.slice(0, POINTS_THAT_RANK_A_TOPIC).reduce((sum, { weight }) => sum + weight, 0);

/** What there is time for, in the order of the material. `extra` words go with each point. */
export function weightiest(parts: SpeakablePart[], words: number, extra = 0): SpeakablePart[] {
  const topics = parts.map(({ points }) => byWeight(points)).sort((one, other) => worthOf(other) - worthOf(one));
  const main = Math.ceil(words / WORDS_PER_TOPIC);
  // The main topics take turns, each giving its best point that is left. The others have what they leave.
  const turns = [topics.slice(0, main), topics.slice(main)].flatMap((group) =>
    group.flatMap((best) => best.map((point, turn) => ({ point, turn }))).sort((one, other) => one.turn - other.turn),
  );
  const kept = new Set<SpeakablePoint>();
  let room = words;
  for (const { point } of turns) {
    if (room <= 0) break;
    kept.add(point);
    room -= wordsOfSpeech(`${point.label ?? ''} ${point.said}`) + extra;
  }
  return parts
    .map(({ heading, points }) => ({ heading, points: points.filter((point) => kept.has(point)) }))
    .filter(({ points }) => points.length > 0);
}

const WORDS_OF_KEY_POINTS = 600;

export type KeyPoints = { language: SpokenLanguage; points: string[] };

/** The key points, each with what it is about. */
export function speakableSentences(material: Material): KeyPoints {
  const digest = digestOf(material);
  const language = languageToSpeak(digest);
  if (!language) return { language: 'en', points: [] };
  const points = weightiest(speakableParts(digest, language), WORDS_OF_KEY_POINTS).flatMap((part) => part.points);
  return {
    language,
    points: points.map(({ label, said }) => (label ? `${label}${asksQuestion(label) ? '' : ':'} ${said}` : said)),
  };
}
