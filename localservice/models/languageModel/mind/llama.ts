// Runs in child processes: a build that doesn't fit this machine may end the process that loads it.
import { getLlama, LlamaLogLevel } from 'node-llama-cpp';

/** The engine that runs language models. Without a fitting build it would fetch its sources and compile them. */
export const openLlama = (maxThreads?: number) =>
  getLlama({ build: 'never', logLevel: LlamaLogLevel.disabled, progressLogs: false, maxThreads });

export async function tryLlama() {
  await (await openLlama()).dispose();
}
