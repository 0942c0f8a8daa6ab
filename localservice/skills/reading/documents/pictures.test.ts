import assert from 'node:assert/strict';
import { test } from 'node:test';
import { photoFile, zipFile } from '../../../testing/testFiles.ts';
import { readDocx } from './docx.ts';
import { picturedText } from './pictures.ts';
import { readPptx } from './pptx.ts';

const RIVERS = [
  'A delta is the plain that a river builds from its own sediment where it meets the sea.',
  'A levee is a natural bank beside a river, which its floods have built over many years.',
  'An oxbow is a lake in a bend of the river that was cut off when the water found a shorter way.',
];

const POINT = 12_700;
const picture = (id: string, { width = 400, frame = '' } = {}) =>
  `<pic:pic><pic:blipFill><a:blip r:embed="${id}"/><a:srcRect ${frame}/></pic:blipFill>
    <pic:spPr><a:xfrm><a:ext cx="${width * POINT}" cy="${100 * POINT}"/></a:xfrm></pic:spPr></pic:pic>`;
const p = (text: string, drawn = '') => `<w:p><w:r><w:t>${text}</w:t></w:r><w:r>${drawn}</w:r></w:p>`;
const relations = (folder: string, pictures: object) =>
  Object.keys(pictures)
    .map((id) => `<Relationship Id="${id}" Target="${folder}media/${id}.jpeg"/>`)
    .join('');
const media = (folder: string, pictures: Record<string, Uint8Array>) =>
  Object.fromEntries(Object.entries(pictures).map(([id, bytes]) => [`${folder}/media/${id}.jpeg`, bytes]));

async function readWord(body: string, pictures: Record<string, Uint8Array>) {
  const file = zipFile({
    'word/document.xml': `<w:document><w:body>${body}</w:body></w:document>`,
    'word/_rels/document.xml.rels': relations('', pictures),
    ...media('word', pictures),
  });
  return readDocx(file, await picturedText(file, readDocx(file))).blocks;
}

test('print that stands only in a picture of a Word file is read where it stands', async () => {
  const print = (await photoFile(RIVERS.join('\n\n'))).jpeg;
  const figure = (await photoFile('North\n\nSouth bank\n\nOld harbour\n\nWhere is the old mill of the town?')).jpeg;
  const [delta, levee, oxbow] = RIVERS as [string, string, string];

  assert.deepEqual(
    await readWord(p('Rivers', picture('print')) + p(levee) + p('Towns', picture('figure') + picture('damaged')), {
      print,
      figure,
      damaged: print.subarray(0, 200),
    }),
    ['Rivers', delta, oxbow, levee, 'Towns'],
  );
  // Only what is shown of it, and no logo.
  assert.deepEqual(await readWord(p('Lakes', picture('print', { frame: 't="60000"' })), { print }), ['Lakes', oxbow]);
  assert.deepEqual(await readWord(p('Lakes', picture('print', { width: 90 })), { print }), ['Lakes']);
  const torn = (await photoFile(`of its own sediment where it meets the sea.\n\n${levee}\n\n${oxbow}`)).jpeg;
  assert.deepEqual(await readWord(p('Lakes', picture('torn')), { torn }), ['Lakes', levee, oxbow]);
  assert.deepEqual(await readWord(p('Lakes') + p('Seas', picture('print')).repeat(3), { print }), [
    'Lakes',
    ...Array<string>(3).fill('Seas'),
  ]);
});

test('a slide that was pasted as a picture brings its points, though they end without a stop', async () => {
  const points = [
    'A glacier grows where more snow falls in winter than melts in the following summer',
    'Its own weight presses the snow into ice, which begins to flow down into the valley',
    'The moving ice picks up rocks from its bed and grinds the walls of the valley with them',
    'Where it melts, the rocks are left behind as a long ridge that is called a moraine',
    'Many lakes in the lowlands fill hollows that the ice has scraped out of the ground',
    'When the ice retreats, rivers carry its finest dust far away across the open plains',
  ];
  const slide = (await photoFile(points.map((point) => `• ${point}`).join('\n'))).jpeg;
  assert.deepEqual(await readWord(p('Ice', picture('slide')), { slide }), [
    'Ice',
    ...points.map((point) => `- ${point}`),
  ]);
});

test('print in the picture of a slide follows its text', async () => {
  const print = (await photoFile(RIVERS.join('\n\n'))).jpeg;
  const slide = (text: string, drawn = '') =>
    `<p:sld><p:sp><p:ph type="title"/><a:p><a:r><a:t>${text}</a:t></a:r></a:p></p:sp>${drawn}</p:sld>`;
  const file = zipFile({
    'ppt/presentation.xml': '<p:sldId r:id="a"/><p:sldId r:id="b"/>',
    'ppt/_rels/presentation.xml.rels':
      '<Relationship Id="a" Target="slides/1.xml"/><Relationship Id="b" Target="slides/2.xml"/>',
    'ppt/slides/1.xml': slide('Rivers', picture('print')),
    'ppt/slides/2.xml': slide('Towns'),
    'ppt/slides/_rels/1.xml.rels': relations('../', { print }),
    ...media('ppt', { print }),
  });
  assert.deepEqual(readPptx(file, await picturedText(file, readPptx(file))).blocks, [
    '## Rivers',
    ...RIVERS,
    '## Towns',
  ]);
});
