// Draws the mascot, the speakers and the brand into assets/. An argument draws only the paths that contain it.
import { mkdir, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { BRAND_FILES } from './brand/files.ts';
import { LOCAL } from './lib/folders.ts';
import { MASCOT_FILES, type ArtFile } from './mascot/files.ts';
import { assetPath, contactSheet, frameStrip } from './mascot/sheets.ts';
import { SPEAKER_FILES } from './mascot/speakers.ts';

const [filter = ''] = process.argv.slice(2);
const SHEETS = join(LOCAL, 'art');

const isLoop = ({ path }: ArtFile) => path.endsWith('-loop.webp');
const chosen = [...MASCOT_FILES, ...SPEAKER_FILES, ...BRAND_FILES].filter(({ path }) => path.includes(filter));

async function write(file: ArtFile) {
  const image = await file.render();
  await mkdir(dirname(assetPath(file)), { recursive: true });
  await writeFile(assetPath(file), image);
  console.log(`${(image.length / 1000).toFixed(1).padStart(7)} kB  ${file.path}`);
}

console.log(`Drawing ${chosen.length} images …`);
await Promise.all(chosen.map(write));

await mkdir(SHEETS, { recursive: true });
const stills = MASCOT_FILES.filter((file) => !isLoop(file));
await (await contactSheet(stills, [150, 64, 40])).toFile(join(SHEETS, 'mascot.png'));
await (await contactSheet(SPEAKER_FILES, [280, 64, 40])).toFile(join(SHEETS, 'speakers.png'));
await (await contactSheet(BRAND_FILES, [110, 40, 16])).toFile(join(SHEETS, 'brand.png'));
for (const file of chosen.filter(isLoop)) {
  await (await frameStrip(file)).toFile(join(SHEETS, `${basename(file.path, '.webp')}.png`));
}
console.log(`The sheets are in ${SHEETS}.`);
