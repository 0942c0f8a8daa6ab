import type { IconNode, IconPack } from '../iconFormat.ts';

function pack<Name extends string>(viewBox: IconPack['viewBox'], drawings: Record<Name, () => IconNode[]>) {
  const icons = Object.entries<() => IconNode[]>(drawings).map(([name, draw]) => [name, { full: draw() }]);
  return { viewBox, icons: Object.fromEntries(icons) as IconPack['icons'] } as IconPack<Name>;
}

export const glossyPack = <Name extends string>(drawings: Record<Name, () => IconNode[]>) => pack(48, drawings);
export const trophyPack = glossyPack;
export const linePack = <Name extends string>(drawings: Record<Name, () => IconNode[]>) => pack(24, drawings);
export const scenePack = <Name extends string>(drawings: Record<Name, () => IconNode[]>) => pack([160, 120], drawings);
