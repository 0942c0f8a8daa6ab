// The service's side of solving: each question gets a process of its own, bounded in time and memory.
import { failure } from '../api/failures.ts';
import { inChild } from '../jobs/inChild.ts';
import { photosOf, type SolveRow, type Stores } from './solves.ts';
import type * as Tasks from './tasks.ts';

const inSolver = inChild<typeof Tasks>(new URL('tasks.ts', import.meta.url));
const BOUNDS = { seconds: 80, megabytes: 1024 };

export function work<Name extends keyof typeof Tasks>(
  name: Name,
  args: Parameters<(typeof Tasks)[Name]>,
  signal?: AbortSignal,
) {
  return inSolver(name, args, { ...BOUNDS, signal });
}

export async function answerSolve(stores: Stores, solve: SolveRow, signal: AbortSignal) {
  const photos = photosOf(stores, solve.id).map((photo) => stores.uploads.pathOf(photo));
  const answered = await work('answer', [solve.question ?? '', photos], signal);
  if (!answered) throw failure(400, 'IMAGE_UNPROCESSABLE', 'No text was found in the photos');
  return answered;
}
