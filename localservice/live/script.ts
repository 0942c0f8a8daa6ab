const CAN_NOT_UNDERSTAND = "I can hear you, but I can't understand your words here.";
const OFFER = "Let me take you through the key points. Say something whenever you'd like the next one.";
const NOTHING_TO_SAY = 'I found no key points in this set that I can say. I only speak English.';
const LAST_POINT = "That was the last key point. Say something, and I'll start again.";

/** What the speaker says in its turn of that number. The first turn is 0. */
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
