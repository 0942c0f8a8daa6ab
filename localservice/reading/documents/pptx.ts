import { posix } from 'node:path';
import { heading, listItem, plain, shifted, table, type Reading, type Run } from '../blocks.ts';
import {
  allOf,
  childOf,
  childrenOf,
  nameOf,
  officeTitle,
  openArchive,
  textOf,
  type Element,
  type Parent,
} from './archive.ts';
import { officeMath } from './officeMath.ts';

/** The places of a slide's number, date, head and foot. */
const MARGINS = ['sldNum', 'dt', 'hdr', 'ftr'];

export function readPptx(bytes: Uint8Array): Reading {
  const archive = openArchive(bytes);
  const relations = allOf(archive.xml('ppt/_rels/presentation.xml.rels'), 'Relationship');
  if (relations.length === 0) throw new Error('The archive holds no presentation.');
  const paths = new Map(relations.map(({ attribs }) => [attribs.Id, posix.resolve('/ppt', attribs.Target ?? '')]));

  // The order of the slides is that of this list, whatever their files are called.
  const slides = allOf(archive.xml('ppt/presentation.xml'), 'sldId').flatMap(
    (id) => paths.get(id.attribs['r:id']) ?? [],
  );
  return { title: officeTitle(archive), blocks: slides.flatMap((path) => slideBlocks(archive.xml(path))) };
}

function slideBlocks(slide: Parent) {
  const titles: string[] = [];
  const rest: string[] = [];
  for (const shape of allOf(slide, 'sp')) {
    const role = allOf(shape, 'ph')[0]?.attribs.type ?? '';
    if (role === 'title' || role === 'ctrTitle') titles.push(heading(2, wordsOf(shape)));
    else if (!MARGINS.includes(role))
      rest.push(
        ...allOf(shape, 'p').map((each) => listItem(runsOf(each), Number(childOf(each, 'pPr')?.attribs.lvl ?? 0))),
      );
  }
  const tables = allOf(slide, 'tbl').flatMap((each) => {
    const rows = childrenOf(each, 'tr').map((row) => childrenOf(row, 'tc').map(wordsOf));
    return table(rows, { hasTitles: childOf(each, 'tblPr')?.attribs.firstRow === '1' });
  });
  return [...titles, ...rest, ...tables];
}

const wordsOf = (shape: Element) => plain(allOf(shape, 'p').flatMap((each) => [...runsOf(each), { text: ' ' }]));

function runsOf(line: Element) {
  const runs: Run[] = [];
  for (const part of childrenOf(line)) {
    const { b, baseline = '0' } = childOf(part, 'rPr')?.attribs ?? {};
    const text =
      nameOf(part) === 'br' ? ' ' : textOf(childOf(part, 't')) + allOf(part, 'oMath').map(officeMath).join(' ');
    const lift = parseInt(baseline);
    runs.push({
      text: lift ? shifted(text, lift > 0 ? 'raised' : 'lowered', runs.at(-1)?.text ?? '') : text,
      bold: b === '1' || b === 'true',
    });
  }
  return runs;
}
