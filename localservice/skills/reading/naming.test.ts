import assert from 'node:assert/strict';
import { test } from 'node:test';
import { uploadTestFile } from '../../testing/testClient.ts';
import { docxFile } from '../../testing/testFiles.ts';
import { signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { nameOfFile, titleOf } from './naming.ts';

test('a document is named by its title, unless a program or another document left that', () => {
  const text = '# Heat\n\nHeat flows from what is warm to what is cold.';
  const cases: [title: string, text: string, name: string | undefined][] = [
    ['E:\\Books\\12 Physics — Part II\\1 Source files\\Chapter 10 for print\\ch 10.pmd', text, 'Heat'],
    ['/Users/ada/Desktop/heat', text, 'Heat'],
    ['Microsoft Word - heat final.docx', text, 'Heat'],
    ['Scanned using a phone', 'It flows.', undefined],
    ['Proof', 'It flows.', undefined],
    ['Cell biology, week 2', text, 'Heat'],
    ['Heat and cold', text, 'Heat and cold'],
    ['Scanning electron microscopy', 'It sees more than light does.', 'Scanning electron microscopy'],
    ['Physics 70', '# Physics 70 Cheat Sheet\n\nHeat flows.', 'Physics 70 Cheat Sheet'],
  ];
  for (const [title, opening, name] of cases) assert.equal(titleOf(title, opening), name, title);
  assert.equal(titleOf('Warm and cold', text, true), 'Warm and cold');
});

test('a heading names a document only where it opens it, and says what that is about', () => {
  const cases = {
    '#### Heat\n\nIt flows.': 'Heat',
    'It flows.\n\n#### Heat\n\nIt is measured in joules.': undefined,
    'University of Tours\n\n# Heat\n\nIt flows.': 'Heat',
    '## Contents\n\n# Heat\n\nIt flows.': 'Heat',
    '# Chapter 4\n\n# Heat\n\nIt flows.': 'Chapter 4: Heat',
    '# True stress ($σ_{T}$) from $5\n\nIt flows.': 'True stress (σT) from $5',
    '#### Lecture 1\n\nHeat flows.': undefined,
    "# ⌦ w § ⇢ ' f ’ w\n\nHeat flows.": undefined,
  };
  for (const [text, name] of Object.entries(cases)) assert.equal(titleOf(undefined, text), name, text);
  assert.equal(nameOfFile('heat_and_cold.pdf'), 'heat and cold');
  for (const name of ['0012.pdf', 'Scanned Document (3).pdf', 'CamScanner 01-02-2026 10.33.pdf', 'IMG_2041.jpg'])
    assert.equal(nameOfFile(name), undefined, name);
});

test('where another set of the student has the title, the name of the file tells them apart', async () => {
  const server = await startTestServer();
  const { api, createSet, settled } = await signInWithLibrary(server);
  const lecture = (text: string) =>
    docxFile(`<w:p><w:pPr><w:pStyle w:val="Titel1"/></w:pPr><w:r><w:t>Physics for beginners</w:t></w:r></w:p>
      <w:p><w:r><w:t>${text}</w:t></w:r></w:p>`);
  const names: string[] = [];
  for (const [filename, text] of [
    ['heat.docx', 'Heat is the energy that flows from warm to cold things.'],
    ['light.docx', 'Light is a wave that needs nothing to travel in.'],
    ['0003.docx', 'Sound is a wave that travels through air.'],
  ] as const)
    names.push((await settled(await createSet(await uploadTestFile(api, lecture(text), filename)))).name);
  assert.deepEqual(names, ['Physics for beginners', 'light', 'Physics for beginners']);
});
