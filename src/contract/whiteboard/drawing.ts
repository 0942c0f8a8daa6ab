import { z } from 'zod';

export const BOARD_INKS = ['ink', 'brand', 'blue', 'green', 'purple'] as const;
/** The canvas of a sketch; its origin is at the top left. */
export const BOARD_SKETCH_SIZE = { width: 400, height: 300 } as const;
export const ILLUSTRATION_ASPECTS = ['landscape', 'square', 'portrait'] as const;
export const MAX_ILLUSTRATION_DESCRIPTION_LENGTH = 1200;
export const MAX_ILLUSTRATION_LABELS = 12;
export const MAX_ILLUSTRATION_LABEL_LENGTH = 60;

export type ListRange = { min?: number; max?: number };

/** The tutor's tools and the saved blocks have the same shapes within different bounds. */
export type DrawingBounds = {
  text: z.ZodString;
  /** Path data, LaTeX and diagram source. */
  source: z.ZodString;
  /** `asked` is the number of entries that the tutor is asked to keep to. */
  list: <Entry extends z.ZodType>(entry: Entry, asked?: ListRange) => z.ZodArray<Entry>;
};

const ink = z.enum(BOARD_INKS).describe('Marker colour. Write mostly in "ink", and give each idea one accent colour.');

function strokeSchema({ text, source }: DrawingBounds) {
  return z.union([
    z.object({
      shape: z.literal('path'),
      d: source.describe('SVG path data.'),
      ink,
      arrow: z.boolean().describe('Whether the line ends in an arrowhead.'),
    }),
    z.object({ shape: z.literal('ellipse'), cx: z.number(), cy: z.number(), rx: z.number(), ry: z.number(), ink }),
    z.object({
      shape: z.literal('label'),
      x: z.number().describe('Horizontal centre of the label.'),
      y: z.number().describe('Baseline of the label.'),
      text: text.describe('One to four words.'),
      ink,
    }),
  ]);
}

/** The descriptions are instructions to the tutor's language model. */
export function drawElementSchema(bounds: DrawingBounds) {
  const { text, source, list } = bounds;
  const { width, height } = BOARD_SKETCH_SIZE;
  const element = <Kind extends string, Fields extends z.ZodRawShape>(kind: Kind, fields: Fields) =>
    z.object({
      kind: z.literal(kind),
      id: text.describe('A short name by which a later mark can point here.'),
      ...fields,
    });

  return z.union([
    element('heading', { text: text.describe('A short section heading.'), ink }),
    element('write', {
      text: text.describe('One short handwritten line: an opening sentence, a definition or one step of working.'),
      ink,
    }),
    element('bullets', {
      items: list(text, { min: 1, max: 5 }).describe('Two to five short points, ideally each a term with its meaning.'),
      ink,
    }),
    element('highlight', {
      text: text.describe('The key point, written over a highlighter stripe.'),
      ink: ink.describe('Colour of the highlighter.'),
    }),
    element('table', {
      columns: list(text, { min: 2, max: 4 }).describe('The column headings.'),
      rows: list(list(text), { max: 6 }).describe('Each row has one cell for each column.'),
    }),
    element('equation', { latex: source.describe('One display equation in LaTeX, without dollar signs.'), ink }),
    element('illustration', {
      description: text.describe('Two to four sentences that tell an illustrator what to draw.'),
      labels: list(text, { max: MAX_ILLUSTRATION_LABELS }).describe('Names of parts, spelled as they are to appear.'),
      aspect: z.enum(ILLUSTRATION_ASPECTS).describe('The shape of the picture.'),
      caption: text.nullable().describe('A line under the picture, or null.'),
    }).describe('For a student who asks to see a real structure: a cell, organ, apparatus, circuit or landform.'),
    element('diagram', {
      mermaid: source.describe(
        'Mermaid source of a flowchart, state diagram, class diagram, mind map or timeline. Use at most eight short ' +
          "labels, and quote those with punctuation. It is drawn downwards, in the board's hand-drawn look.",
      ),
    }),
    element('sketch', {
      strokes: list(strokeSchema(bounds), { max: 60 }).describe(
        `Drawn in order on a ${width} by ${height} canvas, origin top left. Stay 20 units away from its edges.`,
      ),
    }).describe('A simple hand-drawn figure, such as axes with a curve, a force diagram or a geometric shape.'),
    z.object({
      kind: z.literal('mark'),
      target: text.describe('The id of an element that is already on the board.'),
      style: z.enum(['circle', 'underline']),
      ink,
    }),
  ]);
}

export type DrawElement = z.output<ReturnType<typeof drawElementSchema>>;
