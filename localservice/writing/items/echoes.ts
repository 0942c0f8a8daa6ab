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

/** The question's words that an option repeats. If the right one alone does, it is told by that. */
export function echoesIn(question: string, { smallWords }: Language) {
  const asked = [...new Set(contentWords(question, smallWords))];
  return (option: string) => {
    const words = contentWords(option, smallWords);
    return new Set(asked.filter((each) => words.some((word) => areForms(each, word))));
  };
}

const WORD = /[\p{L}\p{M}\p{N}]+/gu;
const MOST_LEFT_OUT = 2;
const FEWEST_LEFT = 4;

/** The text without a word in all its forms, if enough of it stays. */
export function withoutWord(text: string, word: string, { smallWords }: Language) {
  const [told = word] = contentWords(word, smallWords);
  let leftOut = 0;
  const rest = text.replace(WORD, (each) => {
    const isForm = contentWords(each, smallWords).some((other) => areForms(told, other));
    leftOut += Number(isForm);
    return isForm ? '…' : each;
  });
  const left = contentWords(rest, smallWords).length;
  return leftOut > 0 && leftOut <= MOST_LEFT_OUT && left >= FEWEST_LEFT ? rest.replace(/…\.$/, '…') : undefined;
}
