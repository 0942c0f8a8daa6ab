// "And yellow?", "in km/h?" or "how much do I save?": another word, unit or question.
import { unitNamed } from '../../quantities/units.ts';
import { edited, type Edit } from './edit.ts';
import { areRivals } from './sayings.ts';
import type { Text } from './text.ts';
import type { Word } from './words.ts';

const isWord = ({ text }: Word) => /\p{L}/u.test(text);

/** Another word, wherever the old one stands. */
export const otherWords = ({ text, words: olds }: Text, message: Text, isSmall: (word: Word) => boolean): Edit[] =>
  message.words.filter(isWord).flatMap((word) =>
    olds
      .filter(isWord)
      .filter(
        (old, at) =>
          old.stem !== word.stem &&
          unitNamed(old.text)?.kind === unitNamed(word.text)?.kind &&
          (areRivals(old.stem, word.stem) || !(isSmall(old) || isSmall(word))) &&
          olds.findIndex(({ stem }) => stem === old.stem) === at,
      )
      .map((old) =>
        edited(
          text,
          'word',
          ...olds.filter(({ stem }) => stem === old.stem).map((place) => ({ place, to: word.text, word, old })),
        ),
      ),
  );

/** What was found, in another unit. */
export const otherUnits = (message: Text, found?: string): Edit[] =>
  message.words.flatMap(({ text }) => {
    const unit = unitNamed(text);
    return found && unit ? { kind: 'unit', changes: [], question: `${found} in ${unit.name.replace('^', '')}` } : [];
  });

/** Another question about what was told. */
export function otherQuestion({ text }: Text, message: Text): Edit[] {
  const sentences = text.split(/(?<=[.?!])\s+/);
  const told = sentences.filter((sentence) => !sentence.endsWith('?'));
  const kept = told.length < sentences.length ? told : sentences.slice(0, -1);
  return kept.length > 0 ? [{ kind: 'question', changes: [], question: `${kept.join(' ')} ${message.text}` }] : [];
}
