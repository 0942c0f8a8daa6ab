// Pictures of every screen registered in tests/screens, or of those whose name contains the argument.
import { join } from 'node:path';
import { fail, run } from './lib/commands.ts';
import { LOCAL } from './lib/folders.ts';
import { ensureChromium } from './lib/installChromium.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

const FORM = '--form=';
const given = process.argv.slice(2);
const [name, ...options] = given.filter((argument) => !argument.startsWith(FORM));
process.env.KESTOVA_SCREENS_FORM = given.find((argument) => argument.startsWith(FORM))?.slice(FORM.length) ?? '';

await ensureChromium();
await ensureWebBuild();
const ok = await run('playwright', ['test', '--project', 'screens *', ...(name ? ['--grep', name] : []), ...options]);
if (!ok) fail('Some screens could not be pictured.');
console.log(`The pictures are in ${join(LOCAL, 'screens')}.`);
