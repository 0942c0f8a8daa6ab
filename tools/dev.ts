import { once } from 'node:events';
import { createServer, type AddressInfo } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { bundlerProxy, bundlerSockets } from '../localservice/front/web/bundlerProxy.ts';
import { fail, launch } from './lib/commands.ts';
import { serve } from './lib/serve.ts';

async function freePort() {
  const probe = createServer().listen(0, '127.0.0.1');
  await once(probe, 'listening');
  const { port } = probe.address() as AddressInfo;
  await once(probe.close(), 'close');
  return port;
}

const port = await freePort();
console.log('Starting the bundler …');
// The bundler stops watching files when it believes it runs in CI.
const bundler = launch('expo', ['start', '--port', String(port)], {
  stdio: ['ignore', 'inherit', 'inherit'],
  env: { ...process.env, CI: 'false', BROWSER: 'none' },
});
bundler.on('exit', () => fail('The bundler stopped; it says why above.'));

while (!(await fetch(`http://localhost:${port}/status`).catch(() => null))) await sleep(250);
await serve({ webApp: bundlerProxy(port), webAppSockets: bundlerSockets(port) });
