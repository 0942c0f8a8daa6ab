import type { z } from 'zod';
import { BrokenDown, UnusableAnswer, type Model, type Pace, type Prompt } from './model.ts';
import { tokensOf } from './prompting.ts';

/** So long a student waits for one method. */
const LONGEST_SECONDS = 180;
/** In tokens. Nothing that is of use about one passage takes more. */
const LONGEST_ANSWER = 1000;
/** A passage of 250 words, and what a model explains of it, in tokens. */
const PASSAGE = { read: 450, written: 250 };
/** With fewer, some ten cards, rules find more in a text than the model. */
const FEWEST_PASSAGES = 3;

/** There may be time for it in the next piece of work. */
export class NoTimeLeft extends UnusableAnswer {}

const secondsFor = ({ reads, writes }: Pace, read: number, written: number) => read / reads + written / writes;

/** Below some five tokens a second it doesn't get through enough of a text. Marks, replies and solutions are short. */
export const canWriteSets = ({ pace }: Model) =>
  !pace || FEWEST_PASSAGES * secondsFor(pace, PASSAGE.read, PASSAGE.written) <= LONGEST_SECONDS;

/** Asks a model for an answer of that shape. */
export type Ask = <Schema extends z.ZodType>(prompt: Prompt, schema: Schema) => Promise<z.output<Schema>>;

/**
 * Asks for the answers that one piece of work needs, as long as there is time for another: so ask for what matters most first.
 * Named servers are quick enough for all of them.
 */
export function askInTime(model: Model, signal: AbortSignal): Ask {
  const { pace } = model;
  if (!pace) return (prompt, schema) => model.answer(prompt, schema, { isJob: true, signal });
  let [spent, answers] = [0, 0];

  return async (prompt, schema) => {
    const left = LONGEST_SECONDS - spent;
    if (left <= 0 || left < spent / answers) throw new NoTimeLeft('There is no time left for it.');
    const mostTokens = Math.min(LONGEST_ANSWER, Math.ceil(left * pace.writes));
    // What all the requests begin with is read once.
    const { instructions, messages } = prompt;
    const said = [instructions, ...messages.map(({ text }) => text)].slice(answers === 0 ? 0 : -1);
    const begunAt = performance.now();
    const isOver = AbortSignal.timeout(Math.ceil(left * 1000));
    const work = { isJob: true, signal: AbortSignal.any([signal, isOver]) };
    let written = mostTokens;
    try {
      const answer = await model.answer({ ...prompt, mostTokens }, schema, work);
      written = tokensOf(JSON.stringify(answer));
      return answer;
    } catch (error) {
      signal.throwIfAborted();
      // What it has said before it broke down is still of use.
      const isLost = error instanceof BrokenDown && answers > 0;
      if (!isLost && !isOver.aborted) throw error;
      spent = LONGEST_SECONDS;
      throw new NoTimeLeft('There is no time left for it.', { cause: error });
    } finally {
      const seconds = secondsFor(pace, tokensOf(said.join('\n')), written);
      // A busy machine is slower than its pace.
      spent += Math.max(seconds, (performance.now() - begunAt) / 1000);
      answers += 1;
    }
  };
}
