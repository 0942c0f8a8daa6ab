import { contentWords } from '../../../ground/language/words.ts';
import type { Digest } from '../../../skills/writing/digest.ts';
import type { Material } from '../../../skills/writing/material.ts';
import type { Sentence } from '../../../skills/writing/page/page.ts';
import { pointsAlone } from '../../../skills/writing/summaries/keyPoints.ts';
import { byWeight, inTextOrder } from '../../../skills/writing/terms/fact.ts';
import { subjectOf, withoutAsking } from './matching.ts';
import { isStarter } from './wordings.ts';

const MOST = 4;
/** In English, German, Spanish, French, Italian and Portuguese. */
const SMALL_NUMBERS = [
  'one|eine[mnrs]?|ein|una?|une|uno|uma?',
  'two|zwei|dos|deux|due|dois|duas',
  'three|drei|tres|trois|tre|três',
  'four|vier|cuatro|quatre|quattro|quatro',
  'five|fünf|cinco|cinq|cinque',
  'six|sechs|seis|sei',
  'seven|sieben|siete|sept|sette|sete',
  'eight|acht|ocho|huit|otto|oito',
  'nine|neun|nueve|neuf|nove',
  'ten|zehn|diez|dix|dieci|dez',
];
const NUMBER = `(\\d{1,2}|${SMALL_NUMBERS.join('|')})`;
const PIECES =
  'sentences?|points?|bullets?|lines?|facts?|s[aä]tz\\p{L}*|punkte?n?|stichpunkte?n?|fra[sz]\\p{L}+|oraciones|phrases?|puntos?|punti|pontos?';
const LENGTH = new RegExp(`(?<!\\p{L})(?:(?:in|with|en|em) )?${NUMBER} (?:\\p{L}+ )?(?:${PIECES})(?!\\p{L})`, 'iu');
const SUMMARISES =
  /(?<!\p{L})(?:summar\p{L}+|overview|key points|main (?:points?|ideas?)|recap|tl;?dr|gist|sum \p{L}+ up|sum up|zusammenfass\p{L}*|hauptidee|hauptgedanken?|idées? principales?|ideas? principal(?:es)?|fass\p{L}* .*zusammen|res[uú]m\p{L}+|résum\p{L}+|riassum\p{L}+|sintetiz\p{L}+)(?!\p{L})/iu;
const PART = new RegExp(`\\b(?:chapter|section|unit|part|lecture|lesson|topic) ${NUMBER}\\b`, 'i');

const numberFrom = (text = '') =>
  Number(text) || SMALL_NUMBERS.findIndex((names) => new RegExp(`^(?:${names})$`, 'i').test(text)) + 1;

/** How many sentences or points somebody wants. */
export const numberWanted = (message: string) => numberFrom(LENGTH.exec(message)?.[1]) || undefined;

/** The title of the part that bears this number in the text. */
function titleOfPart(text: string, number: number) {
  const heading = new RegExp(
    `^#* *(?:chapter|section|unit|part|lecture|lesson|topic)? *${number}[.:]? +(\\S.*)$`,
    'im',
  );
  return heading.exec(text)?.[1]?.trim();
}

/** The sentences under the heading that says most of the subject. */
function partAbout(subject: string[], { sections, language }: Digest) {
  const shares = sections.map(({ heading, topic, sentences }) => {
    const words = new Set(contentWords(`${heading ?? ''} ${topic ?? ''}`, language.smallWords));
    return { sentences, weight: subject.filter((word) => words.has(word)).length / subject.length };
  });
  return shares.filter(({ weight }) => weight > 0.5).flatMap(({ sentences }) => sentences);
}

/** The weightiest come first, but each topic has its turn before another says more. */
export function inTurns<Key extends { sentence: Sentence; weight: number }>(keys: Key[]) {
  const turns = new Map<string | null, number>();
  const ranked = byWeight(keys).map((key) => {
    const turn = turns.get(key.sentence.topic) ?? 0;
    turns.set(key.sentence.topic, turn + 1);
    return { key, turn };
  });
  return ranked.sort((a, b) => a.turn - b.turn).map(({ key }) => key);
}

function keyPointsOf(part: Sentence[], digest: Digest, count: number) {
  const wanted = new Set(part);
  const best = inTurns(pointsAlone(digest).filter(({ sentence }) => wanted.has(sentence))).slice(0, count);
  return best.length > 0 ? inTextOrder(best) : part.slice(0, count);
}

/** What somebody wants a summary of, if that is what they want. Without words, it is the whole. */
export function toSumUp(message: string) {
  if (isStarter(message, 'asksForMainIdea', 'asksForExam')) return [];
  return SUMMARISES.test(message) ? withoutAsking(message.replace(LENGTH, '').replace(SUMMARISES, '')) : undefined;
}

/** For a question about nothing in particular, such as one for the main idea, and for a summary of a part. */
export function keyPointsFor(message: string, material: Material, digest: Digest): { text: string }[] {
  const { sentences } = digest;
  if (isStarter(message, 'asksForMainIdea', 'asksForExam')) return keyPointsOf(sentences, digest, MOST);

  const most = numberWanted(message) ?? MOST;
  const [mention, number] = PART.exec(message) ?? [];
  const title = mention && titleOfPart(material.text, numberFrom(number));
  const rest = message
    .replace(LENGTH, '')
    .replace(mention ?? '', '')
    .replace(SUMMARISES, '');
  const subject = subjectOf(title ?? rest, digest);

  if (!title && !SUMMARISES.test(message)) return subject.length === 0 ? keyPointsOf(sentences, digest, most) : [];
  // "Summarise it for a beginner"
  const isNamed = subject.some((word) => sentences.some(({ contentWords: own }) => own.includes(word)));
  const part = partAbout(subject, digest);
  return keyPointsOf(part.length > 0 || isNamed ? part : sentences, digest, most);
}
