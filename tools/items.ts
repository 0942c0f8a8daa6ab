// Prints what the rules write from a folder of texts and, after a change, what came and what went. Without a folder, it reads
// the primers and the samples. `npm run items -- <folder> --all` prints everything again, and `--explained` each explanation.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { parseArgs } from 'node:util';
import * as samples from '../localservice/library/samples/materials.ts';
import { joinBlocks } from '../localservice/reading/blocks.ts';
import { readStoredFile } from '../localservice/reading/tasks.ts';
import { readArticle } from '../localservice/reading/web/article.ts';
import { quoteMaterial } from '../localservice/studying/explaining/quoteMaterial.ts';
import { askedBy } from '../localservice/studying/explanations.ts';
import type { Material } from '../localservice/writing/material.ts';
import { NothingToWrite, writeMethod } from '../localservice/writing/writeMethod.ts';
import { PROGRESS_METHODS } from '../src/contract/constants.ts';
import { LOCAL } from './lib/folders.ts';

const PRIMERS = join(import.meta.dirname, '../localservice/primers/texts');
const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: { all: { type: 'boolean' }, explained: { type: 'boolean' } },
});
const [folder = PRIMERS] = positionals;

async function readMaterial(file: string): Promise<Material> {
  const path = join(folder, file);
  if (/\.html?$/.test(file)) return { name: file, text: joinBlocks(readArticle(readFileSync(path, 'utf8')).blocks) };
  return { name: file, text: (await readStoredFile(path, { filename: file, contentType: '' })).text };
}

type Option = { text: string; isCorrect: boolean };
/** The right one first, wherever it stands. */
const optionsIn = (options: Option[]) =>
  options
    .toSorted((one, other) => Number(other.isCorrect) - Number(one.isCorrect))
    .map(({ text, isCorrect }) => (isCorrect ? `[${text}]` : text))
    .join(' / ');

/** One line for each item: what it asks, and the answer. */
function linesOf(material: Material) {
  return PROGRESS_METHODS.flatMap((method) => {
    try {
      return writeMethod(method, material).map(({ fields }) => {
        const { source, ...item } = JSON.parse(fields) as Record<string, unknown>;
        const told = Object.values(item).map((value) =>
          Array.isArray(value) ? optionsIn(value as Option[]) : String(value).replaceAll('\n', ' '),
        );
        if (!values.explained || method === 'flashcards') return `${method}: ${told.join(' => ')}`;
        const explanation = quoteMaterial(material.text, askedBy(method, { ...item, source } as never));
        return `${method}: ${told.join(' => ')}\n${explanation}\n`;
      });
    } catch (error) {
      if (!(error instanceof NothingToWrite)) throw error;
      return `${method}: none`;
    }
  });
}

const memory = join(LOCAL, 'items', `${basename(folder)}${values.explained ? '.explained' : ''}.json`);
const before = (() => {
  try {
    return JSON.parse(readFileSync(memory, 'utf8')) as Partial<Record<string, string[]>>;
  } catch {
    return {};
  }
})();

const files = readdirSync(folder)
  .filter((file) => /\.\w+$/.test(file))
  .sort();
const materials = await Promise.all(files.map(readMaterial));
if (folder === PRIMERS) materials.push(...Object.entries(samples).map(([name, text]) => ({ name, text })));

const now: Record<string, string[]> = {};
for (const material of materials) {
  const start = performance.now();
  const lines = linesOf(material);
  now[material.name] = lines;
  const known = new Set(values.all ? [] : before[material.name]);
  const gone = [...known].filter((line) => !lines.includes(line));
  const counts = PROGRESS_METHODS.map(
    (method) =>
      `${lines.filter((line) => line.startsWith(`${method}: `) && !line.endsWith(': none')).length} ${method}`,
  );
  console.log(`\n${material.name}: ${counts.join(', ')} in ${Math.round(performance.now() - start)} ms`);
  for (const line of gone) console.log(`- ${line}`);
  for (const line of lines) if (!known.has(line)) console.log(`${known.size > 0 ? '+' : ' '} ${line}`);
}
mkdirSync(join(LOCAL, 'items'), { recursive: true });
writeFileSync(memory, JSON.stringify(now));
process.exit();
