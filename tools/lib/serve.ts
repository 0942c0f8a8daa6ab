import { startServer, type ServerSetting } from '../../localservice/server.ts';
import { fail } from './commands.ts';
import { DATA } from './folders.ts';

/** Starts the local service with its lasting data, and says where to find it. */
export async function serve(app: Pick<ServerSetting, 'webApp' | 'webAppSockets'>) {
  const port = Number(process.env.PORT ?? 3000);
  const server = await startServer({ port, dataFolder: DATA, ...app }).catch((error: Error) =>
    fail(`Kestova could not start. ${error.message}${error.cause instanceof Error ? ` ${error.cause.message}` : ''}`),
  );

  if (port !== 0 && !server.origin.endsWith(`:${port}`))
    console.log(`Port ${port} is taken, so the next free one serves.`);
  console.log(`\n  Kestova          ${server.origin}\n  Mails, samples   ${server.origin}/local\n\nCtrl-C stops it.`);
  return server;
}
