// Six students who don't exist. They are shown some 26 points wide, so each is told apart by hair and colours alone.
import sharp from 'sharp';
import {
  box,
  disc,
  faded,
  inside,
  line,
  oval,
  pair,
  path,
  picture,
  place,
  raised,
  soft,
  type Paint,
} from '../../localservice/front/lab/svg.ts';
import { CRIMSON, GOLD, INK, MINT, MOUTH, ORANGE, PURPLE, ROSE, SKY, WHITE } from './colours.ts';
import { square, type ArtFile } from './files.ts';

// Three pixels a point at 32 points. The app crops a face to a circle, and the next face covers its last third.
const PIXELS = 96;
/**
 * A tuple, because it is spread into `box` as well as joined into the view box. x runs from -76 to
 * 92, so the face at x = 0 sits left of the middle, away from the part that gets covered.
 */
const FRAME = [-76, -88, 168, 168] as const;

const HEAD = 'M0-46C26-46 40-28 40-2C40 28 22 46 0 46C-22 46-40 28-40-2C-40-28-26-46 0-46Z';
const SHOULDERS = 'M-66 100C-64 66-38 54 0 54C38 54 64 66 66 100Z';
/**
 * Used twice: filled as the dark mouth, and as the outline that trims the teeth. The white box
 * ends at y = 26 and the mouth at 34, so the lower part stays dark.
 */
const GRIN = 'M-14 19Q0 23 14 19Q12 34 0 34Q-12 34-14 19Z';

const grin = soft(GRIN, 1, MOUTH) + inside(path(GRIN), box(-16, 16, 32, 10, 0, WHITE));
const smile = line('M-12 22Q0 33 12 22', 4, MOUTH);

type Student = {
  ground: string;
  tilt: number;
  skin: Paint;
  top: Paint;
  /**
   * A plain colour, whereas `mouth`, `behind` and `inFront` are finished drawings.
   */
  brows: string;
  mouth: string;
  /**
   * Painted before the shoulders and the head, for hair that shows round them.
   */
  behind?: string;
  /**
   * Painted last, over the face, so it must leave the eyes and mouth free.
   */
  inFront: string;
};

function portrait({ skin, top, brows, mouth, behind = '', inFront }: Student) {
  // The order is the layering: neck over top, then the ears, whose inner halves the head covers.
  // The eye highlights are placed singly, each 1.4 left of its eye's centre at -16 or 16; mirrored
  // ones would face each other.
  return [
    behind,
    path(SHOULDERS, top.face),
    oval(0, 56, 23, 15, top.shade),
    box(-15, 30, 30, 35, 14, skin.shade),
    pair(disc(40, 4, 8, skin.shade)),
    path(HEAD, skin.face),
    faded(0.35, pair(oval(25, 16, 8, 5, ROSE.face))),
    pair(oval(16, 0, 5, 6.4, INK), line('M10-13Q16-17 23-13', 3.4, brows)),
    disc(-17.4, -2.2, 1.8, WHITE) + disc(14.6, -2.2, 1.8, WHITE),
    line('M-4 12Q0 15 4 12', 3, skin.shade),
    mouth,
    inFront,
  ];
}

const BLACK_HAIR = '#2A2233';
const DARK_HAIR = '#4A2A1C';
const RED_HAIR = '#D9602A';

/**
 * Places discs on a circle about [0, -8], where a turn of 0 is the top and positive turns go to
 * our right. A radius of 44 and a turn of 90 put a curl at [44, -8]. Steps that are small against
 * `size` merge into one mass of hair.
 */
const curls = (radius: number, size: number, turns: number[], colour: string) =>
  turns.map((turn) => place({ at: [0, -8], turn }, disc(0, -radius, size, colour))).join('');

/**
 * The order counts, since a student's place in the list gives the number in the file name.
 */
