import type { Point } from './svg.ts';

/** One thing to tap in a world. */
export type Part = {
  name: string;
  /** One sentence that doesn't hold the name: it is also the quiz's clue and the back of a flashcard. */
  meaning: string;
  /** Something to remember it by. */
  more: string;
  /** Where its pin sits. */
  pin: Point;
  drawing: string;
  /** The other parts lie on it, so it isn't dimmed when one of them is lit. */
  isBase?: true;
};

/** The parts lie within 200 of the origin. The backdrop reaches out to 400 on either side, for wide stages. */
export type World = {
  title: string;
  /** What the drawing shows, which also names the study set. */
  topic: string;
  /** What the drawing simplifies. */
  caveat: string;
  ground: string;
  backdrop: string;
  /** In the order of the tour, and from back to front. */
  parts: Part[];
  /** The view box of the thumbnail, twice as wide as high. */
  thumbnail: string;
};

/** A title and glossary lines, of which the writer makes a card each. */
export function studyText({ topic, parts }: World) {
  return [`${topic}\n`, ...parts.map(({ name, meaning }) => `${name}: ${meaning}`)].join('\n');
}
