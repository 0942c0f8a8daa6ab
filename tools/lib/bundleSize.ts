import { readFileSync, statSync } from 'node:fs';
import { SourceMap, type SourceMapPayload } from 'node:module';
import { join } from 'node:path';

const kilobytes = (bytes: number) => `${Math.round(bytes / 1000)} kB`;

/** The scripts that the page names itself; everything else loads when it is first needed. */
function firstScripts(build: string) {
  const page = readFileSync(join(build, 'index.html'), 'utf8');
  return [...page.matchAll(/<script[^>]* src="([^"]+)"/g)].map(([, path = '']) => join(build, path));
}

/** The compressed size of the JavaScript that loads before the first screen, in bytes. */
export function firstLoadSize(build: string) {
  return firstScripts(build).reduce((sum, script) => sum + statSync(`${script}.gz`).size, 0);
}

/** The compressed bytes of each package in the first load, largest first. Estimated by its share of the text. */
export function firstLoadPackages(build: string) {
  const sizes = new Map<string, number>();
  for (const script of firstScripts(build)) {
    const code = readFileSync(script, 'utf8');
    const map = new SourceMap(JSON.parse(readFileSync(`${script}.map`, 'utf8')) as SourceMapPayload);
    const compression = statSync(`${script}.gz`).size / code.length;

    // The bundler writes one module a line.
    code.split('\n').forEach((line, index) => {
      const entry = map.findEntry(index, line.length);
      const source = 'originalSource' in entry ? (entry.originalSource ?? '') : '';
      const name = /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(source)?.[1] ?? 'Kestova';
      sizes.set(name, (sizes.get(name) ?? 0) + line.length * compression);
    });
  }
  return [...sizes].sort(([, a], [, b]) => b - a);
}

export function describeFirstLoad(build: string) {
  const largest = firstLoadPackages(build).slice(0, 5);
  return [
    `JavaScript before the first screen: ${kilobytes(firstLoadSize(build))} compressed. The largest packages in it:`,
    ...largest.map(([name, bytes]) => `${kilobytes(bytes).padStart(10)}  ${name}`),
  ].join('\n');
}
