import { contentWords } from '../language/words.ts';

const CAN_NOT_UNDERSTAND = "I can hear you, but I can't understand your words here.";
const OFFER = "Let me take you through the key points. Say something whenever you'd like the next one.";
const NOTHING_TO_SAY = 'I found no key points in this set that I can say. I only speak English.';
const LAST_POINT = "That was the last key point. Say something, and I'll start again.";

const NOT_CAUGHT = "Sorry, I didn't catch that. Could you say it again?";
const NOTHING_ON_IT = 'I found nothing on that in your material. Here is another of its points.';

/** The point that has most of the question's words. Without one, the next after what was said before. */
export function pointOn(question: string, points: string[], before = '') {
  if (!question) return NOT_CAUGHT;
  const asked = new Set(contentWords(question));
  const hits = points.map((point) => new Set(contentWords(point)).intersection(asked).size);
  const most = Math.max(0, ...hits);
  const next = points.findIndex((point) => before.includes(point)) + 1;
  const point = points[most > 0 ? hits.indexOf(most) : next % points.length];
  if (!point) return NOTHING_TO_SAY;
  return most === 0 && question.includes('?') ? `${NOTHING_ON_IT}\n\n${point}` : point;
}

/** What a speaker that understands no word says in its turn of that number. The first turn is 0. */
export function turnText(points: string[], turn: number) {
  const place = turn % points.length;
  const point = points[place];
  return [
    turn === 0 && (point ? `${CAN_NOT_UNDERSTAND} ${OFFER}` : CAN_NOT_UNDERSTAND),
    point ?? NOTHING_TO_SAY,
    place === points.length - 1 && LAST_POINT,
  ]
    .filter(Boolean)
    .join('\n\n');
}

/** All that the service knows of what the user said. */
export function speechNote(seconds: number) {
  const whole = Math.max(1, Math.round(seconds));
  return `(spoke for ${whole} ${whole === 1 ? 'second' : 'seconds'})`;
}
