import { siApple, siGoogle } from 'simple-icons';
import {
  coloured,
  disc,
  faded,
  inside,
  line,
  oval,
  pair,
  path,
  place,
  raised,
  stencilled,
} from '../../localservice/front/lab/svg.ts';
import { BLUSH, INK, MUZZLE, STRIPE, WHITE } from '../mascot/colours.ts';

export const BRAND = { face: '#FA4614', shade: '#C2300A' };

// The mark is Zub's head cut down to what survives at 16 pixels. It fills the square from -50 to 50.
const HEAD = path(
  'M0-38C25-38 41-26 44-6C45 0 47 3 49 6Q50.5 8.5 48 10L45.5 11.5Q48 17 44.5 19C38 36 19 44 0 44C-19 44-38 36-44.5 19Q-48 17-45.5 11.5L-48 10Q-50.5 8.5-49 6C-47 3-45 0-44-6C-41-26-25-38 0-38Z',
);
const TUFT = path('M-9-36Q-10-42-7-45.5Q-3.5-44-2-41.5Q-0.5-47.5 6-49Q6.5-45 5-42Q9-44 12-42.5Q11.5-38.5 8-36Z');
const EARS = pair(disc(34, -29, 13));
const EAR_HOLLOWS = pair(path('M28.5-33.5A7.3 7.3 0 1 1 39.5-24.5Q35-30 28.5-33.5Z'));
// The stripes reach the crown: round patches would make him a panda.
const STRIPES = pair(path('M13 15C8 9 8.5 0 7.5-10C7-18 7-26 8-34Q23-33 32-25C36-18 38-10 35.5-1C32 11 20 18 13 15Z'));
const eyes = (light: string, dark: string) =>
  pair(oval(21, -3, 8.8, 9.8, light), oval(20, -2.6, 6.3, 7.3, dark)) +
  disc(-22, -5.2, 2.3, light) +
  disc(18, -5.2, 2.3, light);
const SNOUT =
  path('M0 15C5.5 15 8.5 16.5 8.5 19.5C8.5 23 4 26.5 0 26.5C-4 26.5-8.5 23-8.5 19.5C-8.5 16.5-5.5 15 0 15Z') +
  line('M-10 30.5Q-5 36 0 30.5Q5 36 10 30.5M0 25V30', 2.6);

/** The mark in one colour, with holes for the stripes and the snout. */
export function flatMark(colour: string) {
  return stencilled(
    coloured(WHITE, HEAD, TUFT, EARS) + coloured('#000000', STRIPES, EAR_HOLLOWS, SNOUT) + eyes(WHITE, '#000000'),
    colour,
  );
}

/** The mark for light grounds, where it is the stripes that take the colour and not the face. */
export function inkMark(colour: string) {
  const outline = `<g stroke="${WHITE}" stroke-width="6" stroke-linejoin="round">${HEAD}${TUFT}${EARS}</g>`;
  const face = coloured('#000000', outline, HEAD, TUFT, EARS) + coloured(WHITE, STRIPES, EAR_HOLLOWS, SNOUT);
  return stencilled(face + eyes('#000000', WHITE), colour);
}

/** The mark in Zub's own colours, for the brand's orange ground. */
export const colourMark = [
  raised(MUZZLE, HEAD + TUFT + EARS, 3),
  coloured(STRIPE, STRIPES, EAR_HOLLOWS),
  coloured(INK, SNOUT),
  eyes(WHITE, INK),
  faded(0.7, pair(oval(32, 19, 6, 3.6, BLUSH))),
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
  path('M10 10.8L0 5.8V0H24V1L17 8Z', '#EA4335'),
  path('M10 13.2L0 18.2V24H24L15 15.5Z', '#34A853'),
  path('M10 10.8L0 5.8V18.2L10 13.2Z', '#FBBC05'),
);
