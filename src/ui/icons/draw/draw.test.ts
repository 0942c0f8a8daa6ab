import type { IconNode } from '../iconFormat.ts';
import { detail, face, group, onTop, stroke, type Layers } from './layers.ts';
import { glossyPack } from './pack.ts';
import { mirror, moveDown, turn, withHoles } from './path.ts';

const SHAPE = 'M0 0L4 0L4 4Z';

const artOf = (drawing: (small: boolean) => Layers) => glossyPack({ icon: drawing }).icons.icon;

function paints(nodes: readonly IconNode[] = []) {
  return nodes
    .filter(([tag]) => tag === 'path')
    .map(([, { fill, stroke, opacity = '1' }]) => `${stroke ?? fill} ${opacity}`);
}

test.each([
  ['moving', moveDown('M1 1H3V2Z', 2.6), 'M1 3.6L3 3.6L3 4.6Z'],
  ['turning', turn('M0 0H4A3 2 0 0 1 4 2', 90, 0, 0), 'M0 0L0 4A3 2 90 0 1 -2 4'],
  ['mirroring', mirror('M1 0A5 5 0 0 1 3 2', 12), 'M23 0A5 5 0 0 0 21 2'],
  ['a smooth curve', moveDown('M0 0C0 1 1 2 2 2S4 1 4 0', 0), 'M0 0C0 1 1 2 2 2C3 2 4 1 4 0'],
  ['a hole', withHoles('', 'M0 0C1 0 2 1 2 2A5 5 0 0 1 0 3Z'), 'M0 3A5 5 0 0 0 2 2C2 1 1 0 0 0Z'],
])('%s is worked into the path data', (_, actual, expected) => {
  expect(actual).toBe(expected);
});

test('relative commands are refused, since they would be moved twice', () => {
  expect(() => moveDown('M0 0l2 2', 1)).toThrow('l2 2');
});

test('a group draws its shades first, lower, and glosses the faces that want it', () => {
  const { full } = artOf(() => group(face('orange', SHAPE), face('gold', 'M8 8L9 9Z', { gloss: false, depth: 1.4 })));
  expect(paints(full)).toEqual(['#C93D08 1', '#CC7A00 1', '#FF7A26 1', '#FFBA2E 1', '#FFFFFF 0.2']);
  expect(full.slice(0, 2).map(([, { d }]) => d)).toEqual(['M0 2.6L4 2.6L4 6.6Z', 'M8 9.4L9 10.4Z']);
  expect(full.at(-2)?.[2]).toEqual([['clipPath', { id: '{{id}}-gloss' }, [['path', { d: SHAPE }]]]]);
});

test('on colour, each mark is painted by its role', () => {
  const { onColor } = artOf(() => [
    onTop(stroke('white', 2, SHAPE), detail('white', SHAPE)),
    group(face('amber', SHAPE), face('tan', SHAPE)),
    detail('gold', SHAPE, { opacity: 0.3 }),
    stroke('white', 2, SHAPE, { opacity: 0.92, faint: true }),
  ]);
  expect(paints(onColor?.full)).toEqual([
    ...['#3A0E00 0.28', '#3A0E00 0.28', '#FFF7EF 1', '#F6E3D4 1'],
    ...['#4A1608 0.17', '#4A1608 0.18', '#FFFFFF 0.2', '#4A1608 0.82', '#4A1608 0.55'],
  ]);
});

test('there is a small variant only where the drawing differs', () => {
  const plain = artOf(() => face('orange', SHAPE));
  const thinned = artOf((small) => [face('orange', SHAPE), !small && detail('white', SHAPE)]);
  expect([plain.small, plain.onColor?.small]).toEqual([undefined, undefined]);
  expect([thinned.full, thinned.small, thinned.onColor?.small].map((nodes) => nodes?.length)).toEqual([5, 4, 4]);
});

test('a drawing is built when first read, and once', () => {
  const drawing = jest.fn(() => face('orange', SHAPE));
  const art = artOf(drawing);
  expect(drawing).not.toHaveBeenCalled();
  expect(art.full).toBe(art.full);
});
