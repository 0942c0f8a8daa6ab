type Run<Figure extends string> = () => Promise<Record<Figure, number>>;
export type Medians = { subject: number; yardstick: number };

export function median(values: number[]) {
  const sorted = values.toSorted((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? NaN;
}

/** Lets the two take turns, so that the machine's moods touch both alike. A first round warms up and doesn't count. */
export async function alternate<Figure extends string>(rounds: number, subject: Run<Figure>, yardstick: Run<Figure>) {
  const results: Record<keyof Medians, Record<Figure, number>>[] = [];
  for (let round = 0; round <= rounds; round++)
    results.push({ subject: await subject(), yardstick: await yardstick() });

  return (figure: Figure): Medians => ({
    subject: median(results.slice(1).map((result) => result.subject[figure])),
    yardstick: median(results.slice(1).map((result) => result.yardstick[figure])),
  });
}

export function printRatio(name: string, { subject, yardstick }: Medians, unit: string, aim: number) {
  const ratio = subject / yardstick;
  const figures = [subject, yardstick].map((value) => value.toFixed(value < 10 ? 2 : 0)).join(' : ');
  const verdict = `aim ${aim}${ratio > aim ? ', missed' : ''}`;
  console.log(`  ${name.padEnd(40)}${ratio.toFixed(2)}  ${`${figures} ${unit}`.padEnd(20)}${verdict}`);
}
