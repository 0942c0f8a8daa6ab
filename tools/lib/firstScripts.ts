import { readFileSync, statSync } from 'node:fs';
import { SourceMap, type SourceMapPayload } from 'node:module';
import { join } from 'node:path';

export type BundledModule = {
  id: number;
  /** From the project's root. */
  file: string;
  /** The modules that it imports, but not those that it fetches on demand. */
  imports: number[];
  /** Compressed, estimated by its share of the text. */
  bytes: number;
};

/** The bundler writes one module a line, and ends it with the module's id and its dependencies. */
const MODULE_END = /\},(\d+),(\[[\d,nul]*\]|\{"0":.*\})\);?$/;

export const packageOf = (file: string) => /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(file)?.[1];

/** The scripts that the page names itself; everything else loads when it is first needed. */
export function firstScripts(build: string) {
  const page = readFileSync(join(build, 'index.html'), 'utf8');
  return [...page.matchAll(/<script[^>]* src="([^"]+)"/g)].map(([, path = '']) => join(build, path));
}

function staticImports(dependencies: string) {
  const { paths = {}, ...ids } = JSON.parse(dependencies) as { paths?: object };
  return Object.values<number>(ids).filter((id) => !(id in paths));
}

export function firstModules(build: string): BundledModule[] {
  return firstScripts(build).flatMap((script) => {
    const code = readFileSync(script, 'utf8');
    const map = new SourceMap(JSON.parse(readFileSync(`${script}.map`, 'utf8')) as SourceMapPayload);
    const compression = statSync(`${script}.gz`).size / code.length;

    return code.split('\n').flatMap((line, index) => {
      const [, id, dependencies] = MODULE_END.exec(line) ?? [];
      const entry = map.findEntry(index, line.length);
      if (!dependencies || !('originalSource' in entry)) return [];
      const file = (entry.originalSource ?? '').replace(/^\//, '');
      return { id: Number(id), file, imports: staticImports(dependencies), bytes: line.length * compression };
    });
  });
}
