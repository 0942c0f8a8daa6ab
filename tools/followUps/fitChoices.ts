/** One of the options is right, or several say the same. Each has measures that speak for or against it. */
export type Choice = { options: { measures: ReadonlyMap<string, number>; isRight: boolean }[] };

/** What is seen more seldom is chance. */
const LEAST_CHOICES = 5;
const ROUNDS = 120;
const [FASTER, SLOWER] = [1.2, 0.5];
const [FIRST_STEP, SHORTEST, LONGEST] = [0.05, 1e-4, 0.5];

/**
 * Weights by which the right one of several options stands out, as far as its measures let it. Each goes up or down as long as that
 * helps, faster and faster. `restraint` holds them back, so that none learns a case by heart.
 */
export function fitChoices(choices: Choice[], restraint: number): Record<string, number> {
  const places = new Map<string, number>();
  const counts = new Map<string, number>();
  for (const { options } of choices)
    for (const name of new Set(options.flatMap(({ measures }) => [...measures.keys()])))
      counts.set(name, (counts.get(name) ?? 0) + 1);
  const isKnown = (name: string) => counts.get(name)! >= LEAST_CHOICES;
  const placeOf = (name: string) => places.get(name) ?? (places.set(name, places.size), places.size - 1);
  const rows = choices.map(({ options }) =>
    options.map(({ measures, isRight }) => {
      const known = [...measures].filter(([name]) => isKnown(name));
      return {
        isRight,
        at: Int32Array.from(known, ([name]) => placeOf(name)),
        values: Float64Array.from(known, ([, value]) => value),
      };
    }),
  );
  const weights = new Float64Array(places.size);
  const steps = new Float64Array(places.size).fill(FIRST_STEP);
  let before = new Float64Array(places.size);
  for (let round = 0; round < ROUNDS; round++) {
    const slopes = weights.map((weight) => -restraint * weight);
    for (const options of rows) {
      const sums = options.map(({ at, values }) =>
        at.reduce((sum, place, index) => sum + weights[place]! * values[index]!, 0),
      );
      const highest = Math.max(...sums);
      const sizes = sums.map((sum) => Math.exp(sum - highest));
      const all = sizes.reduce((sum, size) => sum + size, 0);
      const right = sizes.reduce((sum, size, index) => sum + (options[index]!.isRight ? size : 0), 0);
      for (const [index, { at, values, isRight }] of options.entries()) {
        const pull = (isRight ? sizes[index]! / right : 0) - sizes[index]! / all;
        if (Math.abs(pull) > 1e-6)
          for (let each = 0; each < at.length; each++) slopes[at[each]!]! += pull * values[each]!;
      }
    }
    for (let place = 0; place < weights.length; place++) {
      const turn = slopes[place]! * before[place]!;
      if (turn > 0) steps[place] = Math.min(steps[place]! * FASTER, LONGEST);
      if (turn < 0) {
        steps[place] = Math.max(steps[place]! * SLOWER, SHORTEST);
        slopes[place] = 0;
      }
      weights[place]! += Math.sign(slopes[place]!) * steps[place]!;
    }
    before = slopes;
  }
  return Object.fromEntries(Array.from(places, ([name, place]) => [name, weights[place]!]));
}
