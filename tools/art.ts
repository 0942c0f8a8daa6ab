// Draws the mascot, the speakers, the students and the brand into assets/, and speaks the speakers' greetings.
// The Lab's thumbnails go to the local service. An argument makes only the paths that contain it.
import { mkdir, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { BRAND_FILES } from './brand/files.ts';
import { LAB_FILES } from './lab/thumbnails.ts';
import { LOCAL } from './lib/folders.ts';
import { voiceFolder } from './lib/ownModels.ts';
import { MASCOT_FILES, type ArtFile } from './mascot/files.ts';
import { greetingFiles } from './mascot/greetings.ts';
import { assetPath, contactSheet, frameStrip } from './mascot/sheets.ts';
import { SPEAKER_FILES } from './mascot/speakers.ts';
import { STUDENT_FILES } from './mascot/students.ts';

const [filter = ''] = process.argv.slice(2);
const SHEETS = join(LOCAL, 'art');

const isLoop = ({ path }: ArtFile) => path.endsWith('-loop.webp');
const isChosen = ({ path }: { path: string }) => path.includes(filter);
const chosen = [...MASCOT_FILES, ...SPEAKER_FILES, ...STUDENT_FILES, ...BRAND_FILES, ...LAB_FILES].filter(isChosen);

async function write(file: Pick<ArtFile, 'path' | 'render'>) {
  const bytes = await file.render();
  await mkdir(dirname(assetPath(file)), { recursive: true });
  await writeFile(assetPath(file), bytes);
  console.log(`${(bytes.length / 1000).toFixed(1).padStart(7)} kB  ${file.path}`);
}

const voice = await voiceFolder();
const greetings = voice ? greetingFiles(voice).filter(isChosen) : [];

console.log(`Drawing ${chosen.length} images …`);
await Promise.all([...chosen, ...greetings].map(write));
if (!voice) console.log('The greetings stay as they are: the voice is not on this machine. "/local" fetches it.');

await mkdir(SHEETS, { recursive: true });
const stills = MASCOT_FILES.filter((file) => !isLoop(file));
await (await contactSheet(stills, [150, 64, 40])).toFile(join(SHEETS, 'mascot.png'));
await (await contactSheet(SPEAKER_FILES, [280, 64, 40])).toFile(join(SHEETS, 'speakers.png'));
await (await contactSheet(STUDENT_FILES, [192, 32, 26])).toFile(join(SHEETS, 'students.png'));
await (await contactSheet(BRAND_FILES, [110, 40, 16])).toFile(join(SHEETS, 'brand.png'));
for (const file of chosen.filter(isLoop)) {
  await (await frameStrip(file)).toFile(join(SHEETS, `${basename(file.path, '.webp')}.png`));
}
console.log(`The sheets are in ${SHEETS}.`);
