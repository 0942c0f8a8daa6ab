/** A number on its own, or between the halves of a word: "Jah- 50 re". */
const NUMBER = /(?<![\p{L}\d.,:/–])(?<=[\s-]|^)\d{1,3}(?=\s|$)/gu;
const STEP = 5;
/** How many letters lie between two of them. */
const LETTERS = { least: 100, most: 420 };
/** Where a page was photographed, some are misread. */
const MOST_MISSED = 3;
const FEWEST = 5;

type Found = { index: number; number: number };

/** Of the numbers from `start` on, those that count every fifth line. */
function countedFrom(start: number, numbers: Found[]) {
  const counted = numbers.slice(start, start + 1);
  for (const next of numbers.slice(start + 1)) {
    const last = counted.at(-1) ?? next;
    const steps = (next.number - last.number) / STEP;
    const apart = next.index - last.index;
    if (apart > LETTERS.most * MOST_MISSED) break;
    const isNext = Number.isInteger(steps) && steps > 0 && steps <= MOST_MISSED;
    if (isNext && apart > LETTERS.least * steps && apart < LETTERS.most * steps) counted.push(next);
  }
  return counted;
}

/** A table counts in steps of five as well, and each of its numbers matters. */
const isProse = (text: string) => text.replace(/\P{L}/gu, '').length > text.length / 2;

/** Without the numbers at the edge of a printed article, which are copied into the midst of its sentences. */
export function withoutLineNumbers(text: string) {
  const numbers = Array.from(text.matchAll(NUMBER), ({ index, 0: digits }) => ({ index, number: Number(digits) }));
  const counted = numbers.flatMap(({ number }, start) => {
    const chain = number === STEP || number === 2 * STEP ? countedFrom(start, numbers) : [];
    return chain.length >= FEWEST && isProse(text.slice(chain[0]!.index, chain.at(-1)!.index)) ? chain : [];
  });
  const places = new Set(counted.map(({ index }) => index));
  return text
    .replace(NUMBER, (digits, index: number) => (places.has(index) ? '\ue003' : digits))
    .replace(/-\s*\ue003\s+(?!(?:und|oder|bis|and|or|to)\s)(?=\p{Ll})/gu, '')
    .replace(/\s*\ue003\s*/g, ' ');
}
