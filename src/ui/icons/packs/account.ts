import { blockArrow } from '../draw/arrows.ts';
import { detail, face, inside, onTop, stroke, strokedFace } from '../draw/layers.ts';
import { folderBack, folderPocket } from '../draw/motifs.ts';
import {
  arc,
  bluntStar,
  box,
  boxAt,
  disc,
  ellipse,
  gear,
  line,
  pill,
  polygon,
  rod,
  roundedLine,
} from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import type { ArtColor, FaceColor } from '../draw/palette.ts';
import { move, moveDown, turn } from '../draw/path.ts';

/** The colours in which twins differ. */
interface Finish {
  main: FaceColor;
  /** Stands out on `main`. */
  inset: FaceColor;
  dark: ArtColor;
}

const WARM: Finish = { main: 'brick', inset: 'cream', dark: 'brickShade' };
const GRAPHITE: Finish = { main: 'graphite', inset: 'paleGrey', dark: 'graphiteShade' };
const SILVER: Finish = { main: 'silver', inset: 'graphite', dark: 'graphiteShade' };

const EYE = 'M4.4 21.2C12.6 4.4 35.4 4.4 43.6 21.2Q44.2 22.7 43.6 24.2C35.4 41 12.6 41 4.4 24.2Q3.8 22.7 4.4 21.2Z';

const cog = ({ main, inset, dark }: Finish) => [
  face(main, gear(24, 22.7, 19.4, 14.4)),
  face(inset, disc(24, 21.8, 7.6), { gloss: false }),
  detail(dark, disc(24, 21.8, 3.4)),
];

const logOut = ({ main }: Finish) => [
  strokedFace(main, 6, roundedLine(5, 20, 8, 8.4, 8, 8.4, 37.4, 20, 37.4)),
  face(main, blockArrow(20, 22.7, 44.6, 22.7, 6.6, 26)),
];

const halfLitDisc = (main: FaceColor, half: ArtColor) => [
  face(main, disc(24, 22.7, 18.4)),
  detail(half, `${arc(24, 22.7, 13.6, 0, 180)}Z`),
];

function keyboard({ main, inset }: Finish) {
  const keys = [13, 20].flatMap((y) => [9, 17.2, 25.4, 33.6].map((x) => box(x, y, x + 5.4, y + 4.6, 1.4)));
  return [face(main, box(4, 8.6, 44, 36.4, 6)), detail(inset, [...keys, pill(13, 27.4, 35, 31.6)])];
}

/** A bust's shoulders, standing on `bottom`. */
function shoulders(cx: number, bottom: number, width: number, height: number) {
  const corner = Math.min(width / 2, height - 3);
  return box(cx - width / 2, bottom - height, cx + width / 2, bottom, [corner, corner, 3, 3]);
}

const eye = () => [
  face('royalBlue', EYE),
  detail('white', disc(24, 22.7, 9.6), { faint: true }),
  detail('royalBlueShade', disc(24, 22.7, 5.6)),
];

