/** Thrown wherever an answer would be a guess. Its message, if it has one, tells the student why, in Markdown. */
export class Declined extends Error {}
/** What was asked for doesn't exist, whoever works it out. */
export class NoValue extends Declined {}

export const tooLarge = () => new Declined('The numbers or powers in it are too large for me to work with exactly.');
export const divisionByZero = () => new NoValue('It divides by zero, and a division by zero has no value.');

export function ambiguous(advice: string) {
  return new Declined(`It can be read in more than one way. ${advice}`);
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
