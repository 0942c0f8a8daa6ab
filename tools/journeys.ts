// The browser journeys alone. Arguments go to Playwright: `npm run journeys -- library --workers 1`.
import { run } from './lib/commands.ts';
import { ensureChromium } from './lib/installChromium.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

await ensureChromium();
await ensureWebBuild();
process.exit((await run('playwright', ['test', '--project=journeys', ...process.argv.slice(2)])) ? 0 : 1);