export const accountArt = glossyPack({
  // A head and shoulders.
  account: () => [
    face('brick', shoulders(24, 41.4, 35, 16)),
    detail('cream', polygon(1.6, 16.4, 25.4, 31.6, 25.4, 24, 35.4)),
    face('orange', disc(24, 13.8, 9.6)),
  ],
  // Three sliders.
  preferences: () => [
    face(
      'cream',
      [9.4, 22.7, 36].map((y) => pill(4.6, y - 2.6, 43.4, y + 2.6)),
    ),
    face('gold', disc(31, 9.4, 5.4)),
    face('purple', disc(16, 22.7, 5.4)),
    face('mint', disc(29, 36, 5.4)),
  ],
  // A bank card with a coin.
  billing: () => [
    face('royalBlue', box(4.4, 7, 41, 33, 5)),
    detail('royalBlueShade', box(4.4, 12.6, 41, 17.6)),
    detail('gold', box(9.4, 22.4, 17.4, 28.2, 1.8)),
    face('gold', disc(34.4, 32, 9.2)),
    stroke('goldShade', 1.8, disc(34.4, 32, 5.2)),
  ],
  // A stack of three discs.
  data: (small) => [
    [20.6, 10.4, 0.2].map((down) => face('mint', moveDown('M8 10A16 5.6 0 0 1 40 10V15.4A16 5.6 0 0 1 8 15.4Z', down))),
    detail('cream', ellipse(24, 10.2, 12.6, 3.6), { faint: true, gloss: true }),
    !small && detail('gold', [disc(33.4, 26, 1.7), disc(33.4, 36.2, 1.7)]),
  ],
  // A folder with a sheet and an arrow up.
  uploads: () => [
    face('amber', folderBack()),
    face('cream', boxAt(25, 19, 26, 19, 2.4, 4), { gloss: false }),
    face('gold', folderPocket(18.4)),
    detail('brick', blockArrow(24, 35, 24, 21.4, 4.8, 18)),
  ],
  // A gear.
  settings: () => cog(WARM),
  // The same for light grounds.
  'settings-graphite': () => cog(GRAPHITE),
  // The same for dark grounds.
  'settings-silver': () => cog(SILVER),
  // An arrow leaving a frame, for light grounds.
  'log-out-graphite': () => logOut(GRAPHITE),
  // The same for dark grounds.
  'log-out-silver': () => logOut(SILVER),
  // A crescent moon and a star.
  'theme-dark': () => [
    face('purple', `${arc(23.4, 23, 18.2, 106, 344)}Q21.4 5 20.4 7.8A14.2 14.2 0 0 0 38.6 26Q41.4 25 40.89 28.02Z`),
    face('gold', bluntStar(34, 11.6, 8.8, 4.4, 1)),
  ],
  // A sun.
  'theme-light': () => [face('orange', bluntStar(24, 22.4, 21.4, 13.4, 1.1, 10)), face('gold', disc(24, 21.6, 10.6))],
  // A disc, half day and half night.
  'theme-system': () => halfLitDisc('purple', 'gold'),
  // The same for light grounds.
  'theme-system-graphite': () => halfLitDisc('graphite', 'paleGrey'),
  // The same for dark grounds.
  'theme-system-silver': () => halfLitDisc('silver', 'graphite'),
  // A keyboard, for light grounds.
  'keyboard-keys-graphite': () => keyboard(GRAPHITE),
  // The same for dark grounds.
  'keyboard-keys-silver': () => keyboard(SILVER),
  // An envelope.
  contact: () => [
    face('orange', box(4.6, 7.6, 43.4, 37.8, 5.6)),
    stroke('cream', 3.6, roundedLine(4, 11, 14.6, 24, 25.4, 37, 14.6)),
  ],
  // Two people.
  people: () => [
    face('purple', shoulders(33.4, 36.4, 21.4, 13)),
    face('gold', disc(33.6, 13.4, 6.6)),
    face('royalBlue', shoulders(17, 41.4, 26, 14.4)),
    face('orange', disc(17, 15.4, 8)),
  ],
  // A telephone handset, earpiece at the upper left.
  'phone-call': () => {
    // Drawn lying down, as a turn of 135 degrees shows it again.
    const lying =
      'M2.6 22.4C13 12.4 35 12.4 45.4 22.4Q47 24 46.4 26.4L45.4 30.2Q44.6 33 41.6 32.4L35.4 31.2Q32.8 30.6 32.8 28V24.8Q24 22 15.2 24.8V28Q15.2 30.6 12.6 31.2L6.4 32.4Q3.4 33 2.6 30.2L1.6 26.4Q1 24 2.6 22.4Z';
    return face('mint', move(turn(lying, -135, 24, 24), 0.8, -1.2));
  },
  // An eye, struck through.
  'eye-hide': () => [eye(), face('orange', rod(9.6, 7.6, 38.4, 37.8, 5), { gloss: false })],
  // An eye.
  'eye-show': () => [eye(), detail('white', disc(26.4, 20.3, 2))],
  // A ticked shield.
  'guarantee-shield': () => [
    face(
      'royalBlue',
      'M22.6 4.4Q24 3.6 25.4 4.4Q31.6 8 38 8.8Q40.4 9.1 40.4 11.4V21C40.4 30.6 34 37.4 25.4 41.2Q24 41.8 22.6 41.2C14 37.4 7.6 30.6 7.6 21V11.4Q7.6 9.1 10 8.8Q16.4 8 22.6 4.4Z',
    ),
    onTop(stroke('white', 4.6, line(16.6, 22.4, 22, 27.8, 31.6, 17))),
  ],
  // A laptop with code on its screen.
  'laptop-computer': () => [
    face('royalBlue', box(7.6, 7, 40.4, 33, [4.6, 4.6, 0, 0])),
    detail('cream', box(11.2, 10.6, 36.8, 28.4, 2), { faint: true }),
    stroke('orange', 2.6, 'M20.6 15.6L16.6 19.5L20.6 23.4M27.4 15.6L31.4 19.5L27.4 23.4'),
    face('silver', box(3.6, 32, 44.4, 38, [1.4, 1.4, 4.4, 4.4])),
    detail('silverShade', box(19, 32, 29, 34.4, [0, 0, 2, 2])),
  ],
  // The Earth.
  'world-globe': () => {
    const earth = disc(24, 22.7, 18.4);
    const land = [
      'M4 2H16C17 6.6 22.6 7 22.6 10.8Q22.6 13.6 19.6 14.8C17 16 18.6 18.6 15.6 19.8C14 20.6 15 22.6 17.4 22.8C21.6 23 24.6 25 23.6 28.6C22.8 31.4 20 32.6 19.4 35.8C18.8 38.4 15.4 38 15 35.4C14.6 32 11.6 30.6 11.8 27C12 23.6 8 22.4 4 19Z',
      'M33 4C29 7.6 27.4 11 30.4 12.6C32.6 14 28.4 15.6 28.4 19C28.4 22.4 31 23.2 33.2 23.6C35.6 24.2 33.6 28 35 31C36.4 34 41 31 45 26V4Z',
    ];
    return [face('royalBlue', earth), inside('land', earth, detail('mint', land))];
  },
});
