import { z } from 'zod';
import { drawElementSchema, type ListRange } from './drawing.ts';

const text = z.string();
const richText = (what: string) => text.describe(`${what} May use Markdown and LaTeX.`);

function list<Entry extends z.ZodType>(entry: Entry, { min, max }: ListRange = {}) {
  const entries = min === undefined ? z.array(entry) : z.array(entry).min(min);
  return max === undefined ? entries : entries.max(max);
}

// Strict tools require every property and allow no other, so what may be left out is nullable instead.
function tool<Name extends string>(name: Name, description: string, fields: z.ZodRawShape) {
  const { $schema, ...parameters } = z.toJSONSchema(z.object(fields));
  return { type: 'function', name, description, parameters: { required: [], ...parameters }, strict: true } as const;
}

const step = z.object({
  say: text.describe('The sentence that is spoken, in plain words: no Markdown and no LaTeX.'),
  draw: list(drawElementSchema({ text, source: text, list }), { max: 4 }).describe(
    'What appears during this sentence; may be empty. In handwritten texts, put inline LaTeX between dollar signs.',
  ),
});

/** The functions that the live tutor's language model may call. */
export const LIVE_TUTOR_BOARD_TOOLS = [
  tool(
    'draw_on_board',
    "Explain at the board. While Zub speaks a step's sentence, the board draws that step's elements, so each point " +
      'appears as it is said. Elements are laid out downwards in columns, in the order given, and the view follows.',
    {
      title: text.nullable().describe('A short heading when a new topic starts; null to go on under the last one.'),
      steps: list(step, { min: 1, max: 14 }).describe('The explanation, one sentence at a time.'),
    },
  ),
  tool(
    'find_web_images',
    'Search Wikimedia Commons for freely licensed photographs, artworks, maps, historical pictures and diagrams. ' +
      'Gives at most eight hits, each with its title and description. Searching shows the student nothing: a hit ' +
      'reaches the board only through show_web_image.',
    { query: text.describe('Two to four English words that name the subject and the kind of picture.') },
  ),
  tool(
    'show_web_image',
    'Put one search hit on the board. Choose only a hit whose title and description match what the student needs.',
    {
      imageId: text.describe('The id of a hit from find_web_images.'),
      caption: text.nullable().describe('A line under the picture, or null.'),
    },
  ),
  tool(
    'show_flashcard',
    'Put a card that the student can turn over on the board, to check that a term or fact is remembered.',
    {
      front: richText('The side that shows first.'),
      back: richText('The side that shows once the card is turned.'),
    },
  ),
  tool(
    'show_question',
    'Put a multiple-choice question on the board. The student taps an option, and you are told which.',
    {
      question: richText('The question.'),
      options: list(richText('One possible answer.'), { min: 2, max: 5 }),
      correctOptionIndex: z.int().describe('Position of the right option, counted from 0.'),
      explanation: richText('Shown once the student has answered.'),
    },
  ),
  tool('clear_board', 'Empty the board before a new topic.', {}),
] as const;

export type BoardToolName = (typeof LIVE_TUTOR_BOARD_TOOLS)[number]['name'];

export const BOARD_TOOL_NAMES: ReadonlySet<string> = new Set(LIVE_TUTOR_BOARD_TOOLS.map(({ name }) => name));

export function isBoardToolName(name: string): name is BoardToolName {
  return BOARD_TOOL_NAMES.has(name);
}
