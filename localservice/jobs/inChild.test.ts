import assert from 'node:assert/strict';
import { test } from 'node:test';
import { inChild } from './inChild.ts';

const TASKS = `
  export const pid = () => process.pid;
  export const refuse = () => { throw new Error('No, thank you.'); };
  export const spin = () => { for (;;); };
  export const swell = () => { for (const kept = []; ; ) kept.push(Buffer.alloc(1e7, 1)); };
  export const crash = () => process.kill(process.pid, 'SIGKILL');`;

type Name = 'pid' | 'refuse' | 'spin' | 'swell' | 'crash';
const call = inChild<Record<Name, () => number>>(new URL(`data:text/javascript,${encodeURIComponent(TASKS)}`));
const BOUNDS = { seconds: 60, megabytes: 400 };

test('a task runs in another process', async () => {
  const pid = await call('pid', [], BOUNDS);
  assert.ok(pid > 0 && pid !== process.pid);
});

test('a task that fails, never ends, swells, crashes or is stopped says so', async () => {
  await Promise.all([
    assert.rejects(call('refuse', [], BOUNDS), { message: 'No, thank you.' }),
    assert.rejects(call('spin', [], { ...BOUNDS, seconds: 2 }), /longer than 2 seconds/),
    assert.rejects(call('swell', [], BOUNDS), /more memory/),
    assert.rejects(call('crash', [], BOUNDS), /was ended/),
    assert.rejects(call('spin', [], { ...BOUNDS, signal: AbortSignal.timeout(500) }), { name: 'AbortError' }),
  ]);
});
