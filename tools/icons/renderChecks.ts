// What only a browser can tell about the icons: where the paint really lands, and whether it shows.
import type { Page } from '@playwright/test';
import {
  chooseDrawing,
  drawingArea,
  type IconArt,
  type IconPack,
  type IconViewBox,
} from '../../src/ui/icons/iconFormat.ts';
import { ICON_MAP, ICON_PACKS, type PackName } from '../../src/ui/icons/iconMap.ts';
import { GROUNDS, iconMarkup } from './markup.ts';

const BORDER = 8;
const PICTURE_WIDTH = 2400;
/** The difference in a colour channel from which two pixels count as different. */
const VISIBLE_DIFFERENCE = 40;
const MARGINS = { left: 3, top: 1.6, right: 45, bottom: 45.2 };
/** Pixels to a unit when margins are measured; one of them is the tolerance. */
const MARGIN_ZOOM = 5;

type GroundName = keyof typeof GROUNDS;

interface Sample {
  svg: string;
  ground: string;
  keepPixels?: boolean;
}

/** Lays the samples out in rows on one picture, since a browser is slow to open thousands of small ones. */
function layOut(samples: Sample[]) {
  let [x, y, bottom] = [0, 0, 0];
  let markup = '';
  const cells = samples.map(({ svg, ground, keepPixels }) => {
    const [, width = 0, height = 0] = (/ width="(\d+)" height="(\d+)"/.exec(svg) ?? []).map(Number);
    if (x + width > PICTURE_WIDTH) [x, y] = [0, bottom];
    const cell = { x, y, width, height, ground, keepPixels };
    markup += svg.replace('<svg ', `<svg x="${x}" y="${y}" `);
    x += width;
    bottom = Math.max(bottom, y + height);
    return cell;
  });
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${PICTURE_WIDTH}" height="${bottom}">${markup}</svg>`;
  return { picture, cells };
}

/** Paints each sample and gives the frame of its paint and how many pixels stand out from the ground. */
function measure(page: Page, samples: Sample[]) {
  return page
    .evaluate(
      async ([{ picture, cells }, visibleDifference]) => {
        const image = new Image();
        image.src = URL.createObjectURL(new Blob([picture], { type: 'image/svg+xml' }));
        await image.decode();
        const context = new OffscreenCanvas(image.width, image.height).getContext('2d', { willReadFrequently: true })!;
        context.drawImage(image, 0, 0);

        return cells.map(({ width, height, ground, keepPixels, ...place }) => {
          const { data } = context.getImageData(place.x, place.y, width, height);
          const groundChannels = [1, 3, 5].map((at) => parseInt(ground.slice(at, at + 2), 16));
          const result = { left: width, top: height, right: 0, bottom: 0, standingOut: 0, pixels: [] as number[][] };

          for (let pixel = 0; pixel < width * height; pixel++) {
            const alpha = data[pixel * 4 + 3]! / 255;
            if (!alpha && !keepPixels) continue;
            const differences = groundChannels.map((value, channel) => (data[pixel * 4 + channel]! - value) * alpha);
            if (keepPixels) result.pixels.push(differences.map(Math.round));
            if (differences.some((difference) => Math.abs(difference) >= visibleDifference)) result.standingOut++;
            if (alpha < 0.1) continue;
            const [x, y] = [pixel % width, Math.floor(pixel / width)];
            result.left = Math.min(result.left, x);
            result.top = Math.min(result.top, y);
            result.right = Math.max(result.right, x + 1);
            result.bottom = Math.max(result.bottom, y + 1);
          }
          return JSON.stringify(result);
        });
      },
      [layOut(samples), VISIBLE_DIFFERENCE] as const,
      // As text, since the driver is slow to carry many small arrays.
    )
    .then((results) => results.map((text) => JSON.parse(text) as Paint));
}

type Paint = typeof MARGINS & { standingOut: number; pixels: number[][] };

interface Check extends Sample {
  /** Says what is wrong with the paint, if anything. */
  judge: (paint: Paint) => string | false;
}

