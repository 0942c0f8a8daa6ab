// What the reading network says of a line, letter by letter.
import { readFileSync } from 'node:fs';
import type { Numbers } from './network.ts';

/** `place` tells where on the strip it stands, from 0 to 1. */
export type Letter = { sign: string; sureness: number; place: number };

/** Before the network's own signs comes "nothing", and behind them a blank. */
const SIGNS = [
  '',
  ...readFileSync(new URL('characters.txt', import.meta.url), 'utf8')
    .trimEnd()
    .split('\n'),
  ' ',
];
const BLANK = SIGNS.length - 1;

/** A blank in narrow print may come second to nothing at all. */
const LIKELY_BLANK = 0.3;
const isLetter = (sign: string | undefined) => sign !== undefined && /\p{L}/u.test(sign);

/** `among` are the only signs that are expected, such as those of formulas. */
export function spell({ data, dims }: Numbers, among?: string): Letter[] {
  const expected = among === undefined ? undefined : [...among].map((sign) => SIGNS.indexOf(sign));
  const [, steps = 0, count = 0] = dims;
  const letters: Letter[] = [];
  let last = 0;
  let blank = 0;
  for (let step = 0; step < steps; step++) {
    const from = step * count;
    let best = 0;
    for (let sign = 1; sign < count; sign++) if (data[from + sign]! > data[from + best]!) best = sign;
    if (expected && best !== 0) best = expected.reduce((a, b) => (data[from + b]! > data[from + a]! ? b : a));
    blank = Math.max(blank, data[from + BLANK]!);
    if (best !== 0 && best !== last) {
      const [sign, place] = [SIGNS[best]!, (step + 0.5) / steps];
      if (blank > LIKELY_BLANK && isLetter(sign) && isLetter(letters.at(-1)?.sign))
        letters.push({ sign: ' ', sureness: blank, place });
      letters.push({ sign, sureness: data[from + best]!, place });
      blank = 0;
    }
    last = best;
  }
  return letters;
}
