import { inKeptChild } from '../../ground/jobs/keptChild.ts';
import type { Material } from './material.ts';
import type * as Tasks from './tasks.ts';

const writer = inKeptChild<typeof Tasks>(new URL('./tasks.ts', import.meta.url));
const BOUNDS = { seconds: 120, megabytes: 1024 };

/** All that is written of one material comes from one process, which reads it once. */
export const inWriter = <Name extends keyof typeof Tasks>(
  { text }: Pick<Material, 'text'>,
  name: Name,
  args: Parameters<(typeof Tasks)[Name]>,
  signal: AbortSignal,
) => writer(text, name, args, { ...BOUNDS, signal });
