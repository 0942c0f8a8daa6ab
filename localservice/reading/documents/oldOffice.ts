// The binary forms of documents and slides. Both come without their bold words, and a document without its headings.
import CFB from 'cfb';
import WordExtractor from 'word-extractor';
import { heading, listItem, locked, paragraph, type Reading } from '../blocks.ts';

const RECORD = { headSize: 8, role: 3999, wideText: 4000, narrowText: 4008 };
/** Master slides, and the pages for notes and handouts, are full of sample text. */
const TEMPLATES = [1016, 1008, 4041];
const TITLE_ROLES = [0, 6];
const LOCKED_SLIDES = 0xf3d1c4df;
const LOCKED_DOCUMENT = 0x0100;

export async function readOldOffice(bytes: Buffer): Promise<Reading> {
  const container = CFB.read(bytes, { type: 'buffer' });
  function stream(name: string) {
    const entry = CFB.find(container, `/${name}`);
    return entry ? Buffer.from(entry.content) : undefined;
  }
  // A locked file of the newer forms comes in this container too.
  if (stream('EncryptedPackage')) throw locked();

  const slides = stream('PowerPoint Document');
  if (slides) {
    if (stream('Current User')?.readUInt32LE(12) === LOCKED_SLIDES) throw locked();
    return { blocks: slideBlocks(slides) };
  }

  if ((stream('WordDocument')?.readUInt16LE(10) ?? 0) & LOCKED_DOCUMENT) throw locked();
  const text = (await new WordExtractor().extract(bytes)).getBody({ filterUnicode: false });
  return { blocks: text.split('\n').map((line) => paragraph([{ text: line }])) };
}

function slideBlocks(records: Buffer) {
  const blocks: string[] = [];
  let isTitle = false;
  for (let at = 0; at + RECORD.headSize <= records.length;) {
    const [start, type] = [at + RECORD.headSize, records.readUInt16LE(at + 2)];
    const end = start + records.readUInt32LE(at + 4);
    if (type === RECORD.role) isTitle = TITLE_ROLES.includes(records[start] ?? -1);
    if (type === RECORD.wideText || type === RECORD.narrowText) {
      const text = records.toString(type === RECORD.wideText ? 'utf16le' : 'latin1', start, end);
      blocks.push(...(isTitle ? [heading(2, text)] : text.split('\r').map((line) => listItem([{ text: line }]))));
    }
    const holdsRecords = (records.readUInt8(at) & 0x0f) === 0x0f;
    at = holdsRecords && !TEMPLATES.includes(type) ? start : end;
  }
  return blocks;
}
