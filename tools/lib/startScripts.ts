// How the scripts of a start are delivered. The bundler cuts them for any screen; these know which come first.
import { createHash } from 'node:crypto';
import { globSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';

const FOLDER = '/_expo/static/js/web/';
/** The scripts that a dynamic import waits for, as the bundler lists them. */
const LISTS = /\["\/_expo\/static\/js\/web\/[^\]]+\]/g;

/**
 * Nearly all that runs at a start runs once, and compiling it function by function would take the page longer than running it.
 * With this first line a browser compiles the whole script while it arrives, off the page's own thread.
 */
const COMPILE_WHOLE = '//# allFunctionsCalledOnLoad\n';

const readList = (list: string) => JSON.parse(list) as string[];
const moduleOf = (url: string) => basename(url).replace(/-[0-9a-f]+\.js$/, '');

type Section = { offset: { line: number; column: number }; map: object };

/** The script's source map, for a script whose code begins `line` lines further down. */
function readMap(script: string, line: number): Section[] {
  const map = JSON.parse(readFileSync(`${script}.map`, 'utf8')) as { sections?: Section[] };
  const sections = map.sections ?? [{ offset: { line: 0, column: 0 }, map }];
  return sections.map(({ offset, ...section }) => ({ ...section, offset: { ...offset, line: offset.line + line } }));
}

function writeMap(script: string, sections: Section[]) {
  writeFileSync(`${script}.map`, JSON.stringify({ version: 3, sections }));
}

export function compileWhole(script: string) {
  writeMap(script, readMap(script, 1));
  writeFileSync(script, COMPILE_WHOLE + readFileSync(script, 'utf8'));
}

/**
 * The bundler gives each group of modules that several screens share a script of its own, so one import may wait for
 * dozens of requests. All that the named modules wait for becomes one script, whoever else needs a part of it.
 */
export function joinScripts(build: string, title: string, modules: string[]) {
  const folder = join(build, FOLDER);
  const scripts = new Map(
    globSync('*.js', { cwd: folder }).map((name) => [name, readFileSync(join(folder, name), 'utf8')]),
  );
  const lists = [...scripts.values()].flatMap((code) => code.match(LISTS) ?? []).map(readList);
  const parts = new Set(lists.filter((urls) => urls.some((url) => modules.includes(moduleOf(url)))).flat());
  if (parts.size === 0) return;

  let code = COMPILE_WHOLE;
  const sections: Section[] = [];
  for (const part of [...parts].map((url) => basename(url)).sort()) {
    const script = join(folder, part);
    sections.push(...readMap(script, code.split('\n').length - 1));
    // Its last lines name the map that it leaves behind.
    code += scripts.get(part)!.replace(/^\/\/# .*\n?/gm, '');
    scripts.delete(part);
    rmSync(script);
    rmSync(`${script}.map`);
  }

  const name = `${title}-${createHash('sha256').update(code).digest('hex').slice(0, 12)}.js`;
  scripts.set(name, `${code}//# sourceMappingURL=${FOLDER}${name}.map\n`);
  writeMap(join(folder, name), sections);

  const askForJoined = (list: string) =>
    JSON.stringify([...new Set(readList(list).map((url) => (parts.has(url) ? FOLDER + name : url)))]);
  for (const [script, text] of scripts) writeFileSync(join(folder, script), text.replace(LISTS, askForJoined));
}
