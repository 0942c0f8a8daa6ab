// What differs by script in how sentences are joined, ended and timed.
import { endsInStop } from '../../ground/language/sentences.ts';
import { isUnspaced } from '../../ground/language/words.ts';

const LETTERS_OF_WORD = 4.5;
/** Signs that stand for a whole syllable. Two of them take as long as a word. */
const SYLLABLES = /[\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}\p{sc=Hangul}]/gu;

/** How long a text takes to say, in any language: in words of English, of which the voices say some 150 a minute. */
export function wordsOfSpeech(text: string) {
  const letters = text.match(/[\p{L}\p{M}\p{N}]/gu)?.length ?? 0;
  const syllables = text.match(SYLLABLES)?.length ?? 0;
  return (letters - syllables) / LETTERS_OF_WORD + syllables / 2;
}

export const withStop = (text: string) =>
  endsInStop(text) ? text : `${text.replace(/[,;:、]$/, '')}${isUnspaced(text) ? '。' : '.'}`;

export const joined = (sentences: (string | false | undefined)[]) =>
  sentences
    .filter(Boolean)
    .join(' ')
    .replace(/(?<=[。！？」]) /g, '');
