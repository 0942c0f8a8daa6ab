import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import {
  chooseDrawing,
  drawingArea,
  type IconArt,
  type IconPack,
  type IconViewBox,
} from '../../src/ui/icons/iconFormat.ts';
import { ICON_PACKS, type PackName } from '../../src/ui/icons/iconMap.ts';
import { LOCAL, ROOT } from '../lib/folders.ts';
import { GROUNDS, iconMarkup } from './markup.ts';

const SHEETS = join(LOCAL, 'icons');

const ICONS_PER_PICTURE = 16;

const STYLE = `
  body { margin: 0; font: 13px sans-serif; color: #1a1a1a; }
  section { display: grid; grid-template-columns: repeat(4, auto); gap: 10px 16px; width: max-content; padding: 12px; }
  h2 { width: 0; min-width: 100%; margin: 0 0 4px; font-size: 13px; white-space: nowrap; overflow: hidden; }
  h2 span { font-weight: normal; color: #666; }
  svg { display: block; }
  .views { display: flex; gap: 4px; align-items: start; }
  .strip { display: flex; align-items: center; gap: 8px; padding: 4px 8px; }
  .large { position: relative; outline: 1px solid #ccc; }
  .grid { position: absolute; inset: 0; }`;

/** The comment above each name in a pack's source. Kept there, it costs the app nothing. */
function readCaptions(pack: PackName) {
  const source = readFileSync(join(ROOT, 'src/ui/icons/packs', `${pack}.ts`), 'utf8');
  const comments = source.matchAll(/^ {2}\/\/ (.+)\n {2}'?([\w-]+)'?:/gm);
  return new Map([...comments].map(([, caption = '', name]) => [name, caption.replaceAll('<', '&lt;')]));
}

/** Twelve squares across an icon (4 units each on the 48 square), sixteen across a scene (10 units each). */
function grid(viewBox: IconViewBox) {
  const [width, height] = drawingArea(viewBox);
  const step = width === height ? width / 12 : 10;
  const lines = Array.from(
    { length: width / step },
    (_, index) => `M${index * step} 0V${height}M0 ${index * step}H${width}`,
  );
  return `<svg class="grid" viewBox="0 0 ${width} ${height}">
    <path d="${lines.join('')}" stroke="#4080c0" stroke-opacity="0.2" stroke-width="${width / 240}" /></svg>`;
}

function card(name: string, caption: string, art: IconArt, viewBox: IconViewBox) {
  const strips = Object.values(GROUNDS).map((ground) => {
    const tone = ground === GROUNDS.orange ? 'on-color' : 'default';
    const sizes = [16, 24, 48].map((size) => iconMarkup(chooseDrawing(art, size, tone), viewBox, size, ground.ink));
    return `<div class="strip" style="background: ${ground.color}">${sizes.join('')}</div>`;
  });
  const { color, ink } = name.endsWith('-silver') ? GROUNDS.dark : GROUNDS.light;
  return `<article><h2>${name} <span>${caption}</span></h2><div class="views">
    <div class="large" style="background: ${color}">${iconMarkup(art.full, viewBox, 240, ink)}${grid(viewBox)}</div>
    <div>${strips.join('')}${art.small ? iconMarkup(art.small, viewBox, 72, GROUNDS.light.ink) : ''}</div>
  </div></article>`;
}

function sheetPage(pack: PackName) {
  const { icons, viewBox }: IconPack = ICON_PACKS[pack];
  const captions = readCaptions(pack);
  const cards = Object.entries(icons).map(([name, art]) => card(name, captions.get(name) ?? '', art, viewBox));
  const sections = [];
  while (cards.length) sections.push(`<section>${cards.splice(0, ICONS_PER_PICTURE).join('')}</section>`);
  return `<!doctype html><html lang="en"><meta charset="utf-8"><title>${pack}</title><style>${STYLE}</style>${sections.join('')}`;
}

/** Writes a pack's contact sheet as a page, and as pictures of sixteen icons each. Returns the pictures' paths. */
export async function saveSheet(page: Page, pack: PackName) {
  const html = sheetPage(pack);
  mkdirSync(SHEETS, { recursive: true });
  writeFileSync(join(SHEETS, `${pack}.html`), html);
  await page.setViewportSize({ width: 1540, height: 1120 });
  await page.setContent(html);

  const pictures: string[] = [];
  for (const section of await page.locator('section').all()) {
    const path = join(SHEETS, `${pack}-${pictures.length + 1}.png`);
    await section.screenshot({ path, scale: 'css' });
    pictures.push(path);
  }
  return pictures;
}
