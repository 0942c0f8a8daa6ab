// The binary forms of documents and slides. Both come without their bold words, and a document without its headings.
import CFB from 'cfb';
import WordExtractor from 'word-extractor';
import { locked, paragraph, Unreadable, type Reading } from '../blocks.ts';
import { oldSlideBlocks } from './oldSlides.ts';

const DOCUMENT_MARK = 0xa5ec;
const LOCKED_DOCUMENT = 0x0100;

export async function readOldOffice(bytes: Buffer): Promise<Reading> {
  const container = CFB.read(bytes, { type: 'buffer' });
  function stream(name: string) {
    const entry = CFB.find(container, `/${name}`);
    return entry ? Buffer.from(entry.content) : undefined;
  }
  // A locked file of the newer forms comes in this container too.
  if (stream('EncryptedPackage')) throw locked();

  const [slides, currentUser] = [stream('PowerPoint Document'), stream('Current User')];
  if (slides && currentUser) return { blocks: oldSlideBlocks(slides, currentUser) };

  const document = stream('WordDocument');
  if (!document) throw new Error('The container holds neither a document nor slides.');
  if (document.readUInt16LE(0) !== DOCUMENT_MARK) throw new Unreadable('It has a form from before 1997. Save it anew.');
  if (document.readUInt16LE(10) & LOCKED_DOCUMENT) throw locked();
  const text = (await new WordExtractor().extract(bytes)).getBody({ filterUnicode: false });
  return { blocks: text.split('\n').map((line) => paragraph([{ text: line }])) };
}
