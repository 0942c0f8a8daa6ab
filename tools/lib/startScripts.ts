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

/** The last lines name the script's source map. */
const ENDING = /\n\/\/# [^]*$/;

const readList = (list: string) => JSON.parse(list) as string[];
const moduleOf = (url: string) => basename(url).replace(/-[0-9a-f]+\.js$/, '');

type Section = { offset: { line: number; column: number }; map: object };

const movedDown = (sections: Section[], lines: number) =>
  sections.map(({ offset, ...section }) => ({ ...section, offset: { ...offset, line: offset.line + lines } }));

/** The parts of the script's source map: one for each module, or one for all. */
function readSections(script: string): Section[] {
  const map = JSON.parse(readFileSync(`${script}.map`, 'utf8')) as { sections?: Section[] };
  return map.sections ?? [{ offset: { line: 0, column: 0 }, map }];
}

/** Writes a script that is compiled whole, and answers its address. */
function writeWhole(build: string, title: string, code: string, sections: Section[]) {
  const hash = createHash('sha256').update(code).digest('hex').slice(0, 12);
  const url = `${FOLDER}${title}-${hash}.js`;
  writeFileSync(join(build, url), `${COMPILE_WHOLE}${code}//# sourceMappingURL=${url}.map\n`);
  writeFileSync(join(build, `${url}.map`), JSON.stringify({ version: 3, sections: movedDown(sections, 1) }));
  return url;
}

/** Cuts the page's main script into parts, since a browser compiles scripts side by side, but each on one thread. */
export function splitMainScript(build: string, count: number) {
  const page = join(build, 'index.html');
  const html = readFileSync(page, 'utf8');
  const [tag = '', url = ''] = /<script src="([^"]*\/index-[^"]+)" defer><\/script>/.exec(html) ?? [];
  const script = join(build, url);
  const lines = readFileSync(script, 'utf8').replace(ENDING, '').split('\n');
  const sections = readSections(script);

  const tags: string[] = [];
  const size = Math.ceil(lines.reduce((sum, line) => sum + line.length, 0) / count);
  for (let start = 0; start < lines.length;) {
    let end = start;
    let length = 0;
    while (end < lines.length && length < size) length += lines[end++]!.length;
    // Only between two modules.
    end = sections.find(({ offset }) => offset.line >= end)?.offset.line ?? lines.length;
    const within = sections.filter(({ offset }) => offset.line >= start && offset.line < end);
    const part = writeWhole(build, 'start', `${lines.slice(start, end).join('\n')}\n`, movedDown(within, -start));
    tags.push(tag.replace(url, part));
    start = end;
  }
  rmSync(script);
  rmSync(`${script}.map`);
  writeFileSync(page, html.replace(tag, tags.join('')));
}

/**
 * The bundler gives each group of modules that several screens share a script of its own, so one import may wait for
 * dozens of requests. All that the named modules wait for becomes one script, whoever else needs a part of it.
 */
export function joinScripts(build: string, title: string, modules: string[]) {
  const scripts = () => globSync(`${FOLDER.slice(1)}*.js`, { cwd: build }).map((name) => join(build, name));
  const read = (script: string) => readFileSync(script, 'utf8');

  const lists = scripts().flatMap((script) => read(script).match(LISTS) ?? []);
  const wanted = lists.map(readList).filter((urls) => urls.some((url) => modules.includes(moduleOf(url))));
  const parts = new Set(wanted.flat());
  const found = [...parts].map(moduleOf);
  const missing = modules.filter((module) => !found.includes(module));
  if (missing.length > 0) throw new Error(`No script of its own holds ${missing.join(', ')}. Was a file renamed?`);

  let code = '';
  const sections: Section[] = [];
  for (const url of [...parts].sort()) {
    const script = join(build, url);
    sections.push(...movedDown(readSections(script), code.split('\n').length - 1));
    code += `${read(script).replace(ENDING, '')}\n`;
    rmSync(script);
    rmSync(`${script}.map`);
  }

  const joined = writeWhole(build, title, code, sections);
  const askForJoined = (list: string) =>
    JSON.stringify([...new Set(readList(list).map((url) => (parts.has(url) ? joined : url)))]);
  for (const script of scripts()) writeFileSync(script, read(script).replace(LISTS, askForJoined));
}
