import { cardLook, deckPosition, previewProgress } from '@/features/onboarding/intro/deck/deckMotion';

const CARDS = [0, 1, 2, 3];
const clockAt = (ms: number) => ms / 10_000;
const lookAt = (index: number, ms: number) => cardLook(index, deckPosition(clockAt(ms)), 22, 44);

test('the deck rests as a stack until the preview has played', () => {
  for (const ms of [0, 1849]) {
    expect(CARDS.map((index) => lookAt(index, ms))).toEqual([
      { opacity: 1, down: 0, scale: 1, zIndex: 40 },
      { opacity: 1, down: 22, scale: 0.95, zIndex: 30 },
      { opacity: 0.75, down: 44, scale: 0.9, zIndex: 20 },
      { opacity: 0.5, down: 66, scale: 0.85, zIndex: 10 },
    ]);
  }
});

test('the front card lifts away over the others, and fades in under them', () => {
  const [lifting, returning] = [lookAt(0, 2100), lookAt(0, 2250)];
  expect(lifting).toMatchObject({ scale: 1, zIndex: 41 });
  expect(lifting.down).toBeCloseTo(-44 * (1 - lifting.opacity));
  expect(returning).toMatchObject({ down: 66, scale: 0.85, zIndex: 0 });
  expect(lookAt(0, 2500)).toEqual(lookAt(3, 0));
  expect(lookAt(1, 2500)).toEqual(lookAt(0, 0));
});

test('no card that can be seen ever jumps, not even when the loop starts again', () => {
  const jumps = CARDS.flatMap((index) =>
    Array.from({ length: 10_000 }, (_, ms) => ms).filter((ms) => {
      const [now, next] = [lookAt(index, ms), lookAt(index, (ms + 1) % 10_000)];
      const isSeen = now.opacity > 0.02;
      return Math.abs(next.opacity - now.opacity) > 0.02 || (isSeen && Math.abs(next.down - now.down) > 1);
    }),
  );
  expect(jumps).toEqual([]);
});

test.each([
  [925, [0.5, 0, 0, 0]],
  [2400, [1, 0, 0, 0]],
  [2500, [0, 0, 0, 0]],
  [8425, [0, 0, 0, 0.5]],
])('at %i ms the previews stand at %j', (ms, expected) => {
  expect(CARDS.map((index) => previewProgress(index, clockAt(ms)))).toEqual(
    expected.map((at): unknown => expect.closeTo(at)),
  );
});