function groundsOf(name: string, art: IconArt): GroundName[] {
  const own: GroundName[] = name.endsWith('-graphite')
    ? ['light']
    : name.endsWith('-silver')
      ? ['dark']
      : ['light', 'dark'];
  return art.onColor ? [...own, 'orange'] : own;
}

function sizeCheck(name: string, art: IconArt, viewBox: IconViewBox, size: number, ground: GroundName): Check {
  const nodes = chooseDrawing(art, size, ground === 'orange' ? 'on-color' : 'default');
  const [areaWidth, areaHeight] = drawingArea(viewBox);
  const height = (size * areaHeight) / areaWidth;
  const leastShare = viewBox === 24 ? 0.03 : 0.08;
  return {
    svg: iconMarkup(nodes, viewBox, size, GROUNDS[ground].ink, BORDER),
    ground: GROUNDS[ground].color,
    judge({ left, top, right, bottom, standingOut }) {
      if (standingOut < leastShare * size * height) return `${name} hardly shows on ${ground} at ${size}`;
      const overflows = Math.min(left, top) < BORDER || right > BORDER + size || bottom > BORDER + height;
      return overflows && `${name} paints outside its box at ${size}`;
    },
  };
}

function marginChecks(name: string, { full, small }: IconArt): Check[] {
  return (small ? [full, small] : [full]).map((nodes) => ({
    svg: iconMarkup(nodes, 48, 48 * MARGIN_ZOOM, GROUNDS.light.ink),
    ground: GROUNDS.light.color,
    judge(paint) {
      const crossed = (['left', 'top', 'right', 'bottom'] as const).find((side) => {
        const outwards = side === 'left' || side === 'top' ? -1 : 1;
        return (paint[side] - MARGINS[side] * MARGIN_ZOOM) * outwards > 1.01;
      });
      return crossed
        ? `${name} reaches ${paint[crossed] / MARGIN_ZOOM}, past the ${crossed} margin of ${MARGINS[crossed]}`
        : false;
    },
  }));
}

export async function findRenderFaults(page: Page, pack: PackName) {
  const { icons, viewBox }: IconPack = ICON_PACKS[pack];
  const drawn = Object.entries(icons).filter(([, art]) => art.full.length);
  const checks = drawn.flatMap(([name, art]) => [
    ...groundsOf(name, art).flatMap((ground) =>
      [16, 24, 48].map((size) => sizeCheck(name, art, viewBox, size, ground)),
    ),
    ...(viewBox === 48 && !pack.startsWith('trophies') ? marginChecks(name, art) : []),
  ]);
  const paints = await measure(
    page,
    checks.map(({ svg, ground }) => ({ svg, ground })),
  );
  const faults = [
    ...Object.entries(icons).flatMap(([name, art]) => (art.full.length ? [] : `${name} draws nothing`)),
    ...paints.flatMap((paint, index) => checks[index]?.judge(paint) || []),
  ];
  return [...new Set(faults)].map((fault) => `${pack}: ${fault}`);
}

function lookAlike(first: number[][], second: number[][]) {
  let differing = 0;
  return (
    first.length === second.length &&
    first.every((pixel, at) => {
      if (pixel.some((value, channel) => Math.abs(value - second[at]![channel]!) >= VISIBLE_DIFFERENCE)) differing++;
      return differing < 3;
    })
  );
}

/** Pairs of icons that can't be told apart at 16. Colour counts, so twins in two colours pass. */
export async function findLookalikes(page: Page) {
  const drawn = [...ICON_MAP].filter(([, { art }]) => art.full.length);
  const paints = await measure(
    page,
    drawn.map(([, { art, viewBox }]) => ({
      svg: iconMarkup(chooseDrawing(art, 16, 'default'), viewBox, 16, GROUNDS.light.ink),
      ground: GROUNDS.light.color,
      keepPixels: true,
    })),
  );
  const icons = drawn.map(([name], index) => ({ name, pixels: paints[index]?.pixels ?? [] }));
  return icons.flatMap((icon, index) =>
    icons
      .slice(index + 1)
      .filter((other) => lookAlike(icon.pixels, other.pixels))
      .map((other) => `${icon.name} and ${other.name} look the same at 16`),
  );
}
