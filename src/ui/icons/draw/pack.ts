// Packs are made at start-up, their drawings only when first shown: hence the getters.
import type { IconArt, IconNode, IconPack, IconVariant, IconViewBox } from '../iconFormat.ts';
import type { Layers } from './layers.ts';
import { inOwnColors, onColoredGround, toNodes, type Stage } from './nodes.ts';

/** An icon has a small variant when the two answers differ. */
type Drawing = (small: boolean) => Layers;

/** Each variant asks anew, but working the outlines out takes long. */
function drawOnce(draw: Drawing): Drawing {
  const answers = new Map<boolean, Layers>();
  return (small) => {
    const asksForSmall = draw.length > 0 && small;
    const layers = answers.get(asksForSmall) ?? draw(asksForSmall);
    answers.set(asksForSmall, layers);
    return layers;
  };
}

const ICON_STAGE: Stage = { depth: 2.6, gloss: 'M16-9.3A30 14 0 1 1 16 18.7A30 14 0 1 1 16-9.3Z' };
const SCENE_STAGE: Stage = { depth: 4.4, gloss: 'M52-36A104 48 0 1 1 52 60A104 48 0 1 1 52-36Z' };

function lazyVariant(build: (small: boolean) => IconNode[], differsWhenSmall: () => boolean): IconVariant {
  let full: IconNode[] | undefined;
  let small: IconNode[] | false | undefined;
  return {
    get full() {
      return (full ??= build(false));
    },
    get small() {
      return (small ??= differsWhenSmall() && build(true)) || undefined;
    },
  };
}

function layeredVariant(draw: Drawing, stage: Stage, paint = inOwnColors) {
  return lazyVariant(
    (small) => toNodes(draw(small), stage, paint),
    () => draw(true) !== draw(false) && JSON.stringify(draw(true)) !== JSON.stringify(draw(false)),
  );
}

function pack<Name extends string, Source>(
  viewBox: IconViewBox,
  sources: Record<Name, Source>,
  toArt: (source: Source) => IconArt,
): IconPack<Name> {
  const icons = Object.entries<Source>(sources).map(([name, source]) => [name, toArt(source)]);
  return { viewBox, icons: Object.fromEntries(icons) as Record<Name, IconArt> };
}

/** Coloured icons on a square of 48, each with its variant for coloured backgrounds. */
export function glossyPack<Name extends string>(drawings: Record<Name, Drawing>) {
  return pack<Name, Drawing>(48, drawings, (source) => {
    const draw = drawOnce(source);
    return Object.assign(layeredVariant(draw, ICON_STAGE), {
      onColor: layeredVariant(draw, ICON_STAGE, onColoredGround),
    });
  });
}

/** Like a glossy pack, but trophies keep their own colours on any background. */
export function trophyPack<Name extends string>(drawings: Record<Name, Drawing>) {
  return pack<Name, Drawing>(48, drawings, (draw) => layeredVariant(drawOnce(draw), ICON_STAGE));
}

/** Illustrations of 160 by 120. */
export function scenePack<Name extends string>(drawings: Record<Name, () => Layers>) {
  return pack<Name, Drawing>([160, 120], drawings, (draw) => layeredVariant(drawOnce(draw), SCENE_STAGE));
}

/** Line icons on a square of 24, made of the marks of lineArt.ts. */
export function linePack<Name extends string>(drawings: Record<Name, () => IconNode[]>) {
  return pack<Name, () => IconNode[]>(24, drawings, (draw) => lazyVariant(draw, () => false));
}