const STUDENTS: Student[] = [
  {
    ground: '#FFDF94',
    tilt: -5,
    skin: { face: '#B9764A', shade: '#955631' },
    top: PURPLE,
    brows: DARK_HAIR,
    mouth: grin,
    behind: curls(44, 22, [-120, -90, -60, -30, 0, 30, 60, 90, 120], DARK_HAIR),
    inFront: curls(35, 12, [-66, -40, -14, 14, 40, 66], DARK_HAIR) + pair(disc(42, 17, 5.5, GOLD.face)),
  },
  {
    ground: '#B5E0FB',
    tilt: 4,
    skin: { face: '#FFD9BD', shade: '#EDB08C' },
    top: MINT,
    brows: RED_HAIR,
    mouth: grin,
    inFront: soft(
      'M-40-4C-50-30-42-50-24-54C-14-68 14-66 30-64Q28-58 27-55C46-46 47-24 40-4Q36-18 29-28C12-22-12-24-27-32Q-36-20-40-4Z',
      2,
      RED_HAIR,
    ),
  },
  {
    ground: '#FFB9C8',
    tilt: -3,
    skin: { face: '#F8CFA4', shade: '#E0A877' },
    top: SKY,
    brows: BLACK_HAIR,
    mouth: smile,
    behind: path('M0-60C36-60 54-34 54 0V32Q54 48 36 48H-36Q-54 48-54 32V0C-54-34-36-60 0-60Z', BLACK_HAIR),
    inFront:
      path('M-50 18C-56-70 56-70 50 18H40Q40-8 33-23H-14L-18-32L-22-23H-33Q-40-8-40 18Z', BLACK_HAIR) +
      pair(line('M31 0A14 14 0 1 0 31 0.1', 3.2, CRIMSON.face)),
  },
  {
    ground: '#BFEFE0',
    tilt: 4,
    skin: { face: '#8F5836', shade: '#6E3F24' },
    top: ORANGE,
    brows: INK,
    mouth: grin,
    inFront:
      soft('M-40-6C-46-42-30-58 0-58C30-58 46-42 40-6L34-16L31-29Q0-35-31-29L-34-16Z', 2, BLACK_HAIR) +
      curls(46, 9, [-48, -32, -16, 0, 16, 32, 48], BLACK_HAIR),
  },
  {
    ground: '#D8C6FF',
    tilt: -4,
    skin: { face: '#E3AC7E', shade: '#C4885A' },
    top: GOLD,
    brows: DARK_HAIR,
    mouth: grin,
    // A headscarf: the second outline runs the other way round, and leaves the opening for the face.
    inFront:
      path('M-48 40Q0 84 48 40L56 62Q0 104-56 62Z', MINT.shade) +
      path(
        'M0-60C36-60 53-32 53 2C53 42 28 64 0 64C-28 64-53 42-53 2C-53-32-36-60 0-60Z' +
          'M0-36C-22-30-37-18-37 2C-37 28-20 44 0 44C20 44 37 28 37 2C37-18 22-30 0-36Z',
        MINT.face,
      ),
  },
  {
    ground: '#FFD2B3',
    tilt: 5,
    skin: { face: '#D99A68', shade: '#B87848' },
    top: CRIMSON,
    brows: DARK_HAIR,
    mouth: smile,
    behind: curls(42, 13, [-112, -88, 88, 112], DARK_HAIR),
    inFront: path('M-43-28C-42-82 42-82 43-28Z', SKY.shade) + raised(SKY, line('M-37-29Q0-41 37-29', 17), 2.4),
  },
];

/**
 * The index starts at 0 and the names at 1, so the first student becomes student1.webp. The
 * drawing is made inside the function handed to `square`, not while this list is built.
 */
export const STUDENT_FILES: ArtFile[] = STUDENTS.map((student, index) =>
  square(`onboarding/students/student${index + 1}.webp`, PIXELS, () => {
    // The ground is not turned with the student, so it fills the square at any tilt.
    const drawing = box(...FRAME, 0, student.ground) + place({ turn: student.tilt }, ...portrait(student));
    return sharp(picture(FRAME.join(' '), PIXELS, PIXELS, drawing))
      .webp({ quality: 86, effort: 6, smartSubsample: true })
      .toBuffer();
  }),
);
