// Pictures of every screen registered in tests/screens, or of those whose name contains the argument.
import { join } from 'node:path';
import { fail, run } from './lib/commands.ts';
import { LOCAL } from './lib/folders.ts';
import { ensureChromium } from './lib/installChromium.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

const [name, ...options] = process.argv.slice(2);

await ensureChromium();
await ensureWebBuild();
const ok = await run('playwright', ['test', '--project', 'screens *', ...(name ? ['--grep', name] : []), ...options]);
if (!ok) fail('Some screens could not be pictured.');
console.log(`The pictures are in ${join(LOCAL, 'screens')}.`);
