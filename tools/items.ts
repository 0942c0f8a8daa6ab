// Prints what the rules write from a folder of texts and, after a change, what came and what went. Without a folder, it reads
// the texts in `items/texts`, whose items are kept in the repository, and then the primers and the samples.
// `npm run items -- <folder> --all` prints everything again, and `--explained` each explanation.
import { mkdirSync, readdirSync } from 'node:fs';
import { basename, join, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { Unreadable } from '../localservice/skills/reading/blocks.ts';
import type { Material } from '../localservice/skills/writing/material.ts';
import * as samples from '../localservice/student/samples/materials.ts';
import { fileOf, KEPT, readMaterial, TEXTS, writtenFrom } from './items/written.ts';
import { LOCAL } from './lib/folders.ts';
import { show } from './lib/kept.ts';

const PRIMERS = join(import.meta.dirname, '../localservice/skills/primers/texts');
const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: { all: { type: 'boolean' }, explained: { type: 'boolean' } },
});

function write(name: string, material: Material, memory: string) {
  const start = performance.now();
  const lines = writtenFrom(material, values.explained);
  const took = `${lines.length} lines in ${Math.round(performance.now() - start)} ms`;
  show(`${name}: ${took}`, lines, { file: fileOf(memory, name), all: values.all });
}

for (const folder of positionals.length > 0 ? positionals.map((each) => resolve(each)) : [TEXTS, PRIMERS]) {
  const memory =
    folder === TEXTS && !values.explained
      ? KEPT
      : join(LOCAL, 'items', `${basename(folder)}${values.explained ? '.explained' : ''}`);
  mkdirSync(memory, { recursive: true });
  const files = readdirSync(folder).filter((file) => /\.\w+$/.test(file));
  for (const file of files.sort()) {
    try {
      write(file, await readMaterial(join(folder, file)), memory);
    } catch (error) {
      if (!(error instanceof Unreadable)) throw error;
      console.log(`\n${file}: ${error.message}`);
    }
  }
  if (folder === PRIMERS) for (const [name, text] of Object.entries(samples)) write(name, { name, text }, memory);
}
process.exit();
