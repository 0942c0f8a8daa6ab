// Speed as ratios of medians, since plain times say more about the machine than about the app. It fails on nothing.
// An argument picks one of the benches: `npm run bench -- start`, `library`, `study`, `chat`, `service` or `jobs`.
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { builtApp } from '../localservice/front/web/builtApp.ts';
import { startServer } from '../localservice/server.ts';
import { temporaryFolder } from '../localservice/testing/testServer.ts';
import { benchFirstScreen, buildBaseline } from './bench/firstScreen.ts';
import { benchLongChat } from './bench/longChat.ts';
import { benchLongLibrary } from './bench/longLibrary.ts';
import { benchLongRound } from './bench/longRound.ts';
import { benchServiceJobs } from './bench/serviceJobs.ts';
import { benchServicePages } from './bench/servicePages.ts';
import { launchOptions } from './lib/browser.ts';
import { fail } from './lib/commands.ts';
import { LOCAL, WEB_BUILD } from './lib/folders.ts';
import { ensureChromium } from './lib/installChromium.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

const serveBuild = (build: string) => startServer({ port: 0, dataFolder: temporaryFolder(), webApp: builtApp(build) });

const BENCHES: Record<string, () => Promise<void>> = {
  async start() {
    const build = join(LOCAL, 'baseline');
    await buildBaseline(build);
    await benchFirstScreen(browser, kestova, (await serveBuild(build)).origin);
  },
  library: () => benchLongLibrary(browser, kestova),
  chat: () => benchLongChat(browser, kestova),
  study: () => benchLongRound(browser, kestova),
  service: () => benchServicePages(kestova),
  jobs: () => benchServiceJobs(kestova),
};

const wanted = process.argv[2];
if (wanted && !BENCHES[wanted]) fail(`No bench is called "${wanted}". There are: ${Object.keys(BENCHES).join(', ')}.`);

await ensureChromium();
await ensureWebBuild();
const kestova = await serveBuild(WEB_BUILD);
const browser = await chromium.launch(launchOptions());

for (const [name, bench] of Object.entries(BENCHES)) if (!wanted || name === wanted) await bench();

await browser.close();
process.exit();
