import { spawn, type ChildProcess, type SpawnOptions } from 'node:child_process';
import { once } from 'node:events';
import { ROOT } from './folders.ts';

const children = new Set<ChildProcess>();

// However a tool ends, nothing that it started stays behind.
process.on('exit', () => children.forEach((child) => child.kill()));
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.once(signal, () => process.exit(130));

export function launch(command: string, args: string[], options: SpawnOptions = {}) {
  const child = spawn(command, args, { cwd: ROOT, stdio: 'inherit', shell: process.platform === 'win32', ...options });
  children.add(child);
  child.on('exit', () => children.delete(child));
  return child;
}

/** Runs a command in full view and answers whether it succeeded. */
export async function run(command: string, args: string[], options?: SpawnOptions) {
  const [code] = (await once(launch(command, args, options), 'close')) as [number | null];
  return code === 0;
}

/** Runs a command and keeps what it prints, so that several can run side by side. */
export async function runQuietly(command: string, args: string[], options?: SpawnOptions) {
  const child = launch(command, args, { stdio: ['ignore', 'pipe', 'pipe'], ...options });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream?.setEncoding('utf8').on('data', (text: string) => (output += text));
  }
  const [code] = (await once(child, 'close')) as [number | null];
  return { ok: code === 0, output };
}

export function fail(message: string): never {
  console.error(message);
  process.exit(1);
}
