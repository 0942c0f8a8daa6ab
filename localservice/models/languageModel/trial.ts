import { UnusableAnswer } from './model.ts';

const MOST_SLIPS = 0.25;

/** Whether a model does well at tasks whose outcome is known. */
export async function passesTrial<Task>(tasks: Task[], doesWell: (task: Task) => Promise<boolean>) {
  let slips = 0;
  for (const task of tasks) {
    if (!(await doesWell(task).catch(isSlip))) slips += 1;
    // Each task takes seconds, for which somebody may wait.
    if (slips > tasks.length * MOST_SLIPS) return false;
  }
  return true;
}

function isSlip(error: unknown) {
  if (error instanceof UnusableAnswer) return false;
  throw error;
}
