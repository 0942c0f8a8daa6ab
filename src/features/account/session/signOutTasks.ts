type Task<Facts extends unknown[]> = (...facts: Facts) => void | Promise<void>;

function taskList<Facts extends unknown[]>(occasion: string) {
  const tasks = new Set<Task<Facts>>();
  return {
    /** Answers the way to withdraw the task. */
    add: (task: Task<Facts>) => {
      tasks.add(task);
      return () => void tasks.delete(task);
    },
    /** A task that fails keeps no other from ending. */
    run: async (...facts: Facts) => {
      const run = async (task: Task<Facts>) => await task(...facts);
      const report = (error: unknown) => console.error(`ERROR - A ${occasion} task failed:`, error);
      await Promise.all([...tasks].map((task) => run(task).catch(report)));
    },
  };
}

/** What every sign-out, and every change of user, has to do. */
export const { add: onSignOut, run: runSignOutTasks } = taskList('sign-out');

/** What is left to do after the sign-out when the user's account is no more. */
export const { add: onAccountDeleted, run: runAccountDeletedTasks } = taskList<[userId: string]>('deletion');
