import { inKeptChild } from '../../ground/jobs/keptChild.ts';
import type * as Synthesis from './synthesis.ts';
import type { Voice } from './voices.ts';

const synthesis = inKeptChild<typeof Synthesis>(new URL('./synthesis.ts', import.meta.url), { isAtHand: true });
const BOUNDS = { seconds: 60, megabytes: 2048 };

/** Speaks a few sentences at `SAMPLE_RATE`, in a process that keeps the voice at hand. `model` is the folder of that voice. */
export const speak = (text: string, voice: Voice, { model, signal }: { model?: string; signal?: AbortSignal } = {}) =>
  synthesis('talk', 'synthesise', [text, voice, model], { ...BOUNDS, signal });
