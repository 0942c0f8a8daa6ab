// "Artist: …, Title: …, Year: …" below one picture after another: such labels name what is noted of each.
import { contentWords } from '../../language/words.ts';

type Line = { term: string; meaning: string; section: number };

/** Who explains a term again uses some of the same words. Of many notes, two may do so by chance. */
const NEW_WORDS = 0.8;

function saysOther(lines: Line[], smallWords: ReadonlySet<string>) {
  const words = lines.flatMap(({ meaning }) => [...new Set(contentWords(meaning, smallWords))]);
  return new Set(words).size >= words.length * (lines.length > 2 ? NEW_WORDS : 1);
}

/** The labels that come back together with something else behind them, and those that stand among them. */
export function recordLabels(lines: Line[], smallWords: ReadonlySet<string>): ReadonlySet<string> {
  const sections = Array.from(
    Map.groupBy(lines, ({ section }) => section).values(),
    (found) => new Set(found.map(({ term }) => term)),
  );
  const comingBack = Array.from(Map.groupBy(lines, ({ term }) => term))
    .filter(([, same]) => same.some(({ section }) => section !== same[0]?.section) && saysOther(same, smallWords))
    .map(([term]) => term);
  const comeTogether = (one: string, other: string) =>
    one !== other && sections.filter((labels) => labels.has(one) && labels.has(other)).length > 1;
  const recorded = new Set(comingBack.filter((term) => comingBack.some((other) => comeTogether(term, other))));
  const records = sections.filter(
    (labels) => labels.intersection(recorded).size > 1 && labels.intersection(recorded).size * 2 >= labels.size,
  );
  return new Set([...recorded, ...records.flatMap((labels) => [...labels])]);
}
