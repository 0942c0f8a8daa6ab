type Task = () => void | Promise<void>;

const tasks = new Set<Task>();

/** Has every sign-out, and every change of user, run `task`. Answers the way to withdraw it. */
export function onSignOut(task: Task): () => void {
  tasks.add(task);
  return () => void tasks.delete(task);
}

/** A task that fails keeps neither the others nor the sign-out from ending. */
export async function runSignOutTasks() {
  const run = async (task: Task) => await task();
  await Promise.all(
    [...tasks].map((task) => run(task).catch((error) => console.error('ERROR - A sign-out task failed:', error))),
  );
}
