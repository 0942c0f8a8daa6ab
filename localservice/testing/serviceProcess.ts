import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { resolve } from 'node:path';
import { createInterface } from 'node:readline';
import type { TestUser } from './testUsers.ts';

export type ServiceProcess = Awaited<ReturnType<typeof spawnService>>;

/** Runs the service as a process of its own. Both test runners load this file, from the project's root. */
export async function spawnService(dataFolder: string) {
  const child = spawn(process.execPath, [resolve('localservice/testing/serve.ts'), dataFolder], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const exited = once(child, 'exit');
  const origin = await new Promise<string>((started, failed) => {
    createInterface(child.stdout).once('line', started);
    child.once('exit', () => failed(new Error('The service did not start.')));
  });

  async function testSwitch(path: string, body: object = {}) {
    const answer = await fetch(`${origin}/local/test/${path}`, { method: 'POST', body: JSON.stringify(body) });
    if (!answer.ok) throw new Error(`The switch ${path} answered ${answer.status}.`);
    return answer;
  }

  return {
    origin,
    testSwitch,
    createUser: async () => (await (await testSwitch('users')).json()) as TestUser,

    /** Ends the process at once, without a chance to tidy up. */
    async kill() {
      child.kill('SIGKILL');
      await exited;
    },
  };
}
