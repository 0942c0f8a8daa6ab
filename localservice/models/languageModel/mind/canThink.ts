import { totalmem } from 'node:os';
import { reasonOf } from '../../../ground/jobs/failureLog.ts';
import { inChild } from '../../../ground/jobs/inChild.ts';
import type * as Llama from './llama.ts';

const llama = inChild<typeof Llama>(new URL('./llama.ts', import.meta.url));
const BOUNDS = { seconds: 60, megabytes: 2048 };

/** The model takes some 4 GB, and whatever else is open needs the rest. A machine of 8 GB shows a little less. */
const LEAST_MEMORY_GB = 6;

type CanThink = { works: true } | { works: false; reason: string };

async function findOut(): Promise<CanThink> {
  // A container may have less than its machine.
  const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity) / 1e9;
  if (memory < LEAST_MEMORY_GB) {
    const reason = `This machine has ${memory.toFixed(1)} GB of memory, and a language model needs ${LEAST_MEMORY_GB} GB.`;
    return { works: false, reason };
  }
  try {
    await llama('tryLlama', [], BOUNDS);
    return { works: true };
  } catch (error) {
    const reason = "The engine for language models doesn't run on this machine.";
    console.warn(`WARN - ${reason} ${reasonOf(error)}`);
    return { works: false, reason };
  }
}

let answer: Promise<CanThink> | undefined;

/** Whether a language model can run on this machine, or the reason in plain words. It is tried once. */
export const canThink = () => (answer ??= findOut());
