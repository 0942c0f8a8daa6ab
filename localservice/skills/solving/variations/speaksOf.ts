// Whether a question speaks of what a change names, in these words or in others that say the same: "it left" of "leaves".
import { fold } from '../../../ground/language/words.ts';
import { LANGUAGES } from '../quantities/vocabulary.ts';
import { speaksOf as saysWord } from '../questions/speaksOf.ts';
import { KINDS } from '../stories/readStory.ts';

/** They say too little to be the same. */
const VAGUE = new Set(
  'skip the whose who one if and then other now ask for in at of to with as by have do does need make'.split(' '),
);

/** What a word says, for each kind of story and each language in which it says anything. */
const SAYINGS = new Map<string, Set<string>>();
const add = (word: string, saying: string) => {
  const sayings = SAYINGS.get(word) ?? new Set();
  SAYINGS.set(word, sayings.add(saying));
};
KINDS.forEach(({ languages }, kind) =>
  languages.forEach(({ roles }, language) => {
    for (const [phrase, role] of roles) if (!VAGUE.has(role)) add(fold(phrase), `${kind} ${language} ${role}`);
  }),
);
LANGUAGES.forEach(({ meanings }, language) => {
  for (const [phrase, meaning] of meanings)
    if ('name' in meaning && meaning.name) add(phrase, `${language} ${meaning.name}`);
});

const sayingsOf = (word: string) => SAYINGS.get(fold(word)) ?? new Set<string>();

export function speaksOf(text: string, things: string) {
  const known = text.match(/\p{L}[\p{L}'-]*/gu) ?? [];
  return things
    .split(' ')
    .every((word) => saysWord(text, word) || known.some((other) => !sayingsOf(word).isDisjointFrom(sayingsOf(other))));
}
