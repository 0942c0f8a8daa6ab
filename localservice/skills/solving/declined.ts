/** Thrown wherever an answer would be a guess. Its message, if it has one, tells the student why, in Markdown. */
export class Declined extends Error {
  /** The part of the question that it is about, where the rest could be read. */
  about?: string;
}
/** What was asked for doesn't exist, whoever works it out. */
export class NoValue extends Declined {}
/** Only the student can say what is meant. */
export class Ambiguous extends Declined {}
export class TooLarge extends Declined {}

export const tooLarge = () => new TooLarge('The numbers or powers in it are too large for me to work with exactly.');
export const divisionByZero = () => new NoValue('It divides by zero, and a division by zero has no value.');

export function ambiguous(advice: string) {
  return new Ambiguous(`It can be read in more than one way. ${advice}`);
}

/** What `work` gives, or its refusal. */
export function attempt<Result>(work: () => Result): Result | Declined {
  try {
    return work();
  } catch (error) {
    if (error instanceof Declined) return error;
    throw error;
  }
}
