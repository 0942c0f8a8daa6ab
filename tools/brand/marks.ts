import { siApple, siGoogle } from 'simple-icons';
import { INK, MUZZLE, STRIPE, WHITE } from '../mascot/colours.ts';
import { coloured, disc, inside, line, oval, pair, path, place, raised, stencilled } from '../mascot/svg.ts';

export const BRAND = { face: '#FA4614', shade: '#C2300A' };

// The mark is Zub's head cut down to what survives at 16 pixels. It fills the square from -50 to 50.
const HEAD = path(
  'M0-39C26-39 42-24 47 0C48 5 50 9 48 14C42 32 20 43 0 43C-20 43-42 32-48 14C-50 9-48 5-47 0C-42-24-26-39 0-39Z',
);
const EARS = pair(disc(33, -30, 13));
const STRIPES = pair(
  path('M12 16C7 11 9 0 8-10C7.5-19 8-26 10-31C12-35 20-33 27-29C38-22 41-9 37 1C33 12 20 20 12 16Z'),
);
const NOSE = path('M0 18C5.5 18 9 19.5 9 22.5C9 26.5 4 30.5 0 30.5C-4 30.5-9 26.5-9 22.5C-9 19.5-5.5 18 0 18Z');

/** The mark in one colour, with holes for the stripes and the nose. */
export function flatMark(colour: string) {
  const eyes = pair(oval(21.5, -3, 6, 7, WHITE));
  return stencilled(coloured(WHITE, HEAD, EARS) + coloured('#000000', STRIPES, NOSE) + eyes, colour);
}

/** The mark in Zub's own colours, for the brand's orange ground. */
export const colourMark = [
  raised(MUZZLE, HEAD + EARS, 3),
  coloured(STRIPE, STRIPES),
  coloured(INK, NOSE),
  pair(oval(21.5, -3, 8.5, 9.5, WHITE), oval(20.5, -2.6, 6, 7, INK)),
  disc(-22.5, -5.5, 2.2, WHITE),
  disc(18.5, -5.5, 2.2, WHITE),
].join('');

// One round pen writes the name. The letters stand on y = 0 and the small ones are 40 high.
const RING = 'M0-20a19 20 0 0 0 38 0a19 20 0 0 0-38 0';
const LETTERS: [x: number, strokes: string][] = [
  [0, 'M0-58V0M33-58L1-25M13-36L35 0'],
  [48, 'M1-20H36C36-46 0-47 0-20C0 1 22 4 33-4'],
  [100, 'M25-36C17-43 1-41 1-30C1-18 27-23 27-10C27 2 8 2 0-4'],
  [141, 'M8-54V-12Q8 2 22-1M0-39H22'],
  [177, RING],
  [227, 'M0-39L16 0L32-39'],
  [271, `${RING}M38-39V0`],
];

/** The name, in a box of 330 by 120. */
export const wordmark = place(
  { at: [10, 88] },
  coloured(BRAND.face, ...LETTERS.map(([x, strokes]) => place({ at: [x, 0] }, line(strokes, 11.5)))),
);

// The two sign-in marks come from Simple Icons (CC0), in a box of 24.
export const appleLogo = path(siApple.path, '#000000');
export const googleLogo = inside(
  path(siGoogle.path),
  path('M0 0H24V24H0Z', '#4285F4'),
  path('M12 12L0 5.8V0H24V1L17 8Z', '#EA4335'),
  path('M12 12L0 18.2V24H23.5Z', '#34A853'),
  path('M12 12L0 5.8V18.2Z', '#FBBC05'),
);
