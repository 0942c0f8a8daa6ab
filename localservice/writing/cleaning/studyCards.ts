import { asksQuestion } from '../../language/sentences.ts';
import { wordsOf } from '../../language/words.ts';
import { CARD } from '../page/markup.ts';

/** "Capital of Peru::Lima", as programs for learning by heart read it in notes. Code has no blank there. */
const CARD_LINE = /^(?:[-*+] )?(.{2,200}?)(?: :{2,3} ?|:{2,3} |:{2,3}(?=[\u{f0024}]))(?=\S)(.+)$/u;
/** Stands alone between the two sides of a card that takes several lines. */
const TURN = /^\s*\?{1,2}\s*$/;
const FEWEST_CARDS = 2;
/** "status:: done" is a field for a program. */
const LONGEST_FIELD = 3;

const tellsCard = (front: string) => asksQuestion(front) || wordsOf(front).length > LONGEST_FIELD;

const asItem = (front: string, back: string) => `- ${front.trim()}${CARD}${back.trim()}`;

/** "Capital of Peru | Lima" or "Capital of Peru;Lima" in line after line, as such programs export them. */
const EXPORTED = [/^([^|]{2,300}?) \| ([^|]+)$/, /^([^;]{2,300});(?=\S)([^;]+)$/];
const EXPORTED_SHARE = 0.8;
const FEWEST_EXPORTED = 3;
const IS_RULE = /^[-: ]+\|[-: ]+$/;

function exportedCards(lines: string[]): string[] | undefined {
  const told = lines.filter((line) => line.trim());
  const form = EXPORTED.find(
    (each) => told.filter((line) => each.test(line)).length >= Math.max(FEWEST_EXPORTED, told.length * EXPORTED_SHARE),
  );
  return form && !told.some((line) => IS_RULE.test(line))
    ? lines.map((line) => line.replace(form, (_, front: string, back: string) => asItem(front, back)))
    : undefined;
}

/** Marks the cards that a student has written into the notes, front and back. */
export function withStudyCards(lines: string[]): string[] {
  const exported = exportedCards(lines);
  if (exported) return exported;
  const read: string[] = [];
  const fronts = lines.flatMap((line, index) =>
    TURN.test(line) && lines[index - 1]?.trim() ? (lines[index - 1] ?? '') : (CARD_LINE.exec(line)?.[1] ?? []),
  );
  if (fronts.length < FEWEST_CARDS || !fronts.some(tellsCard)) return lines;
  for (let index = 0; index < lines.length; index++) {
    const line = lines[index] ?? '';
    const [, front, back] = CARD_LINE.exec(line) ?? [];
    const above = read.at(-1) ?? '';
    if (front && back) read.push(asItem(front, back));
    else if (TURN.test(line) && above.trim()) {
      const end = lines.findIndex((each, place) => place > index && !each.trim());
      const told = lines.slice(index + 1, end < 0 ? undefined : end).map((each) => each.trim());
      index += told.length;
      // A heading stays one, above its text.
      if (above.startsWith('#') || told.length === 0) read.push(...told);
      else {
        const points = told.map((each) => each.replace(/^(?:[-*+•]|\d{1,2}[.)]) +/, ''));
        read[read.length - 1] = asItem(above.replace(/^[-*+] |:\s*$/g, ''), points.join(told.length > 1 ? '; ' : ''));
      }
    } else read.push(line);
  }
  return read;
}
