import { z } from 'zod';
import { text as limitedText } from '../schemas.ts';
import { drawElementSchema, type DrawElement } from './drawing.ts';

export const MAX_SAVED_BOARD_BLOCKS = 500;

const id = z.uuid();
const text = limitedText(0, 4000);
const webUrl = text.pipe(z.url({ protocol: /^https?$/ }));
const list = <Entry extends z.ZodType>(entry: Entry) => z.array(entry).max(100);

const drawElement = drawElementSchema({ text, source: limitedText(0, 16_000), list });

const illustrationState = z.discriminatedUnion('status', [
  z.object({ status: z.literal('drawing') }),
  z.object({ status: z.literal('drawn'), url: webUrl }),
  z.object({ status: z.literal('failed') }),
]);

const image = z.object({
  url: webUrl,
  width: z.number(),
  height: z.number(),
  title: text,
  description: text.nullable(),
  attribution: text.nullable(),
  license: text.nullable(),
  sourcePageUrl: webUrl,
});

export const savedBoardBlockSchema = z.discriminatedUnion('kind', [
  z.object({
    kind: z.literal('scene'),
    id,
    title: text.nullable(),
    steps: list(z.object({ say: text, draw: list(drawElement) })),
    illustrations: list(illustrationState),
  }),
  z.object({ kind: z.literal('image'), id, image, caption: text.nullable() }),
  z.object({ kind: z.literal('flashcard'), id, front: text, back: text }),
  z.object({
    kind: z.literal('question'),
    id,
    question: text,
    options: list(text),
    correctOptionIndex: z.int().nonnegative(),
    explanation: text,
  }),
]);

export type SavedBoardBlock = z.output<typeof savedBoardBlockSchema>;
export type SceneBlock = Extract<SavedBoardBlock, { kind: 'scene' }>;

/** A block whose id is already on the board replaces it. */
export type BoardEvent = { type: 'block'; block: SavedBoardBlock } | { type: 'cleared' };

export function illustrationElementsOf(steps: readonly { draw: readonly DrawElement[] }[]) {
  return steps.flatMap((step) => step.draw).filter((element) => element.kind === 'illustration');
}

export function titleScene(id: string, title: string): SceneBlock {
  return { id, kind: 'scene', title, steps: [{ say: '', draw: [] }], illustrations: [] };
}
