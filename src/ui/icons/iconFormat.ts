import type { DrawingAttributes, DrawingNode } from '../../platform/view/svgMarkup.ts';

export type IconAttributes = DrawingAttributes;
export type IconNode = DrawingNode;

export interface IconVariant {
  readonly full: readonly IconNode[];
  /** A simpler drawing for sizes up to 24. */
  readonly small?: readonly IconNode[];
}

export interface IconArt extends IconVariant {
  /** The drawing for coloured backgrounds. */
  readonly onColor?: IconVariant;
}

/** The side of a square drawing area, or its width and height. */
export type IconViewBox = number | readonly [width: number, height: number];

export interface IconPack<Name extends string = string> {
  readonly viewBox: IconViewBox;
  readonly icons: Readonly<Record<Name, IconArt>>;
}

export interface Icon {
  readonly art: IconArt;
  readonly viewBox: IconViewBox;
}

export type IconTone = 'default' | 'on-color';

const LARGEST_SMALL_SIZE = 24;

export function indexIcons(packs: readonly IconPack[]): ReadonlyMap<string, Icon> {
  return new Map(
    packs.flatMap(({ icons, viewBox }) =>
      Object.entries(icons).map(([name, art]) => [name, { art, viewBox }] as const),
    ),
  );
}

export function drawingArea(viewBox: IconViewBox) {
  return typeof viewBox === 'number' ? ([viewBox, viewBox] as const) : viewBox;
}

export function chooseDrawing(art: IconArt, size: number, tone: IconTone) {
  const variant = (tone === 'on-color' && art.onColor) || art;
  return (size <= LARGEST_SMALL_SIZE && variant.small) || variant.full;
}
