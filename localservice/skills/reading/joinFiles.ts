import { nameOfFile } from './naming.ts';
import { fileKindOf, type NamedFile } from './sourceKinds.ts';

export type FileText = { file: NamedFile; title?: string; text: string };

/**
 * Several files as one text. Each stands under a heading of its own, or it would fall under the last chapter of the file
 * before. A photographed page goes on where the one before ended, unless somebody gave it a name.
 */
export const joinFiles = (files: FileText[]) => files.map(underOwnHeading).join('\n\n');

function underOwnHeading({ file, title, text }: FileText) {
  const name = (fileKindOf(file) !== 'image' && title) || nameOfFile(file.filename);
  const [opening, words] = /^#+ (.+)\n*/.exec(text) ?? [''];
  if (!name || opening.startsWith('# ')) return text;
  return `# ${name}\n\n${words === name ? text.slice(opening.length) : text}`;
}
