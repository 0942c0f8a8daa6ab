import assert from 'node:assert/strict';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import sharp from 'sharp';
import { pdfFile, photoFile } from '../../../testing/testFiles.ts';
import { readFile } from '../reader.ts';

const folder = mkdtempSync(join(tmpdir(), 'kestova-'));
after(() => rmSync(folder, { recursive: true }));

/** In a process of its own, as the service does it, since what reads other scripts lives as long as its process. */
async function read(pages: Parameters<typeof pdfFile>[0]) {
  const path = join(folder, `${pages.length}.pdf`);
  writeFileSync(path, pdfFile(pages));
  return readFile({ path, filename: 'notes.pdf', contentType: 'application/pdf' });
}

test('photographed pages are refused where most of them cannot be read', async () => {
  const print = await photoFile('A delta is the plain that a river builds where it meets the sea.');
  const blurred = { ...print, jpeg: await sharp(print.jpeg).blur(6).jpeg().toBuffer() };
  const { text, gap } = await read([print, blurred]);
  assert.equal(text, 'A delta is the plain that a river builds where it meets the sea.');
  assert.match(gap ?? '', /page 2/);
  await assert.rejects(read([print, blurred, blurred]), /can't be read well enough/);
});
