import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { builtApp } from '../../localservice/front/web/builtApp.ts';
import { startServer } from '../../localservice/server.ts';
import { startEncyclopaedia } from '../../localservice/testing/encyclopaedia.ts';
import { NOWHERE } from '../../localservice/testing/testSite.ts';
import { WEB_BUILD } from '../../tools/lib/folders.ts';

/** One service with empty data for the whole run. Journeys keep out of each other's way by having a user each. */
export default async function globalSetup() {
  const dataFolder = mkdtempSync(join(tmpdir(), 'kestova-'));
  const encyclopaedia = await startEncyclopaedia();
  const setting = { port: 0, dataFolder, testMode: true, videoSite: NOWHERE, encyclopaedia };
  const server = await startServer({ ...setting, webApp: builtApp(WEB_BUILD) });
  process.env.KESTOVA_TEST_ORIGIN = server.origin;
  process.env.KESTOVA_TEST_AUDITED = join(dataFolder, 'audited');
  writeFileSync(process.env.KESTOVA_TEST_AUDITED, '');

  return async () => {
    await server.close();
    rmSync(dataFolder, { recursive: true, force: true });
  };
}
