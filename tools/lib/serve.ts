import { modelAtWork, ownLanguageModel, recogniserAtWork, voiceAtWork } from '../../localservice/models/atWork.ts';
import { startServer, type ServerSetting } from '../../localservice/server.ts';
import { fail } from './commands.ts';
import { DATA } from './folders.ts';
import { ownModelsSetting } from './ownModels.ts';

const { KESTOVA_MODEL_URL, KESTOVA_MODEL, KESTOVA_MODEL_KEY } = process.env;
const { KESTOVA_RECOGNISER_URL, KESTOVA_RECOGNISER, KESTOVA_RECOGNISER_KEY } = process.env;
const SERVERS = {
  model: { url: KESTOVA_MODEL_URL, name: KESTOVA_MODEL, key: KESTOVA_MODEL_KEY },
  recogniser: { url: KESTOVA_RECOGNISER_URL, name: KESTOVA_RECOGNISER, key: KESTOVA_RECOGNISER_KEY },
};

/** Starts the local service with its lasting data, and says where to find it. */
export async function serve(app: Pick<ServerSetting, 'webApp' | 'webAppSockets'>) {
  const port = Number(process.env.PORT ?? 3000);
  const setting = { port, dataFolder: DATA, ownModels: ownModelsSetting(), ...SERVERS, ...app };
  const server = await startServer(setting).catch((error: Error) =>
    fail(`Kestova could not start. ${error.message}${error.cause instanceof Error ? ` ${error.cause.message}` : ''}`),
  );

  if (port !== 0 && !server.origin.endsWith(`:${port}`))
    console.log(`Port ${port} is taken, so the next free one serves.`);
  const { models, ownModels } = server.service;
  const page = `${server.origin}/local`;
  const lines = [
    `Kestova             ${server.origin}`,
    `Mails, samples      ${page}`,
    `Language model      ${(await modelAtWork(models))?.name ?? ownLanguageModel(ownModels, page)}`,
    `Speech recogniser   ${await recogniserAtWork(models, ownModels)}`,
    `Voice               ${voiceAtWork(ownModels)}`,
  ];
  console.log(`\n  ${lines.join('\n  ')}\n\nCtrl-C stops it.`);
  return server;
}
