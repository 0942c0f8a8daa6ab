import { posix } from 'node:path';
import { START_FILES, START_PACKAGES } from '../startList.ts';
import { packageOf, type BundledModule } from './firstScripts.ts';

const ADVICE = `
If the first screen doesn't show it, fetch it on demand at the import named above:
  a screen: lazyScreen    an overlay: lazyLayer    a part of a screen: lazyCode    an engine: await import(…)
If only its types are needed, write "import type { … }": with "import { type … }" the module comes along.
If the first screen does show it, or it is a root provider's state, add it to tools/startList.ts.`;

function isListed(file: string) {
  const name = packageOf(file);
  return (name ? START_PACKAGES : START_FILES).some((pattern) => posix.matchesGlob(name ?? file, pattern));
}

/** Names each import by which something unlisted gets into the first scripts. Nothing when there is none. */
export function describeStartIntruders(modules: Omit<BundledModule, 'bytes'>[]) {
  const files = new Map(modules.map(({ id, file }) => [id, file]));
  if (![...files.values()].includes('index.ts')) return 'The first scripts could not be read: index.ts is not in them.';

  const intruders = modules
    .filter(({ file }) => !packageOf(file) && isListed(file))
    .flatMap(({ file, imports }) =>
      imports
        .flatMap((id) => files.get(id) ?? [])
        .filter((imported) => !isListed(imported))
        .map((imported) => `  ${packageOf(imported) ?? imported}, imported by ${file}`),
    );
  if (intruders.length === 0) return undefined;
  return ['The first scripts hold more than the start needs:', ...new Set(intruders), ADVICE].join('\n');
}
