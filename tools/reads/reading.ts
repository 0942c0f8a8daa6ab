// What is read of documents and photos of the kinds that students bring, a line for each block. All of them were made for this.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { Unreadable } from '../../localservice/skills/reading/blocks.ts';
import { readStoredFile } from '../../localservice/skills/reading/tasks.ts';

const FOLDER = join(import.meta.dirname, 'documents');
export const DOCUMENTS = readdirSync(FOLDER).sort();

export const keptOf = (name: string) => join(import.meta.dirname, 'read', `${name}.txt`);

export async function readingOf(name: string) {
  try {
    const file = { filename: name, contentType: '' };
    const { title = '', text, gap } = await readStoredFile(join(FOLDER, name), file);
    return [`Title: ${title}`, ...(gap ? [`Left out: ${gap}`] : []), '', ...text.split('\n').filter(Boolean)];
  } catch (error) {
    if (!(error instanceof Unreadable)) throw error;
    return [`Refused: ${error.message}`];
  }
}
