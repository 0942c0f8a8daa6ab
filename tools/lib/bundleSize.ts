import { statSync } from 'node:fs';
import { firstModules, firstScripts, packageOf } from './firstScripts.ts';

const kilobytes = (bytes: number) => `${Math.round(bytes / 1000)} kB`;

/** The compressed size of the JavaScript that loads before the first screen, in bytes. */
function firstLoadSize(build: string) {
  return firstScripts(build).reduce((sum, script) => sum + statSync(`${script}.gz`).size, 0);
}

/** The compressed bytes of each package in the first load, largest first. */
function firstLoadPackages(build: string) {
  const sizes = new Map<string, number>();
  for (const { file, bytes } of firstModules(build)) {
    const name = packageOf(file) ?? 'Kestova';
    sizes.set(name, (sizes.get(name) ?? 0) + bytes);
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
