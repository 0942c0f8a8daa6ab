import { confine, WHOLE, zoomAbout } from '@/features/studyset/sources/file/zoom';

const FRAME = { width: 400, height: 800 };

test('what lies under the fingers stays there, up to four times the size', () => {
  expect(zoomAbout(WHOLE, 9, { x: 300, y: 400 }, FRAME)).toEqual({ scale: 4, x: -300, y: 0 });
});

test('a wide photo moves sideways as far as its edge, and stays centred where it fits', () => {
  expect(confine({ scale: 2, x: 900, y: 90 }, FRAME, 2)).toEqual({ scale: 2, x: 200, y: 0 });
});
