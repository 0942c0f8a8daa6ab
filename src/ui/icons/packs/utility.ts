import { arrowhead, lineArrow } from '../draw/arrows.ts';
import { dashedLine, dot, lines, solid } from '../draw/lineArt.ts';
import { arc, box, disc, drop, gear, polygon, roundedLine } from '../draw/outlines.ts';
import { linePack } from '../draw/pack.ts';
import { around, move, turn } from '../draw/path.ts';
import * as shape from './utilityShapes.ts';

const { bothSides, flipped, ring, turned } = shape;

export const utilityArt = linePack({
  // An X.
  close: () => [lines('M6.5 6.5L17.5 17.5M17.5 6.5L6.5 17.5')],
  // A plus.
  plus: () => [lines(shape.plus(12, 12, 7))],
  // A chevron to the left.
  'chevron-left': () => [lines(shape.CHEVRON)],
  // A chevron to the right.
  'chevron-right': () => [lines(flipped(shape.CHEVRON))],
  // A chevron up.
  'chevron-up': () => [lines(turned(shape.CHEVRON, 90))],
  // A chevron down.
  'chevron-down': () => [lines(turned(shape.CHEVRON, -90))],
  // Three lines.
  menu: () => [lines('M4.5 6.5H19.5M4.5 12H19.5M4.5 17.5H19.5')],
  // A lens.
  search: () => [lines(disc(10.8, 10.8, 6.8), 'M15.8 15.8L20.2 20.2')],
  // A pencil.
  edit: () => [lines(turned('M9.2 4.6A2.8 2.8 0 0 1 14.8 4.6V18.4L12 22.8L9.2 18.4ZM9.2 6.8H14.8', 45))],
  // A bin.
  delete: () => [
    lines(
      roundedLine(1.6, 9, 7, 9, 3.6, 15, 3.6, 15, 7),
      roundedLine(2, 5.8, 7, 6.8, 20.4, 17.2, 20.4, 18.2, 7),
      'M4.2 7H19.8M10.2 11V16.4M13.8 11V16.4',
    ),
  ],
  // A triangle to the right.
  play: () => [lines(polygon(2.4, 7, 4, 20.4, 12, 7, 20))],
  // Two upright bars.
  pause: () => [lines(bothSides(box(5.8, 5, 9.8, 19, 1.4)))],
  // A tick.
  check: () => [lines('M5 12.8L9.8 17.4L19 7')],
  // Three dots.
  more: () => [5.5, 12, 18.5].map((x) => dot(x, 12, 1.6)),
  // An arrow up out of a box.
  share: () => [
    lines(roundedLine(2, 8, 10.2, 5, 10.2, 5, 20.4, 19, 20.4, 19, 10.2, 16, 10.2), lineArrow(12, 14.6, 12, 3.6, 3)),
  ],
  // An arrow down into a tray.
  download: () => [lines(shape.tray(), lineArrow(12, 4, 12, 15, 4.4))],
  // A funnel.
  filter: () => [lines(polygon(1.4, 3.2, 4.6, 20.8, 4.6, 14.2, 12.6, 14.2, 20.6, 9.8, 18, 9.8, 12.6))],
  // An up arrow beside a down arrow.
  sort: () => [lines(lineArrow(7.4, 19, 7.4, 5, 3.4), lineArrow(16.6, 5, 16.6, 19, 3.4))],
  // Two crossing arrows.
  shuffle: () => [
    lines(
      roundedLine(4, 3.6, 17, 7.4, 17, 14.6, 7, 20.2, 7) + arrowhead(20.2, 7, 90, 2.8),
      roundedLine(3, 3.6, 7, 7.4, 7, 8.6, 8.6),
      roundedLine(3, 13.4, 15.4, 14.6, 17, 20.2, 17) + arrowhead(20.2, 17, 90, 2.8),
    ),
  ],
  // A clockwise loop.
  regenerate: () => [lines(shape.clockwiseLoop())],
  // A speaker with two sound arcs.
  volume: () => [lines(shape.speaker(), arc(12, 12, 4.6, 52, 128), arc(12, 12, 8.8, 48, 132))],
  // A gear.
  'settings-gear': () => [lines(gear(12, 12, 9.44, 7), disc(12, 12, 3))],
  // An exclamation mark in a ring.
  alert: () => [lines(ring(), 'M12 7.8V12.6'), dot(12, 16, 1.2)],
  // An exclamation mark in a triangle.
  warning: () => [lines(polygon(3, 12, 2.6, 21.6, 19.6, 2.4, 19.6), 'M12 9.4V13'), dot(12, 16.2, 1.2)],
  // An i in a ring.
  info: () => [lines(ring(), 'M12 11.2V16.2'), dot(12, 8, 1.2)],
  // A star.
  star: () => [lines(shape.fiveStar())],
  // The same, filled.
  'star-filled': () => [solid(shape.fiveStar())],
  // A four-pointed star and a small plus.
  sparkle: () => [
    lines(
      'M10.4 6Q11.4 12.6 18 13.6Q11.4 14.6 10.4 21.2Q9.4 14.6 2.8 13.6Q9.4 12.6 10.4 6Z',
      shape.plus(18.4, 5.6, 2.2),
    ),
  ],
  // A tick in a ring.
  'check-circle': () => [lines(ring(), 'M8.4 12.4L11 14.9L15.6 9.6')],
  // An X in a ring.
  'x-circle': () => [lines(ring(), shape.cross(12, 12, 3.9))],
  // A dashed ring.
  'circle-dashed': () => [dashedLine(ring(), '1.6 5')],
  // A dot in a ring.
  'circle-dot': () => [lines(ring()), dot(12, 12, 2.8)],
  // Three quarters of a ring.
  spinner: () => [lines(arc(12, 12, 8.4, 0, 270))],
  // Two squares, one behind the other.
  copy: () => [lines(box(8.6, 8.6, 20, 20, 2), roundedLine(2, 8.6, 15.4, 4, 15.4, 4, 4, 15.4, 4, 15.4, 8.6))],
  // A diskette.
  save: () => [
    lines(
      `${roundedLine(2, 20, 8, 20, 20, 4, 20, 4, 4, 16, 4)}Z`,
      roundedLine(1, 8, 20, 8, 13.4, 16, 13.4, 16, 20),
      roundedLine(1, 8.4, 4, 8.4, 8.4, 13.6, 8.4, 13.6, 4),
    ),
  ],
  // A pencil writing in a square.
  compose: () => [lines(shape.openSquare(), turned('M9.8 2.6A2.2 2.2 0 0 1 14.2 2.6V12.4L12 15.8L9.8 12.4Z', 45))],
  // Two quotation marks.
  quote: () => {
    // The inner circle inks each block in: hollow, they read as 99.
    const mark = `${box(5, 6.8, 9.6, 11.4, [1.6, 1.6, 0, 1.6]) + disc(7.3, 9.1, 0.9)}M9.6 11.4Q9.6 16 5.8 17.4`;
    return [lines(mark, move(mark, 9.4, 0))];
  },
  // Two chain links, joined.
  link: () => [lines(turned(`${shape.chainLinks()}M12 8V16`, 45))],
  // Two chain links, snapped.
  unlink: () => [lines(turned(shape.chainLinks() + bothSides('M2.6 12H5.2'), 45))],
  // Six dots.
  'drag-handle': () => [6, 12, 18].flatMap((y) => [dot(9, y, 1.5), dot(15, y, 1.5)]),
  // A house.
  home: () => [
    lines(
      polygon(2, 12, 3.2, 19.8, 9.8, 19.8, 20, 4.2, 20, 4.2, 9.8),
      roundedLine(1, 9.6, 20, 9.6, 13.8, 14.4, 13.8, 14.4, 20),
    ),
  ],
  // Clock hands in an anticlockwise loop.
  recent: () => [lines(flipped(shape.clockwiseLoop()), 'M12.2 8.6V12.4L14.8 14')],
  // An anticlockwise loop.
  reset: () => [lines(flipped(shape.clockwiseLoop()))],
  // A left panel, opening.
  'panel-left-open': () => [lines(shape.sidePanel('open'))],
  // A left panel, closing.
  'panel-left-close': () => [lines(shape.sidePanel('close'))],
  // A right panel, opening.
  'panel-right-open': () => [lines(flipped(shape.sidePanel('open')))],
  // A right panel, closing.
  'panel-right-close': () => [lines(flipped(shape.sidePanel('close')))],
  // Four squares.
  'view-grid': () => [lines(...around(box(4, 4, 10, 10, 1.8), 4, 12, 12))],
  // Two wide bars.
  'view-list': () => [lines(box(4, 4, 20, 10, 2), box(4, 14, 20, 20, 2))],
  // An arrow leaving a frame.
  'external-link': () => [lines(shape.openSquare(), lineArrow(11.2, 12.8, 20, 4, 3.8))],
  // An arrow to the upper right.
  'arrow-up-right': () => [lines(lineArrow(6.6, 17.4, 17.2, 6.8, 6.2))],
  // An arrow to the left.
  'arrow-left': () => [lines(lineArrow(19, 12, 5, 12, 6))],
  // An arrow to the right.
  'arrow-right': () => [lines(lineArrow(5, 12, 19, 12, 6))],
  // An arrow up.
  'arrow-up': () => [lines(lineArrow(12, 19, 12, 5, 6))],
  // An arrow down.
  'arrow-down': () => [lines(lineArrow(12, 5, 12, 19, 6))],
  // A right arrow above a left arrow.
  'arrows-swap': () => [lines(lineArrow(5, 7.4, 19, 7.4, 3.4), lineArrow(19, 16.6, 5, 16.6, 3.4))],
  // An arrow leaving a bracket.
  exit: () => [lines(roundedLine(2, 10, 4, 4.2, 4, 4.2, 20, 10, 20), lineArrow(9.6, 12, 20.2, 12, 4.2))],
  // Two arrows pointing in.
  minimize: () => [lines(...around(lineArrow(20, 4, 14, 10, 3.7), 2, 12, 12))],
  // A minus.
  minus: () => [lines('M5 12H19')],
  // Four corners.
  fullscreen: () => [lines(...around(roundedLine(2, 4, 9, 4, 4, 9, 4), 4, 12, 12))],
  // Four corners turned in.
  'fullscreen-exit': () => [lines(...around(roundedLine(2, 4, 9, 9, 9, 9, 4), 4, 12, 12))],
  // A square.
  stop: () => [lines(box(6, 6, 18, 18, 2.4))],
  // A triangle to the left, against a bar.
  'skip-back': () => [lines(shape.skipBack())],
  // A triangle to the right, against a bar.
  'skip-forward': () => [lines(flipped(shape.skipBack()))],
  // A speaker with an X.
  'volume-off': () => [lines(shape.speaker(), shape.cross(18.1, 12, 3.2))],
  // A lens with a plus.
  'zoom-in': () => [lines(shape.zoomLens(), shape.plus(10.6, 10.6, 2.6))],
  // A lens with a minus.
  'zoom-out': () => [lines(shape.zoomLens(), 'M8 10.6H13.2')],
  // A square under a clockwise arrow.
  rotate: () => [
    lines(box(3.8, 11, 13, 20.2, 2), 'M8.6 4.4H11.6A6.2 6.2 0 0 1 17.8 10.6V12', arrowhead(17.8, 12, 180, 2.6)),
  ],
  // A card under an arching arrow.
  flip: () => [lines(box(4, 13.4, 20, 20.2, 2), 'M4.2 9C7.6 2.8 15.2 2.6 20.2 9', arrowhead(20.2, 9, 142, 3))],
  // A paper plane.
  send: () => [lines(polygon(1.2, 20.6, 3.4, 14.4, 21, 10.6, 13.4, 3, 9.6), 'M10.8 13.2L19.8 4.2')],
  // An envelope.
  mail: () => [lines(box(3.6, 5.4, 20.4, 18.6, 2), roundedLine(2, 4, 7.4, 12, 13.4, 20, 7.4))],
  // A speech bubble.
  chat: () => [lines(roundedLine(2, 7.4, 16.6, 3.8, 16.6, 3.8, 4.4, 20.2, 4.4, 20.2, 16.6, 12, 16.6), 'L7.4 20.2Z')],
  // An open hand.
  'raise-hand': () => [
    lines(
      'M7.4 13.8V6.8A1.6 1.6 0 0 1 10.6 6.8M10.6 11V5.1A1.6 1.6 0 0 1 13.8 5.1V11M13.8 6.4A1.6 1.6 0 0 1 17 6.4V11.4',
      'M17 9A1.6 1.6 0 0 1 20.2 9V14C20.2 18 17.4 20.5 13.6 20.5C10.6 20.5 8.8 20 7 18.2L3.9 15C2.6 13.4 4.4 11.4 6 12.7L7.4 13.8',
    ),
  ],
  // A telephone handset.
  phone: () => [
    lines(
      roundedLine(1.4, 14, 15, 15.8, 13.2, 20, 15.2, 20, 18.2),
      'Q20 20 18 20C10.2 19.6 4.4 13.8 4 6Q4 4 5.8 4',
      roundedLine(1.4, 5.8, 4, 8.8, 4, 10.8, 8.2, 9, 10),
      'Q10.7 13.3 14 15',
    ),
  ],
  // An eye.
  eye: () => [lines('M3.4 12C7.2 3.6 16.8 3.6 20.6 12C16.8 20.4 7.2 20.4 3.4 12Z', disc(12, 12, 2.8))],
  // An eye, struck through.
  'eye-off': () => [
    lines(
      'M10.4 5.85C14.4 5.1 18.4 7.2 20.6 12Q19.9 13.5 19.1 14.5M16.6 16.8C12.2 19.8 6.3 18.4 3.4 12Q4.9 8.7 7.3 7.3',
      arc(12, 12, 2.8, 135, 315),
      shape.SLASH,
    ),
  ],
  // A clock at four.
  clock: () => [lines(ring(), 'M12 7.4V12L15.2 13.9')],
  // A calendar page.
  calendar: () => [lines(box(4, 5.6, 20, 20.2, 2), 'M4 10.6H20', bothSides('M8.4 3.6V7'))],
  // A keyboard.
  keyboard: () => [
    lines(box(3.4, 5.8, 20.6, 18.2, 2), 'M8.4 14.4H15.6'),
    ...[7.2, 10.4, 13.6, 16.8].map((x) => dot(x, 10, 1.05)),
  ],
  // A folder.
  folder: () => [lines(shape.folder())],
  // A folder, open.
  'folder-open': () => [
    lines(
      roundedLine(2, 6, 19.4, 3.6, 19.4, 3.6, 4.6, 9, 4.6, 11.2, 7.2, 18.2, 7.2, 18.2, 11.2),
      polygon(1.6, 8, 11.2, 20.9, 11.2, 18.2, 19.4, 5, 19.4),
    ),
  ],
  // A folder with an arrow.
  'folder-move': () => [lines(shape.folder(), lineArrow(8.2, 13.5, 15.6, 13.5, 2.4))],
  // A folder with a minus.
  'folder-remove': () => [lines(shape.folder(), 'M9 13.5H15')],
  // A written page.
  'file-text': () => [
    lines(
      `${roundedLine(2, 18.8, 8.6, 18.8, 20.4, 5.2, 20.4, 5.2, 3.6, 13.8, 3.6)}Z`,
      shape.pageFold(),
      'M8.8 12.8H15.2M8.8 16.4H12.6',
    ),
  ],
  // A page under a lens.
  'file-search': () => [
    lines(
      `${roundedLine(2, 10, 20.4, 5.2, 20.4, 5.2, 3.6, 13.8, 3.6)}L18.8 8.6V10.2`,
      shape.pageFold(),
      disc(15, 15.6, 3.1),
      'M17.3 17.9L19.8 20.4',
    ),
  ],
  // A framed landscape.
  picture: () => [lines(box(4, 4, 20, 20, 2), shape.pictureView())],
  // A framed landscape with a plus.
  'picture-add': () => [
    lines(roundedLine(2, 11.6, 4, 4, 4, 4, 20, 20, 20, 20, 12.4), shape.pictureView(), shape.plus(17.8, 6.2, 2.7)),
  ],
  // A camera.
  camera: () => [
    lines(
      roundedLine(2, 16.4, 7.4, 20.4, 7.4, 20.4, 19.2, 3.6, 19.2, 3.6, 7.4, 7.6, 7.4),
      'L9.4 4.8H14.6L16.4 7.4',
      disc(12, 12.8, 3.1),
    ),
  ],
  // A microphone.
  mic: () => [lines(shape.microphone())],
  // A microphone, struck through.
  'mic-off': () => [lines(shape.microphone(), shape.SLASH)],
  // A padlock.
  lock: () => [lines(box(5, 10.6, 19, 20.4, 2), 'M8 10.6V7.6A4 4 0 0 1 16 7.6V10.6M12 14.4V16.6')],
  // A person.
  user: () => [lines(disc(12, 7.6, 3.8), 'M4.8 20.2C5.6 13.6 18.4 13.6 19.2 20.2')],
  // Two people.
  users: () => [
    lines(
      disc(9.2, 8, 3.3),
      'M3.5 19.4C4.1 13.6 14.3 13.6 14.9 19.4',
      arc(15, 8, 3.3, 14, 166),
      'M17.2 15.3Q20.2 16.4 20.5 19.4',
    ),
  ],
  // A globe.
  globe: () => [lines(ring(), bothSides('M12 3.6C7.2 8 7.2 16 12 20.4'), 'M3.6 12H20.4')],
  // A laptop.
  laptop: () => [lines(box(5, 5, 19, 15.2, 2), 'M3.4 19H20.6')],
  // A mobile phone.
  smartphone: () => [lines(box(6.6, 3.6, 17.4, 20.4, 2.4), 'M10.8 16.8H13.2')],
  // A screen on a stand.
  monitor: () => [lines(box(3.6, 4.4, 20.4, 16, 2), 'M12 16V20M8.2 20H15.8')],
  // A sun.
  sun: () => [lines(disc(12, 12, 3.6), ...around('M12 3.4V4.9', 8, 12, 12))],
  // A crescent moon.
  moon: () => [lines(arc(12, 12, 8.2, 102, 348), 'A7.1 7.1 0 0 0 20.02 13.7Z')],
  // Half a sun on the horizon.
  sunrise: () => [
    lines(
      arc(12, 15, 4.6, -90, 90),
      ...[-48, 0, 48].map((angle) => turn('M12 4.8V6.8', angle, 12, 15)),
      'M3.6 15H20.4M8 19.2H16',
    ),
  ],
  // A map pin.
  'map-pin': () => [
    lines('M5.4 10.2A6.6 6.6 0 0 1 18.6 10.2C18.6 14.4 15 17.8 12 20.4C9 17.8 5.4 14.4 5.4 10.2Z', disc(12, 10.2, 2.3)),
  ],
  // An aeroplane from above.
  plane: () => [
    lines(turned(bothSides('M12 1.4Q13.9 1.6 13.9 4.6V7.2L21.2 11.8V14.4L13.9 12.4V16.2L16 18.2V20L12 19'), 45)),
  ],
  // An aeroplane climbing from the ground.
  'plane-takeoff': () => [
    lines(
      turn(
        'M4.1 7.6H6L8 10H10.6L8.8 5H11.4L15.4 10H18.1C21.3 10 21.3 13.8 18.1 13.8H6.6Q5.6 13.8 5.3 12.8Z',
        -17,
        12,
        11,
      ),
      'M4 20H20',
    ),
  ],
  // An open book.
  book: () => [lines(bothSides('M12 7.2C10 5.2 6.8 4.6 3.6 5V17.4C6.8 17 10 17.6 12 19.6'), 'M12 7.2V19.6')],
  // A heart.
  heart: () => [lines(bothSides('M12 7.6C9.8 3 3.6 4.4 3.6 9.6C3.6 13.8 8.2 17.2 12 19.8'))],
  // A gift box.
  gift: () => [
    lines(
      box(3.8, 8.2, 20.2, 12.4, 1.6),
      roundedLine(2, 5.4, 12.4, 5.4, 20.4, 18.6, 20.4, 18.6, 12.4),
      bothSides('M12 8.2C11.4 5.2 10 3.6 8.4 3.6C5.6 3.6 5.6 8.2 9.6 8.2'),
      'M12 8.2V20.4',
    ),
  ],
  // A ticked shield.
  'shield-check': () => [
    lines(bothSides('M12 3.6Q8.8 5.8 4.8 6.2V11.4C4.8 15.8 7.8 18.8 12 20.4'), 'M8.9 12L11.2 14.3L15.2 9.8'),
  ],
  // A chip.
  cpu: () => [lines(box(6, 6, 18, 18, 2), box(9.8, 9.8, 14.2, 14.2, 1), ...around(bothSides('M9.6 3.4V6'), 4, 12, 12))],
  // A flame.
  flame: () => [
    lines(
      'M13.6 3.6C14 7.6 18.6 9.4 18.6 14A6.6 6.4 0 0 1 5.4 14C5.4 12 6.2 10.2 7.4 8.8L10.2 12C10 8.6 11 5.6 13.6 3.6Z',
    ),
  ],
  // A target.
  target: () => [lines(ring(), disc(12, 12, 4.6)), dot(12, 12, 1.4)],
  // A crosshair.
  recenter: () => [lines(disc(12, 12, 6.4), ...around('M12 2.6V5.6', 4, 12, 12)), dot(12, 12, 2.2)],
  // A cup with two handles.
  trophy: () => [
    lines(
      'M7.4 4H16.6V10.4A4.6 4.6 0 0 1 7.4 10.4ZM12 15V20M8.2 20H15.8',
      bothSides('M7.4 6.2H3.6C3.6 9.8 5 11.8 7.7 12'),
    ),
  ],
  // A leaf.
  leaf: () => [lines('M7 17C2.8 10.4 8.4 4 19.8 4.2C20 15.6 13.6 21.2 7 17ZM4 20L13.8 10.2')],
  // Two drops.
  droplets: () => [lines(drop(9, 15.2, 5.1), drop(17.6, 8.4, 2.6))],
  // Three gusts.
  wind: () => [lines('M3.6 9H12.6A2.6 2.6 0 1 0 10.3 5.2M3.6 13H17.6A2.8 2.8 0 1 1 15.1 17.1M3.6 17H9.6')],
  // A lightning bolt.
  zap: () => [lines(polygon(0.9, 14, 3.1, 13, 10.2, 19.6, 10.2, 10, 20.9, 11, 13.8, 4.4, 13.8))],
  // A pointer.
  cursor: () => [lines(polygon(1.3, 4.4, 4.4, 20.6, 10.8, 13.4, 13.4, 10.8, 20.6))],
  // A stack of three sheets.
  layers: () => [
    lines(
      polygon(1, 12, 3.6, 20.8, 8, 12, 12.4, 3.2, 8),
      ...[12.2, 16.2].map((y) => roundedLine(2, 3.8, y, 12, y + 4.2, 20.2, y)),
    ),
  ],
  // An arrow up out of a tray.
  'upload-arrow': () => [lines(shape.tray(), lineArrow(12, 15, 12, 4, 4.4))],
});
