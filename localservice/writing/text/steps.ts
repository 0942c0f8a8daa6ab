import type { Block } from './blocks.ts';
import { withoutBold } from './markup.ts';

/** "Shape the dough: …", but not "William the Conqueror: …" */
const STEP =
  /^(?!(?:in|on|at|of|to|by|up|off|out|over|under|from|with|after|before|all|both) )\p{L}+(?<!ing|ed|s) (?:the|your) \p{Ll}[^:]{0,50}:/iu;

/** The numbers of the blocks in lists that say what to do, one step after another. */
export function stepsOf(blocks: Block[]) {
  const steps = new Set<number>();
  for (let start = 0, end = 0; start < blocks.length; start = end + 1) {
    for (end = start; blocks[end]?.kind === 'item';) end++;
    if (blocks.slice(start, end).filter(({ text }) => STEP.test(withoutBold(text))).length < 2) continue;
    for (let index = start; index < end; index++) steps.add(index);
  }
  return steps;
}
