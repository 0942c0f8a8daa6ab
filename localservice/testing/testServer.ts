import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after } from 'node:test';
import { startServer, type ServerSetting } from '../server.ts';
import { NOWHERE } from './testSite.ts';

const folders: string[] = [];
process.once('exit', () => folders.forEach((folder) => rmSync(folder, { recursive: true, force: true })));

/** An empty folder that is removed when the tests of the calling file are over. */
export function temporaryFolder() {
  const folder = mkdtempSync(join(tmpdir(), 'kestova-'));
  folders.push(folder);
  return folder;
}

/** A service with empty data on a free port, for the tests of the calling file. */
export async function startTestServer(setting: Partial<ServerSetting> = {}) {
  const apart = { videoSite: NOWHERE, encyclopaedia: NOWHERE };
  const server = await startServer({ port: 0, dataFolder: temporaryFolder(), testMode: true, ...apart, ...setting });
  after(() => server.close());
  return server;
}
