// Reads the documents and photos in `reads/documents`, and prints what a change to the readers did to them. What was read of
// each is kept in the repository. `npm run reads -- <word>` reads only those whose names hold the word, and `--all` prints
// everything again.
import { parseArgs } from 'node:util';
import { show } from './lib/kept.ts';
import { DOCUMENTS, keptOf, readingOf } from './reads/reading.ts';

const { positionals, values } = parseArgs({ allowPositionals: true, options: { all: { type: 'boolean' } } });
for (const name of DOCUMENTS.filter((each) => positionals.every((word) => each.includes(word)))) {
  const start = performance.now();
  const lines = await readingOf(name);
  show(`${name}, in ${Math.round(performance.now() - start)} ms`, lines, { file: keptOf(name), all: values.all });
}
process.exit();
