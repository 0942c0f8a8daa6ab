import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { createInterface } from 'node:readline';
import type { TestUser } from './testUsers.ts';

export type ServiceProcess = Awaited<ReturnType<typeof spawnService>>;
export type LastingService = Awaited<ReturnType<typeof spawnLastingService>>;

/** Left alone, the service takes any free port, has its test switches, and serves no app. */
export type ProcessSetting = { port?: number; testMode?: boolean; webBuild?: string };

/** Runs the service as a process of its own. Both test runners load this file, from the project's root. */
export async function spawnService(dataFolder: string, setting: ProcessSetting = {}) {
  const script = resolve('localservice/testing/serve.ts');
  const child = spawn(process.execPath, [script, dataFolder, JSON.stringify(setting)], {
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

    /** Keeps every file from growing beyond so many bytes, as a full disk would. Linux only. */
    limitFiles(bytes: number | 'unlimited') {
      const { status } = spawnSync('prlimit', ['--pid', String(child.pid), `--fsize=${bytes}:unlimited`]);
      if (status !== 0) throw new Error('The limit could not be set.');
    },

    /** Ends the process at once, without a chance to tidy up. */
    async kill() {
      child.kill('SIGKILL');
      await exited;
    },
  };
}

/** A service with data of its own, which it finds again after a restart, at the same address. */
export async function spawnLastingService(setting: ProcessSetting = {}) {
  const dataFolder = mkdtempSync(join(tmpdir(), 'kestova-'));
  let running = await spawnService(dataFolder, setting);
  const { origin, testSwitch, createUser } = running;

  return {
    origin,
    testSwitch,
    createUser,

    async restart() {
      await running.kill();
      running = await spawnService(dataFolder, { ...setting, port: Number(new URL(origin).port) });
    },

    async remove() {
      await running.kill();
      rmSync(dataFolder, { recursive: true, force: true });
    },
  };
}
