import type { Language } from '../../../ground/language/languages/language.ts';
import { isUnspaced, wordList } from '../../../ground/language/words.ts';
import type { HeardWords } from '../lines.ts';

/** Behind a word that may end a sentence, these nearly always begin one. */
const OPENERS: Record<string, ReadonlySet<string>> = {
  en: wordList("so but okay alright he she it's he's she's that's there's they're we're"),
  de: wordList('also aber okay darum'),
  fr: wordList("donc mais alors il elle on ils elles c'est"),
  es: wordList('entonces pero bueno esto'),
  it: wordList('quindi ma allora'),
  pt: wordList('então mas bom'),
};
/** In words, or where nothing parts them, in captions. */
const SHORTEST_SENTENCE = { words: 6, captions: 1 };
const USUAL_SENTENCE = { words: 15, captions: 2 };
const SHORTEST_PAUSE_MS = 300;

/** How much longer each word takes than one of its length usually does. */
function pausesBehind(words: HeardWords[]) {
  const lengths = words.map(({ text }) => text.length + 1);
  const times = words.map(({ from }, at) => (words[at + 1]?.from ?? from) - from);
  const perLetter = middleOf(times.map((time, at) => time / lengths[at]!));
  return times.map((time, at) => time - perLetter * lengths[at]!);
}

const middleOf = (numbers: number[]) => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;

/** Nobody ends a sentence with "the", "of", "and" or "is". */
function holds(word: string, { grammar }: Language) {
  const kinds = grammar ? [grammar.articles, grammar.prepositions, grammar.joining, grammar.auxiliaries] : [];
  return kinds.some((words) => words.has(word.toLowerCase()));
}

/** "So", and with a capital also "Und" or "In". */
const opensSentence = (word: string, language: Language) =>
  OPENERS[language.code ?? '']?.has(word.toLowerCase()) || (/^\p{Lu}\p{Ll}/u.test(word) && holds(word, language));

/** The words with a full stop wherever their speaker made a long pause, or went on with a word that opens a sentence. */
export function stopAtPauses(words: HeardWords[], language: Language): string[] {
  const pauses = pausesBehind(words);
  const [unit, stop] = isUnspaced(words[0]?.text ?? '') ? (['captions', '。'] as const) : (['words', '.'] as const);
  const longest = pauses.toSorted((a, b) => b - a)[Math.floor(words.length / USUAL_SENTENCE[unit])] ?? 0;
  let length = 0;
  return words.map(({ text }, at) => {
    const next = words[at + 1]?.text;
    const isPause = pauses[at]! >= Math.max(longest, SHORTEST_PAUSE_MS);
    const mayEnd = ++length >= SHORTEST_SENTENCE[unit] && !holds(text, language);
    const ends = next === undefined || (mayEnd && (isPause || opensSentence(next, language)));
    if (!ends) return text;
    length = 0;
    return text + stop;
  });
}
