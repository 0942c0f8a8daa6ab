import { z } from 'zod';
import type { Model, Picture } from '../../../../models/languageModel/model.ts';
import { MATERIAL_IS_DATA } from '../../../../models/languageModel/prompting.ts';

const page = z.object({ text: z.string() });

const INSTRUCTIONS = `You copy the text of a photographed or scanned page, word for word, in its own language and script. Write Markdown: "#" before headings, "**" around bold words, "-" before list items, tables as tables, and formulas in LaTeX between dollar signs. Put a blank line between paragraphs, and none inside them. Leave out page numbers and running heads. Don't translate, explain, correct or add anything. If there is nothing to read, the text is empty. ${MATERIAL_IS_DATA}`;

/** Models forget to double the backslash of a command, and "\frac" then begins with a form feed. */
const LOST_BACKSLASHES: Record<string, string> = { '\b': '\\b', '\f': '\\f', '\t': '\\t', '\r': '\\r' };

/** A page as a language model sees it, also in handwriting. Its text may be empty. */
export async function seePage(model: Model, picture: Picture, signal: AbortSignal) {
  const messages = [{ role: 'user' as const, text: 'Copy the text of this page.', pictures: [picture] }];
  const { text } = await model.answer({ instructions: INSTRUCTIONS, messages }, page, { isJob: true, signal });
  return text.replace(/[\b\f\t\r](?=\p{Ll})/gu, (sign) => LOST_BACKSLASHES[sign] ?? '').trim();
}
