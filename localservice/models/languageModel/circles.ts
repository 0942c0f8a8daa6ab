import { wordsOf } from '../../ground/language/words.ts';
import { UnusableAnswer } from './model.ts';

/** Good texts say a sentence twice, and songs two of them. */
const CIRCLE = 3;
/** In words. Shorter ones, such as "For example:", may well come again and again. */
const SHORTEST = 4;
const CIRCLES = 'The language model goes in circles.';
const MARKS = ['<material>', '</material>'];

/** The same words again and again in the midst of a sentence. */
const PHRASE = /(.{8,100}?)\1\1$/su;
const LONGEST_CIRCLE = 300;

const END_OF_SENTENCE = /(?<=[.!?]["'”’»)*]*\s|[。！？।\n])/u;
const plain = (sentence: string) => sentence.trim().replace(/\s+/g, ' ');
const isWhole = (sentence: string) => wordsOf(sentence).length >= SHORTEST;

/**
 * What somebody reads along. It ends as unusable where a weak model goes in circles, or says again what it was told to do. What it
 * repeats is held back until it goes on, so nobody sees that.
 */
export async function* withoutCircles(pieces: AsyncIterable<string>, instructions: string) {
  const told = new Set([...MARKS, ...instructions.split(END_OF_SENTENCE).map(plain).filter(isWhole)]);
  const said = new Set<string>();
  let [open, unseen, repeated] = ['', '', 0];

  function endSentence(text: string) {
    const sentence = plain(text);
    if (told.has(sentence)) throw new UnusableAnswer('The language model only repeats what it was told.');
    if (!isWhole(sentence)) return;
    repeated = said.has(sentence) ? repeated + 1 : 0;
    if (repeated === CIRCLE) throw new UnusableAnswer(CIRCLES);
    said.add(sentence);
  }

  for await (const piece of pieces) {
    const sentences = (open + piece).split(END_OF_SENTENCE);
    open = sentences.pop() ?? '';
    unseen += piece;
    sentences.forEach(endSentence);
    const [, phrase = ''] = PHRASE.exec(open.slice(-LONGEST_CIRCLE)) ?? [];
    if ((phrase.match(/(?<![\\\p{L}])\p{L}{2,}/gu) ?? []).length >= CIRCLE) throw new UnusableAnswer(CIRCLES);
    const beginning = plain(open);
    const mayRepeat = [...told, ...said].some((sentence) => sentence.startsWith(beginning));
    const length = unseen.length - (mayRepeat ? open.length : 0);
    if (repeated > 0 || length <= 0) continue;
    yield unseen.slice(0, length);
    unseen = unseen.slice(length);
  }
  endSentence(open);
  if (unseen) yield unseen;
}
