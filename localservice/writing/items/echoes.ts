import type { Language } from '../text/languages.ts';
import { contentWords } from '../text/words.ts';

/** Two words that agree this far are forms of one: "phosphate" and "phosphorylation". */
const SHARED_START = 6;
const SHORTEST_STEM = 4;

function areForms(one: string, other: string) {
  const [short, long] = one.length < other.length ? [one, other] : [other, one];
  if (short.length < SHORTEST_STEM) return short === long;
  return long.startsWith(short.slice(0, SHARED_START)) || (short.length > SHORTEST_STEM && long.includes(short));
}

/** How many of an option's words the question has too. Where the right one has the most, it is told by that alone. */
export function echoesIn(question: string, { smallWords }: Language) {
  const asked = contentWords(question, smallWords);
  return (option: string) =>
    new Set(contentWords(option, smallWords))
      .values()
      .filter((word) => asked.some((each) => areForms(each, word)))
      .toArray().length;
}
