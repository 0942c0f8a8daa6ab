import { speedOf } from '@/platform/input/panGesture.web';

test.each([
  ['on the move', [0, 20, 40, 60, 80, 100, 120, 140], 140, 1000],
  ['at the end of a short flick', [0, 20], 40, 500],
  ['within one frame', [0, 8], 0, 500],
  ['on its way back', [0, 60, 120, 110, 90, 70, 50, 30], 145, -900],
  ['by a hand that trembles', [0, 80, 160, 160, 161, 160, 159, 160, 160, 160], 200, 0],
  ['by a hand that rests', [0, 40, 80], 300, 0],
])('the speed of a drag let go %s', (_, places, now, speed) => {
  const path = places.map((place, index) => ({ x: place, y: 2 * place, at: Math.min(index * 20, now) }));
  const { velocityX, velocityY } = speedOf(path, now);
  expect([velocityX, velocityY]).toEqual([expect.closeTo(speed), expect.closeTo(2 * speed)]);
});
