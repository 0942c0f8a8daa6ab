// What several resistors are together.
import type { Facts } from './facts.ts';
import { inUnitOf, like, storiesWith, written, type StorySum } from './story.ts';
import type { Words } from './words.ts';

/**
 * The sum depends on `series`, `parallel` and `total`. The other two roles are never asked for
 * below, but they keep words like "resistor" from being counted as names, which `together`
 * refuses.
 */
const WORDS: Words = {
  series: [
    'in series, series, one after the other',
    'in reihe, in serie, hintereinander, reihenschaltung, reihe, serie',
    'en serie, serie',
    'en serie, serie',
  ],
  parallel: [
    'in parallel, parallel',
    'parallel, parallelschaltung',
    'en paralelo, paralelo',
    'en parallele, parallele, en derivation, derivation',
  ],
  total: [
    'total resistance, combined resistance, equivalent resistance, overall resistance, total',
    'gesamtwiderstand, ersatzwiderstand, gesamt',
    'resistencia total, resistencia equivalente, total',
    'resistance totale, resistance equivalente, totale',
  ],
  resistor: [
    'resistor, resistors, resistance, resistances',
    'widerstand, widerstande, widerstanden',
    'resistencia, resistencias, resistores',
    'resistance, resistances, resistor, resistors',
  ],
  connected: [
    'connected, joined, wired, with',
    'geschaltet, verbunden, angeschlossen, mit',
    'conectadas, conectados, conectan, se conectan, montadas, con',
    'montees, monte, branchees, branche, reliees, associees, placees, avec',
  ],
};

/** "Two resistors of 6 Ω and 3 Ω in series" */
function together({ numbers, says, asks, names, isSure }: Facts): StorySum | undefined {
  const parts = numbers.filter(({ unit }) => unit?.kind === 'resistance');
  // Besides the resistances there may be one number, and it has to be how many there are: "Two
  // resistors" with three values is refused.
  const [count, more] = numbers.filter((each) => !parts.includes(each));
  const [first] = parts;
  // The comparison is true if the story says both or neither, so a mixed circuit is refused along
  // with one that isn't described.
  if (!first || parts.length < 2 || !asks('total') || says('series') === says('parallel')) return undefined;
  if (more || (count && (count.role !== 'count' || count.number.toNumber() !== parts.length))) return undefined;
  // A lamp beside them, or a switch
  if (!isSure || names > 0) return undefined;
  // All sizes are brought into the unit of the first one, so they can be added as bare numbers.
  const sizes = parts.flatMap((part) => inUnitOf(first, part) ?? []);
  // In parallel, a zero would mean dividing by zero. It is refused in series as well.
  if (sizes.some(({ isZero }) => isZero)) return undefined;
  // 6 Ω and 3 Ω give "6 + 3", which is 9, in series, and "1 ÷ (1/6 + 1/3)", which is 2, in
  // parallel.
  return says('series')
    ? like(first, sizes.map(written).join(' + '), 'In series, the current goes through all of them. Add them up.')
    : like(
        first,
        `1 ÷ (${sizes.map((size) => `1/${written(size)}`).join(' + ')})`,
        'In parallel, the current has several ways. Add up one divided by each resistance, and divide one by that.',
      );
}

export const CIRCUITS = storiesWith(WORDS, [], { freely: together });
