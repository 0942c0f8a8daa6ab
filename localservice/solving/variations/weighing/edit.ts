// One way in which a message could change a question.
import type { Amount } from './amounts.ts';
import type { Word } from './words.ts';

export type Span = { start: number; end: number };

/** What goes into a `place` of the question. `amount` or `old` is what stood there, and `by`, `word` or `said` where the message says it. */
export type Change = { place: Span; to: string; amount?: Amount; by?: Amount; old?: Word; word?: Word; said?: Span };

/** The `kind` says what is done, as in "times 2" or "ask median", so that words can speak for it, and `name` which quantity it is about. */
export type Edit = { kind: string; changes: Change[]; question: string; name?: string };

export const edited = (text: string, kind: string, ...changes: Change[]): Edit => ({
  kind,
  changes,
  question: changes
    .toSorted((a, b) => b.place.start - a.place.start)
    .reduce((result, { place: { start, end }, to }) => result.slice(0, start) + to + result.slice(end), text),
});
