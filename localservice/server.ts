import { once } from 'node:events';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { getRequestListener } from '@hono/node-server';
import type { Hono } from 'hono';
import { LIVE_SOCKET_PATH } from '../src/contract/messages/live.ts';
import { holdFolder } from './ground/database/holdFolder.ts';
import type { ModelSetting } from './models/models.ts';
import type { OwnModelsSetting } from './models/ownModels/ownModels.ts';
import { createRoutes } from './routes.ts';
import { createLiveSockets, refuseUpgrade, type Upgrade } from './student/live/liveSockets.ts';
import { openService, type Service } from './student/service.ts';

const PORTS_TO_TRY = 20;
/** A busy client notices late that an idle connection was closed, and loses the request that it sent on it. */
const KEEP_ALIVE_MS = 5 * 60_000;

export type ServerSetting = {
  /** The first port to try; 0 takes any free one. */
  port: number;
  dataFolder: string;
  testMode?: boolean;
  model?: ModelSetting;
  recogniser?: ModelSetting;
  ownModels?: OwnModelsSetting;
  videoSite?: string;
  encyclopaedia?: string;
  webApp?: Hono;
  /** Takes every socket that is not the service's own. */
  webAppSockets?: Upgrade;
};

export type RunningServer = Awaited<ReturnType<typeof startServer>>;

export async function startServer({ port, testMode = false, webApp, webAppSockets, ...setting }: ServerSetting) {
  // The service needs its address before it can open, so the first requests wait for it.
  const ready = Promise.withResolvers<Hono>();
  const answer = getRequestListener(async (request, bindings) => (await ready.promise).fetch(request, bindings));
  const http = createServer({ keepAliveTimeout: KEEP_ALIVE_MS }, (request, response) => void answer(request, response));
  const origin = `http://localhost:${await listenOnLoopback(http, port)}`;

  let letGo: (() => void) | undefined;
  let service: Service;
  try {
    letGo = await holdFolder(setting.dataFolder, `${origin} (process ${process.pid})`);
    service = await openService({ ...setting, origin, testMode });
  } catch (error) {
    letGo?.();
    http.close();
    throw error;
  }
  ready.resolve(createRoutes(service, webApp));

  const liveSockets = createLiveSockets(service);
  http.on('upgrade', (request, connection, head) => {
    // From here on the connection's failures are ours: one that nobody hears would end the process.
    connection.on('error', () => connection.destroy());
    if (request.url === LIVE_SOCKET_PATH) liveSockets.upgrade(request, connection, head);
    else if (webAppSockets) webAppSockets(request, connection, head);
    else refuseUpgrade(connection, 404);
  });

  return {
    origin,
    service,
    http,
    async close() {
      const closed = once(http.close(), 'close');
      http.closeAllConnections();
      liveSockets.close();
      await closed;
      await service.close();
      letGo();
    },
  };
}

async function listenOnLoopback(http: Server, firstPort: number) {
  for (let port = firstPort; port < firstPort + PORTS_TO_TRY; port++) {
    try {
      await once(http.listen(port, '127.0.0.1'), 'listening');
      return (http.address() as AddressInfo).port;
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    }
  }
  throw new Error(`Ports ${firstPort} to ${firstPort + PORTS_TO_TRY - 1} are taken. Name another with PORT.`);
}
