import { z } from 'zod';
import type { Language } from '../../../ground/language/languages/language.ts';
import { splitSentences } from '../../../ground/language/sentences.ts';
import { contentWords } from '../../../ground/language/words.ts';
import type { Prompt } from '../../../models/languageModel/model.ts';
import { asMaterial, asWish, languageNamed, MATERIAL_IS_DATA } from '../../../models/languageModel/prompting.ts';
import { tableOf, toMarkdown } from '../page/markup.ts';
import { bareText, headingOf, isSound, wordCount, type Languages } from './soundness.ts';

export const notesPart = z.object({
  heading: z.string(),
  points: z.array(z.object({ key: z.string(), note: z.string() })),
  table: z.object({ columns: z.array(z.string()), rows: z.array(z.array(z.string())) }),
  worked_example: z.object({ question: z.string(), steps: z.array(z.string()) }),
});
export type NotesPart = z.output<typeof notesPart>;

const POINTS = { concise: 'two or three', standard: 'four to six', detailed: 'seven to ten' };

const INSTRUCTIONS = `You write the notes that a student learns from before an exam. You get one part of the material at a time, and write
- "heading": what this part is about, in two to five words;
- "points": what is worth remembering. "key" names the thing in one to four words. "note" says in a full sentence of at most 30 words what matters about it;
- "table": only if this part compares several things: the titles of the columns, and a row for each thing. Otherwise both stay empty;
- "worked_example": only if this part calculates something: the question and the steps to its result, with the figures of the material. Otherwise both stay empty.
Say only what the material says. Leave out anecdotes and references.
${MATERIAL_IS_DATA}`;

export function notesPrompt(
  passage: string,
  { length, language, instructions }: { length: keyof typeof POINTS; language?: string; instructions?: string | null },
): Prompt {
  const wishes = [
    `Write ${POINTS[length]} points.`,
    language && `Write in ${languageNamed(language)}.`,
    instructions && `The student asks for this: ${asWish(instructions)}`,
  ];
  return {
    instructions: INSTRUCTIONS,
    messages: [{ role: 'user', text: `${asMaterial(passage)}\n${wishes.filter(Boolean).join(' ')}` }],
  };
}

const MAX_NOTE_WORDS = 50;
const asCell = (text: string) => toMarkdown(bareText(text)).replaceAll('|', '\\|');

function comparisonOf({ columns, rows }: NotesPart['table']) {
  const whole = rows.filter((row) => row.length === columns.length && row.every((cell) => cell.trim()));
  if (columns.length < 2 || whole.length < 2 || whole.length < rows.length) return [];
  // A column that says the same of each thing compares nothing.
  if (columns.some((_, column) => new Set(rows.map((row) => row[column])).size === 1)) return [];
  return [tableOf([columns, ...whole].map((cells) => cells.map(asCell))).join('\n')];
}

/** How many sentences before the one that says it may name what it speaks of. */
const NAMED_BEFORE = 2;

/** Whether the passage says this of that thing. A weak model also says it of the next one. */
function isSaidOf(phrase: string, note: string, passage: string, { smallWords }: Language) {
  const sentences = passage.split('\n').flatMap(splitSentences);
  const said = new Set(contentWords(note, smallWords));
  const held = sentences.map((sentence) => new Set(contentWords(sentence, smallWords)));
  const shared = held.map((words) => words.intersection(said).size);
  const source = shared.indexOf(Math.max(...shared));
  const around = held.slice(Math.max(0, source - NAMED_BEFORE), source + 2);
  const isElsewhere = (word: string) =>
    held.some((words) => words.has(word)) && !around.some((words) => words.has(word));
  return !contentWords(phrase, smallWords).some(isElsewhere);
}

const CALCULATES = /=|\d\s*[+\-−·×*/:÷]\s*\d/;

/** What holds of the notes on a passage. `keypoints` are the bold phrases, letter for letter. Nothing, if no point does. */
export function soundNotes(answer: NotesPart, passage: string, languages: Languages) {
  const holds = (text: string) => isSound(bareText(text), passage, languages);
  const keypoints = new Set<string>();
  const points = answer.points.flatMap(({ key, note }) => {
    const [phrase, text] = [bareText(key), bareText(note)];
    if (!phrase || wordCount(text) > MAX_NOTE_WORDS || wordCount(text) < 3 || !holds(text)) return [];
    if (languages.read === languages.written && !isSaidOf(phrase, text, passage, languages.read)) return [];
    keypoints.add(phrase);
    return `- **${toMarkdown(phrase)}**: ${toMarkdown(text)}`;
  });
  const heading = headingOf(answer.heading, INSTRUCTIONS);
  if (!heading || points.length === 0) return undefined;
  const { rows } = answer.table;
  // A weak model fills what may stay empty with what it has said.
  const saysMore = !rows.some((row) => answer.points.some(({ note }) => row.includes(note)));
  const table = saysMore && rows.flat().every(holds) ? comparisonOf(answer.table) : [];
  const { question, steps } = answer.worked_example;
  const example =
    steps.length > 1 && steps.some((step) => CALCULATES.test(step)) && [question, ...steps].every(holds)
      ? [
          `**${toMarkdown(bareText(question))}**`,
          steps.map((step, index) => `${index + 1}. ${toMarkdown(bareText(step))}`).join('\n'),
        ]
      : [];
  return { content: [heading, points.join('\n'), ...table, ...example].join('\n\n'), keypoints: [...keypoints] };
}
