// Whether a question speaks of what a change names, in these words or in others that say the same: "it left" of "leaves".
import { speaksOf as saysWord } from '../questions/speaksOf.ts';
import { saySame } from './weighing/sayings.ts';
import { stemOf, wordsIn } from './weighing/words.ts';

export const speaksOf = (text: string, things: string) =>
  things
    .split(' ')
    .every((word) => saysWord(text, word) || wordsIn(text).some(({ stem }) => saySame(stem, stemOf(word))));
