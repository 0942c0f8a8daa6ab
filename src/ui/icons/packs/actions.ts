import { blockArrow, loopArrow } from '../draw/arrows.ts';
import { detail, face, onTop, stroke, strokedFace } from '../draw/layers.ts';
import { folderBack, folderPocket } from '../draw/motifs.ts';
import {
  arc,
  bluntStar,
  box,
  boxAt,
  disc,
  drop,
  line,
  pill,
  polygon,
  rod,
  roundedLine,
  roundedPolygon,
} from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import type { FaceColor } from '../draw/palette.ts';
import { around, mirror, mirrored, move, turn } from '../draw/path.ts';

const flipped = (d: string) => mirror(d, 24);

const minusBar = () => pill(6, 17.9, 42, 27.5);
const skipBack = () => [roundedPolygon(3.2, 9.6, 22.7, 40, 3.4, 40, 42), box(8, 7.4, 15.4, 38, 3.4)];
const rewind = () => [3, 20.6].map((x) => roundedPolygon(2.6, x, 22.7, x + 22, 5.4, x + 22, 40));
const fatStar = () => bluntStar(24, 24.4, 23.4, 11.6, 2.4);
const speechBubble = () => box(4.6, 5.6, 43.4, 34, 11) + roundedPolygon(1.8, 11, 26, 30, 29, 11, 43.6);

const loudspeaker = () =>
  face('orange', roundedPolygon(2.4, 4.6, 15, 13.4, 15, 26, 3, 26, 42.4, 13.4, 30.4, 4.6, 30.4));

const tray = (color: FaceColor, top: number) =>
  strokedFace(color, 6, roundedLine(5, 9, top, 9, 38.2, 39, 38.2, 39, top));

const folder = () => [
  face('amber', folderBack()),
  detail('cream', box(8.6, 14, 39.4, 20, 2)),
  face('gold', folderPocket(17.4)),
];

