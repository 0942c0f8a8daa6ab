import { illustrationElementsOf, savedBoardBlockSchema, titleScene } from './blocks.ts';
import type { DrawElement } from './drawing.ts';
import { isBoardToolName, LIVE_TUTOR_BOARD_TOOLS } from './tools.ts';

const id = '0b9c5d1e-7c1f-4a53-9a55-3f1f0f6c2d10';
const scene = (...draw: object[]) => ({ ...titleScene(id, 'Cells'), steps: [{ say: '', draw }] });
const drawnAt = (url: string) => ({ ...scene(), illustrations: [{ status: 'drawn', url }] });
const mark: DrawElement = { kind: 'mark', target: 'a', style: 'circle', ink: 'blue' };

test.each([
  ['a title scene', titleScene(id, 'Cells'), true],
  ['a mark, which has no id', scene(mark), true],
  ['a heading without an id', scene({ kind: 'heading', text: 'A', ink: 'ink' }), false],
  ['a long equation', scene({ kind: 'equation', id: 'a', latex: 'x'.repeat(16_000), ink: 'ink' }), true],
  ['an overlong line', scene({ kind: 'write', id: 'a', text: 'x'.repeat(4001), ink: 'ink' }), false],
  [
    'more bullets than the tutor is asked for',
    scene({ kind: 'bullets', id: 'a', items: [...'abcdef'], ink: 'ink' }),
    true,
  ],
  ['101 elements', scene(...Array.from({ length: 101 }, () => mark)), false],
  ['a picture on this machine', drawnAt('http://localhost:3000/a.png'), true],
  ['a script as a picture', drawnAt('javascript:alert(1)'), false],
  [
    'a negative answer',
    { kind: 'question', id, question: 'Q', options: [], correctOptionIndex: -1, explanation: '' },
    false,
  ],
])('saving %s', (_, block, accepted) => {
  expect(savedBoardBlockSchema.safeParse(block).success).toBe(accepted);
});

test('illustrations are listed in drawing order', () => {
  const picture = (name: string): DrawElement => ({
    kind: 'illustration',
    id: name,
    description: '',
    labels: [],
    aspect: 'square',
    caption: null,
  });
  const steps = [{ draw: [picture('a'), mark] }, { draw: [] }, { draw: [picture('b')] }];
  expect(illustrationElementsOf(steps).map((element) => element.id)).toEqual(['a', 'b']);
});

function objectsIn(value: unknown): Record<string, unknown>[] {
  if (typeof value !== 'object' || value === null) return [];
  return [value as Record<string, unknown>, ...Object.values(value).flatMap(objectsIn)];
}

test('every object in the six tools requires all of its properties and allows no other', () => {
  const objects = objectsIn(LIVE_TUTOR_BOARD_TOOLS).filter(({ type }) => type === 'object');
  // Six tools, a step, ten elements and three strokes.
  expect(objects).toHaveLength(20);
  for (const object of objects) {
    expect(object).toMatchObject({ required: Object.keys(object.properties as object), additionalProperties: false });
  }
  expect(['clear_board', 'erase'].map(isBoardToolName)).toEqual([true, false]);
});

test('the drawing tool bounds its lists', () => {
  const bounds = objectsIn(LIVE_TUTOR_BOARD_TOOLS[0])
    .flatMap(({ properties }) =>
      Object.entries((properties ?? {}) as Record<string, { minItems?: number; maxItems?: number }>),
    )
    .flatMap(([name, { minItems = 0, maxItems }]) => (maxItems ? `${name} ${minItems}-${maxItems}` : []));
  expect(bounds).toEqual([
    'steps 1-14',
    'draw 0-4',
    'items 1-5',
    'columns 2-4',
    'rows 0-6',
    'labels 0-12',
    'strokes 0-60',
  ]);
});
