import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { ConfigContext } from 'expo/config';
import appConfig from '../../app.config.ts';
import { describeFirstLoad } from './bundleSize.ts';
import { fail, runQuietly } from './commands.ts';
import { firstModules } from './firstScripts.ts';
import { ROOT, WEB_BUILD } from './folders.ts';
import { describeStartIntruders } from './startCheck.ts';
import { joinScripts, splitMainScript } from './startScripts.ts';

const SOURCES = [
  '{src,assets,public}/**',
  'index.ts',
  'app.{json,config.ts}',
  'metro.config.js',
  'package-lock.json',
  'tools/startList.ts',
  'tools/lib/{startScripts,webBuild}.ts',
];
const STAMP = '.sources';

// Read by app.config.ts, here and in the bundler.
process.env.KESTOVA_SERVED_AS_PAGE = 'yes';

/** Builds the web app, unless the build at hand was made from these very sources and settings. */
export async function ensureWebBuild({ report = true } = {}) {
  const sources = hashSources();
  const stamp = join(WEB_BUILD, STAMP);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === sources) return;

  console.log('Building the web app …');
  const draft = `${WEB_BUILD}.new`;
  await exportWebApp(draft);
  const intruders = describeStartIntruders(firstModules(draft));
  if (intruders) fail(intruders);
  writeFileSync(join(draft, STAMP), sources);
  rmSync(WEB_BUILD, { recursive: true, force: true });
  renameSync(draft, WEB_BUILD);
  if (report) console.log(describeFirstLoad(WEB_BUILD));
}

export async function exportWebApp(folder: string, { project = ROOT, settings = {} } = {}) {
  const args = ['export', '--platform', 'web', '--source-maps', '--output-dir', folder];
  const { ok, output } = await runQuietly('expo', args, { cwd: project, env: { ...process.env, ...settings } });
  if (!ok) fail(`${output}\nThe web app could not be built.`);

  shortenScriptNames(folder);
  // The bench's yardstick stays as the bundler leaves it.
  if (project === ROOT) {
    splitMainScript(folder, 4);
    // What somebody who is signed in waits for: the service's client and the cards.
    joinScripts(folder, 'library', ['apiLink', 'StudySetCollection']);
  }
  for (const name of globSync('**/*.{js,css,html}', { cwd: folder })) {
    const file = join(folder, name);
    writeFileSync(`${file}.gz`, gzipSync(readFileSync(file), { level: 9 }));
  }
}

/** Each script lists those that it may fetch. Hashes don't compress, and of their 48 digits a dozen are plenty. */
function shortenScriptNames(folder: string) {
  const shorten = (text: string) => text.replace(/(?:-[0-9a-f]{16})?(-[0-9a-f]{12})[0-9a-f]{20}(?=\.js)/g, '$1');
  for (const name of globSync(['index.html', '_expo/**/*.{js,js.map}'], { cwd: folder })) {
    const file = join(folder, name);
    if (!name.endsWith('.map')) writeFileSync(file, shorten(readFileSync(file, 'utf8')));
    renameSync(file, join(folder, shorten(name)));
  }
}

function hashSources() {
  const hash = createHash('sha256').update(JSON.stringify(appConfig({ config: {} } as ConfigContext)));
  for (const name of globSync(SOURCES, { cwd: ROOT, exclude: ['**/*.test.*'] }).sort()) {
    const file = join(ROOT, name);
    if (statSync(file).isFile()) hash.update(name).update(readFileSync(file));
  }
  return hash.digest('hex');
}
