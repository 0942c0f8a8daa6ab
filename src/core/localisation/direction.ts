const RIGHT_TO_LEFT = /[\u0590-\u08ff]/;
const LETTER = /[a-z\u00c0-\u1fff\u3040-\ud7ff]/i;

export const isRightToLeft = (text: string) => RIGHT_TO_LEFT.test(text);

/** A line takes its direction from its first letter. */
export const startsRightToLeft = (line: string) => isRightToLeft(LETTER.exec(line)?.[0] ?? '');

/** A number and Latin letters that a sign joins. */
const JOINED = /\d+[._-]+[a-z][\w.-]*/gi;

const fromLeftToRight = (text: string) => `\u2066${text}\u2069`;

/** Keeps "421 B" from turning into "B 421" in a right-to-left line, "C++" into "++C", and "4.pdf" into "pdf.4". */
export function isolated(text: string) {
  if (isRightToLeft(text)) return text.replace(JOINED, fromLeftToRight);
  const isSafe = LETTER.test(text.charAt(0)) && LETTER.test(text.slice(-1));
  return isSafe || !LETTER.test(text) ? text : fromLeftToRight(text);
}

/** Joins what is known of a thing to one line. */
export function joinFacts(...facts: string[]) {
  const known = facts.filter(Boolean);
  return (known.some(isRightToLeft) ? known.map(isolated) : known).join(' · ');
}
