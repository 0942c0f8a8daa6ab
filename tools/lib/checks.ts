import { runQuietly } from './commands.ts';

export type Tally = { passed: number; failed: number };

export type Check = {
  name: string;
  command: [string, ...string[]];
  /** Where a test runner's output says how many tests passed and failed. A check without it counts as one. */
  counts?: { passed: RegExp; failed: RegExp };
};

/** Runs one check and says how it went; its own output is shown only when it fails. */
export async function runCheck({ name, command: [command, ...args], counts }: Check): Promise<Tally> {
  const started = Date.now();
  const { ok, output } = await runQuietly(command, args, { env: { ...process.env, FORCE_COLOR: '0' } });
  const count = (pattern?: RegExp) => Number(pattern?.exec(output)?.[1] ?? 0);
  const passed = counts ? count(counts.passed) : Number(ok);
  const failed = ok && passed > 0 ? 0 : Math.max(1, count(counts?.failed));

  const seconds = Math.round((Date.now() - started) / 1000);
  if (failed > 0) console.log(`\n${output.trim()}\n`);
  console.log(`${failed > 0 ? '✗' : '✓'} ${name} (${counts ? `${passed} tests, ` : ''}${seconds} s)`);
  return { passed, failed };
}

/** Prints the closing line and ends the process with the matching code. */
export function conclude(tallies: Tally[]): never {
  const total = (kind: keyof Tally) => tallies.reduce((sum, tally) => sum + tally[kind], 0);
  console.log(`\n${total('passed')} passed, ${total('failed')} failed`);
  process.exit(total('failed') > 0 ? 1 : 0);
}