export const actionsArt = glossyPack({
  // A plus.
  add: () => face('orange', [minusBar(), pill(19.2, 4.7, 28.8, 40.7)]),
  // A minus.
  subtract: () => face('orange', minusBar()),
  // A tick.
  done: () => face('mint', rod(9.4, 24, 19, 33.6, 9.2) + rod(19, 33.6, 38.6, 11.6, 9.2)),
  // A ticked disc.
  'done-badge': () => [
    face('mint', disc(24, 22.7, 18.4)),
    onTop(stroke('white', 4.8, line(15.6, 23.4, 21.4, 29.2, 32.6, 17))),
  ],
  // A bin.
  trash: (small) => [
    face('dangerRed', box(17.4, 4.4, 30.6, 12, 3.6), { gloss: false }),
    face('dangerRed', polygon(4.6, 9, 12, 39, 12, 36.4, 41.4, 11.6, 41.4)),
    detail(
      'dangerRedShade',
      small ? mirrored(pill(17.2, 23, 21.8, 36.4), 24) : [17.6, 24, 30.4].map((x) => pill(x - 1.6, 23, x + 1.6, 36.4)),
    ),
    face('dangerRed', pill(6, 10, 42, 16.8)),
  ],
  // A pencil pointing down to the left.
  'pen-edit': () => {
    const tilted = (d: string) => turn(d, 45, 24, 22.7);
    return [
      face('cream', tilted(polygon(1.6, 17.4, 33, 30.6, 33, 30.6, 35.6, 24, 48.6, 17.4, 35.6))),
      detail('magentaShade', tilted(polygon(1.2, 20.5, 42, 27.5, 42, 24, 48.8))),
      face('magenta', tilted(box(17.4, 8, 30.6, 35.6, 1.2))),
      face('magenta', tilted(box(17.4, 0, 30.6, 8.6, [4.6, 4.6, 1.2, 1.2]))),
    ];
  },
  // A triangle to the right.
  'play-button': () => face('orange', roundedPolygon(4, 11, 1.6, 46, 22.7, 11, 43.8)),
  // Two upright bars.
  'pause-button': () => face('orange', mirrored(box(9.6, 6, 20.6, 39.4, 4.2), 24)),
  // A square.
  'stop-button': () => face('orange', box(8.4, 7.1, 39.6, 38.3, 7)),
  // A triangle to the left, against a bar.
  'skip-back-button': () => face('orange', skipBack()),
  // A triangle to the right, against a bar.
  'skip-forward-button': () => face('orange', skipBack().map(flipped)),
  // A loudspeaker with sound waves.
  speaker: (small) => [
    small
      ? strokedFace('gold', 5, arc(24, 22.7, 14.6, 46, 134))
      : strokedFace('gold', 3.8, [arc(24, 22.7, 9.4, 54, 126), arc(24, 22.7, 17.4, 48, 132)]),
    loudspeaker(),
  ],
  // A photo with a plus.
  'add-picture': () => [
    face('royalBlue', box(4.6, 9.4, 39, 41.4, 6.4)),
    detail('cream', polygon(2, 7.4, 37.4, 17.4, 23.4, 23.4, 31, 27.4, 27, 36.4, 37.4)),
    detail('gold', disc(13.6, 17.6, 3.6)),
    face('orange', disc(34.4, 13, 9.4)),
    onTop(stroke('white', 3.2, 'M34.4 8.6V17.4M30 13H38.8')),
  ],
  // An alarm clock with two bells.
  'alarm-clock': () => [
    face('brick', mirrored(rod(15, 34, 11.4, 38.6, 5.4), 24), { gloss: false }),
    face('gold', mirrored(turn('M16.6 7.6A7.4 6.4 0 0 1 31.4 7.6Q31.4 9 30 9H18Q16.6 9 16.6 7.6Z', -38, 24, 26), 24)),
    face('dangerRed', disc(24, 24.8, 15.4)),
    detail('cream', disc(24, 24.8, 11.2), { faint: true }),
    onTop(stroke('brickShade', 3.2, line(24, 18, 24, 25, 28.8, 28))),
  ],
  // An exclamation mark on a disc.
  'alert-badge': () => [
    face('dangerRed', disc(24, 22.7, 18.4)),
    onTop(stroke('white', 5, line(24, 13.2, 24, 23.6)), detail('white', disc(24, 31.8, 3))),
  ],
  // A dart in the middle of a target.
  bullseye: () => [
    face('dangerRed', disc(22, 24, 17.4)),
    stroke('cream', 4.8, disc(22, 24, 10.2)),
    detail('cream', disc(22, 24, 3.4)),
    face(
      'gold',
      rod(22.4, 23.6, 36, 10, 3.4) + polygon(1, 32, 8, 37.4, 2.6, 38.4, 7.6, 43.4, 8.6, 38, 14, 32.8, 13.2),
      {
        gloss: false,
      },
    ),
  ],
  // A calendar page with one day marked.
  'calendar-page': () => {
    const day = (index: number) => boxAt(14.8 + (index % 3) * 9.2, index < 3 ? 25.8 : 34.2, 6.4, 5.6, 1.8);
    return [
      face('cream', box(6, 8, 42, 41.4, 6.4)),
      detail('dangerRed', box(6, 8, 42, 19, [6.4, 6.4, 0, 0])),
      detail('brick', mirrored(pill(13.6, 3.8, 18.2, 13), 24)),
      detail('sand', [0, 1, 2, 3, 4].map(day), { faint: true }),
      detail('dangerRed', day(5)),
    ];
  },
  // A speech bubble with three dots.
  'chat-bubble': () => [
    face('orange', speechBubble()),
    detail(
      'cream',
      [14.6, 24, 33.4].map((x) => disc(x, 20, 3.2)),
    ),
  ],
  // A chip with three pins a side.
  'compute-chip': () => [
    face(
      'gold',
      [16.6, 24, 31.4].flatMap((x) => around(pill(x - 2, 4, x + 2, 13), 4, 24, 22.7)),
      { gloss: false },
    ),
    face('purple', box(10, 8.7, 38, 36.7, 6)),
    detail('cream', box(17.6, 16.3, 30.4, 29.1, 3)),
  ],
  // Two pages, one behind the other.
  'copy-pages': () => [
    face('gold', box(7, 4.4, 32, 33, 5.4)),
    face('orange', box(16, 12.4, 41, 41.4, 5.4)),
    detail('cream', [pill(21.4, 20.6, 35.6, 24.2), pill(21.4, 28.4, 31.6, 32)]),
  ],
  // An arrow down into a tray.
  'download-tray': () => [tray('gold', 30), face('orange', blockArrow(24, 8, 24, 30.6, 7.6, 28))],
  // A folder with a label.
  'file-folder': () => [folder(), detail('goldShade', pill(10.4, 32.6, 22, 36))],
  // A funnel.
  'filter-funnel': () => [
    face('purple', roundedPolygon(2, 5.4, 9, 42.6, 9, 29.4, 26, 29.4, 43, 18.6, 37, 18.6, 26)),
    face('purple', pill(5, 5.4, 43, 12.4)),
  ],
  // A gold star.
  'gold-star': () => face('gold', fatStar()),
  // An open book with a bookmark.
  guide: () => [
    face('royalBlue', box(4, 12, 44, 39.4, 4.4)),
    face(
      'cream',
      mirrored('M24 11.4C20 7.6 14.6 6.6 9.4 7Q7.8 7.2 7.8 8.8V29.6Q7.8 31.2 9.4 31C15 30.6 20 31.4 24 34.4Z', 24),
    ),
    stroke('sand', 1.8, line(24, 12.4, 24, 33.4)),
    stroke(
      'sand',
      2.4,
      [14.4, 19.6, 24.8].map((y) => move('M12 0Q16.4 0 19.6 1.6', 0, y)),
    ),
    detail('orange', 'M29.6 8L36.2 6.9V23.4L32.9 20.4L29.6 23.4Z'),
  ],
  // A light bulb with a question mark.
  hint: () => [
    face('purple', box(17.6, 31, 30.4, 41.4, [0, 0, 5, 5]), { gloss: false }),
    face(
      'gold',
      'M9.6 17.8A14.4 14.2 0 0 1 38.4 17.8C38.4 25 32.4 27 31.4 31.4Q31 33 29.4 33H18.6Q17 33 16.6 31.4C15.6 27 9.6 25 9.6 17.8Z',
    ),
    onTop(
      stroke('brick', 3.6, 'M19.4 14.4C19.6 8.6 28.8 8.8 28.8 14.4C28.8 18 24 18 24 21.4'),
      detail('brick', disc(24, 27.2, 2.2)),
    ),
  ],
  // A lightning bolt.
  'lightning-bolt': () =>
    face('gold', roundedPolygon(1.6, 17, 4.4, 35.6, 4.4, 28.6, 17.2, 41.6, 17.2, 15.6, 45.4, 20.2, 26.4, 8.6, 26.4)),
  // A heart.
  'love-heart': () => [
    face(
      'dangerRed',
      'M24 12C28.6 2.6 43.4 4.6 43.4 17.2C43.4 26.6 33.6 34.4 26 39.8Q24 41.2 22 39.8C14.4 34.4 4.6 26.6 4.6 17.2C4.6 4.6 19.4 2.6 24 12Z',
    ),
    stroke('cream', 2.8, 'M10.2 17.4Q10.2 12.4 14.6 11.6', { faint: true }),
  ],
  // Two arrows pointing in.
  'minimize-arrows': () => face('orange', around(blockArrow(39.6, 7.1, 25, 21.7, 6.4, 25), 2, 24, 22.7)),
  // A folder with an arrow.
  'move-to-folder': () => [folder(), detail('royalBlue', blockArrow(15, 29.4, 35.6, 29.4, 5.6, 20))],
  // A speech bubble with a plus.
  'new-chat': () => [face('orange', speechBubble()), onTop(stroke('white', 4.6, 'M24 13V27M17 20H31'))],
  // A pale star with a gold rim.
  'pale-star': () => [face('gold', fatStar()), detail('cream', bluntStar(24, 24.4, 14.6, 7.2, 1), { faint: true })],
  // An open hand.
  'raised-hand': () => {
    const fingers = [rod(18.4, 24, 16.4, 9.6, 5.8), rod(24.2, 24, 24, 6.6, 5.8), rod(29.8, 24, 31.4, 8.6, 5.8)];
    const palm = 'M15.6 22.6L37.4 24.6L37.4 29C36.6 36.6 32.6 41.4 26.4 41.4C21.6 41.4 19 39.4 16 36L13 32.6L15.6 28Z';
    const littleFingerAndThumb = [rod(34.6, 28.6, 38.2, 14.6, 5.6), rod(17, 32.2, 8.6, 22.8, 6.6)];
    return face('gold', [...fingers, ...littleFingerAndThumb, palm].join(''));
  },
  // A clock at four.
  'recent-clock': () => [
    face('royalBlue', disc(24, 22.7, 18.4)),
    detail('cream', disc(24, 22.7, 13.6), { faint: true }),
    onTop(stroke('royalBlueShade', 3.6, line(24, 14.2, 24, 23, 30, 26.6))),
  ],
  // Two arrows chasing each other clockwise.
  'regenerate-loop': () => face('mint', around(loopArrow(24, 22.7, 15, -72, 42, 6), 2, 24, 22.7)),
  // A folder with a minus.
  'remove-from-folder': () => [folder(), detail('dangerRedShade', pill(14.6, 26.4, 33.4, 32.2))],
  // An arrow running anticlockwise.
  'reset-loop': () => face('orange', flipped(loopArrow(23.6, 23.4, 14.4, 128, 398, 6.6))),
  // A tile under a clockwise arrow.
  'rotate-turn': () => [
    face('gold', box(5.4, 21, 25.8, 41.4, 5)),
    face('orange', loopArrow(19.6, 24, 16.4, -14, 72, 5.8)),
  ],
  // A diskette.
  'save-disk': () => [
    face('royalBlue', polygon(4.6, 6, 5, 35, 5, 42, 12, 42, 41, 6, 41)),
    detail('cream', [box(14, 5, 31, 17, [0, 0, 2.4, 2.4]), box(12.4, 24, 35.6, 41, [3, 3, 0, 0])]),
    detail('royalBlueShade', box(24, 7.6, 28, 14.4, 1.2)),
    detail('orange', pill(17, 30.6, 31, 34)),
  ],
  // A magnifying glass.
  'search-glass': () => [
    face('brick', rod(29, 28, 38.8, 37.8, 7.4), { gloss: false }),
    face('orange', disc(20.4, 19.4, 15)),
    detail('cream', disc(20.4, 19.4, 9.8)),
    stroke('white', 2.4, arc(20.4, 19.4, 6, -80, -14)),
  ],
  // An arrow swinging out of a tray.
  'share-out': () => [
    strokedFace('gold', 6, roundedLine(5, 7.6, 18, 7.6, 38.2, 38, 38.2, 38, 32.4)),
    face(
      'orange',
      'M15.6 27.6C15.6 17.6 21 11.4 31 11V19.6C25.4 19.6 21.6 22.4 18.8 28.2Q16.4 31 15.6 27.6Z' +
        roundedPolygon(1.8, 29, 1.6, 45.4, 15.4, 29, 29.2),
    ),
  ],
  // An arrow up out of a tray.
  'share-tray-blue': () => [tray('royalBlue', 26), face('royalBlue', blockArrow(24, 25, 24, 2.8, 7.2, 26))],
  // Two triangles to the left.
  'skip-back-blue': () => face('royalBlue', rewind()),
  // Two triangles to the right.
  'skip-forward-blue': () => face('royalBlue', rewind().map(flipped)),
  // An up arrow beside a down arrow.
  'sort-arrows': () => [
    face('orange', blockArrow(14, 36.6, 14, 4.4, 6.6, 25)),
    face('gold', blockArrow(34, 8.8, 34, 41, 6.6, 25)),
  ],
  // A large and a small sparkle.
  sparkles: () => [
    face('purple', bluntStar(20, 25.6, 19.6, 8, 1.6, 4)),
    face('gold', bluntStar(36, 10.4, 9.6, 4.4, 1.1, 4)),
  ],
  // A loudspeaker with an X.
  'speaker-muted': () => [strokedFace('dangerRed', 4.4, 'M31.6 17.6L41.8 27.8M41.8 17.6L31.6 27.8'), loudspeaker()],
  // Two drops of water.
  'water-drops': () => [
    face('sky', drop(37.2, 14.6, 6.2)),
    face('royalBlue', drop(17.8, 28.6, 12.8)),
    stroke('white', 2.8, arc(17.8, 28.6, 8, 205, 265), { faint: true }),
  ],
  // A list with square bullets.
  'list-rows': (small) => {
    const [rows, size] = small ? [[13.4, 32], 12] : [[9.4, 22.7, 36], 8.4];
    return [
      face(
        'orange',
        rows.map((y) => boxAt(5 + size / 2, y, size, size, size * 0.3)),
      ),
      face(
        'brick',
        rows.map((y) => pill(9 + size, y - size * 0.36, 43, y + size * 0.36)),
      ),
    ];
  },
  // A house.
  'home-house': () => [
    face('cream', box(9.6, 18, 38.4, 41.4, [0, 0, 4.4, 4.4])),
    face('orange', roundedPolygon(2.2, 24, 3.4, 47.6, 23, 0.4, 23)),
    detail('brick', box(19.4, 28.4, 28.6, 41.4, [4.6, 4.6, 0, 0])),
  ],
});
