// The podcast's six speakers, Zub's friends from the wood. Each is drawn about the centre of its face, at Zub's scale.
import sharp from 'sharp';
import {
  box,
  disc,
  faded,
  gloss,
  inside,
  line,
  mirrored,
  oval,
  pair,
  path,
  picture,
  place,
  raised,
  soft,
  type Paint,
  type Point,
} from '../../localservice/front/lab/svg.ts';
import {
  BLUSH,
  BROWN,
  CRIMSON,
  GOLD,
  INK,
  MINT,
  MOUTH,
  MUZZLE,
  ORANGE,
  PAPER,
  PURPLE,
  ROSE,
  SKY,
  TAN,
  WHITE,
} from './colours.ts';
import { square, type ArtFile } from './files.ts';
import { MOUTHS } from './head.ts';

// Three pixels a point at 96 points. The app crops a portrait to a circle, so the corners hold only the ground.
const PIXELS = 288;
/**
 * 200 units fill 288 pixels, and y ends at 94. The backdrop below repeats these numbers, so change
 * both.
 */
const FRAME = '-100 -106 200 200';

/**
 * `side` is -1 for the eye on our left and 1 for the other. The pupil shifts by 1.3 against it, so
 * both eyes look slightly towards the nose.
 */
function eye(side: -1 | 1, iris: string) {
  const ball = oval(0, 0, 13.2, 15, WHITE);
  // The dark oval is smaller than the iris and sits 1.4 higher, so the colour shows as a rim that
  // is about 3.4 deep below and 0.6 above.
  const pupil = oval(0, 0, 10.4, 12, iris) + oval(0, -1.4, 9.5, 10, INK);
  // The large glint is on our left in both eyes, as from one light. This is why the eyes are built
  // one by one and not mirrored.
  const glints = disc(-3.4, -4.8, 3.9, WHITE) + disc(4, 3.8, 1.8, WHITE);
  return ball + inside(ball, place({ at: [-side * 1.3, 0.4] }, pupil, glints));
}

/**
 * The point is the centre of the eye on our right; the other one takes -x. Each eye is scaled
 * about its own centre, so a larger scale does not move them apart.
 */
const eyes = ([x, y]: Point, iris: string, scale = 1) =>
  place({ at: [-x, y], scale }, eye(-1, iris)) + place({ at: [x, y], scale }, eye(1, iris));
/**
 * The point and turn are those of the brow on our right, whose outer end sits lower at a positive
 * turn.
 */
const brows = (at: Point, colour: string, turn = 8) =>
  pair(place({ at, turn }, line('M-6.5 1Q0-2.6 6.5 1', 3.6, colour)));
const cheeks = ([x, y]: Point) => faded(0.9, pair(oval(x, y, 9, 5.5, BLUSH)));
/**
 * Takes the same point as `eyes`, and must be painted after them. The curve follows the upper edge
 * of an eye at scale 1 and is not scaled along with it.
 */
const lashes = (at: Point) =>
  pair(place({ at }, line('M-9-11.5Q1-18.5 10-9.5Q13-8 17-11', 2.6, INK), line('M7-12.5L11-17', 2.2, INK)));
const nose = (y: number, scale: number, colour = INK) =>
  place(
    { at: [0, y], scale },
    path('M0-7C7-7 11.5-5.5 11.5-2C11.5 2.5 5 7 0 7C-5 7-11.5 2.5-11.5-2C-11.5-5.5-7-7 0-7Z', colour),
    faded(0.55, oval(-3, -3.5, 4, 1.6, WHITE)),
  );

/** A head with its markings, which end at its outline. */
const skull = (paint: Paint, outline: string, ...markings: string[]) =>
  raised(paint, path(outline)) + inside(path(outline), ...markings) + gloss(path(outline), [-26, -58], 66, 30, 0.13);

/**
 * Reaches down to y = 100, past the frame's end at 94, because the whole figure is tilted. At 4
 * degrees the higher lower corner comes up to about 95, so no ground shows beneath it.
 */
const BUST = 'M-66 100C-64 62-40 42 0 42C40 42 64 62 66 100Z';
/**
 * The faded oval is the shade that the head casts on the neck. Details are painted after it, so
 * they are not darkened by it.
 */
const bust = ({ face, shade }: Paint, ...details: string[]) =>
  path(BUST, face) + inside(path(BUST), faded(0.45, oval(0, 44, 50, 19, shade)), ...details);

function fox() {
  // Serves as both the ear's fill and the outline that cuts off its dark tip.
  const ear = 'M16-44Q30-72 55-82Q70-56 59-20Z';
  const outline =
    'M0-50C30-50 52-38 59-14C62-3 68 4 76 9Q72 14 67 15Q69 21 71 25Q64 28 57 28C44 43 22 52 0 52' +
    'C-22 52-44 43-57 28Q-64 28-71 25Q-69 21-67 15Q-72 14-76 9C-68 4-62-3-59-14C-52-38-30-50 0-50Z';
  const kerchief = soft('M-36 46Q0 62 36 46Q28 72 0 84Q-28 72-36 46Z', 3);
  // Kerchief and ears come before the head, which covers their inner edges. Each half of the pale
  // muzzle starts at x = -1, so the two overlap in the middle and leave no seam.
  return [
    bust(ORANGE, oval(0, 96, 30, 34, MUZZLE.face)),
    raised(MINT, kerchief),
    pair(disc(17, 64, 2.4, PAPER.face)) + disc(0, 74, 2.4, PAPER.face) + disc(0, 62, 2.4, PAPER.face),
    pair(
      path(ear, ORANGE.face),
      inside(path(ear), disc(60, -86, 24, BROWN.shade)),
      soft('M32-42Q39-57 50-63Q56-48 52-30Z', 2, MUZZLE.face),
    ),
    skull(
      ORANGE,
      outline,
      pair(path('M-1 20C10 20 12 12 30 12C46 12 58 4 80 0V60H-1Z', MUZZLE.face)),
      cheeks([44, 24]),
    ),
    eyes([27, -3], '#2E9C6A'),
    lashes([27, -3]),
    brows([28, -28], MUZZLE.face),
    place({ at: [0, 1] }, MOUTHS.open),
    nose(20, 0.82),
  ];
}

function raven() {
  const feathers = { face: '#474D7E', shade: '#292C52' };
  const outline =
    'M0-54C36-54 60-30 60 2Q62 14 68 22Q62 25 57 24Q58 31 60 36Q52 38 46 36Q28 52 0 52Q-28 52-46 36Q-52 38-60 36Q-58 31-57 24Q-62 25-68 22Q-62 14-60 2C-60-30-36-54 0-54Z';
  // Its base at y = -46 lies below the top of the head, so painting it before the head hides where
  // it is cut off.
  const crest = 'M-20-46Q-26-60-20-70Q-10-66-6-59Q-6-76 8-83Q13-72 11-62Q20-71 32-68Q29-54 18-46Z';
  // An arc that ends exactly where it starts draws nothing, so this one stops 0.1 short of a full
  // circle. Its centre is 48 - 21 = 27, the x of the eyes; move the two together.
  const rim = line('M48-5A21 21 0 1 0 48-4.9', 3.6, GOLD.face) + line('M48-8L59-11', 3.4, GOLD.face);
  // The scarf's loose end goes under its loop. The beak is built up from the lower half, over that
  // the dark mouth, and last the upper half, which covers the top edges of both.
  return [
    bust(feathers),
    raised(CRIMSON, place({ at: [24, 58], turn: -10 }, box(-11, 0, 22, 44, 5))),
    raised(CRIMSON, line('M-35 50Q0 68 35 50', 19)),
    soft(crest, 1, feathers.face),
    skull(feathers, outline, pair(disc(27, -5, 21, '#666EA8')), cheeks([44, 23])),
    eyes([27, -5], '#7A5BD6'),
    brows([28, -34], '#AEB6E4'),
    pair(rim) + line('M-7-9Q0-14 7-9', 3.4, GOLD.face),
    soft('M-12 25Q-8 41 0 45Q8 41 12 25Z', 2, GOLD.shade),
    path('M-10 25Q-6 37 0 40Q6 37 10 25Z', MOUTH),
    soft('M0 9Q11 9 16 21Q8 27 0 34Q-8 27-16 21Q-11 9 0 9Z', 1.6, GOLD.face),
    faded(0.55, oval(-4, 15, 4.5, 2, WHITE)),
  ];
}

function bear() {
  const fur = { face: '#BC7440', shade: '#80431C' };
  const outline = 'M0-52C36-52 58-32 63-2C70 32 42 53 0 53C-42 53-70 32-63-2C-58-32-36-52 0-52Z';
  const cap = path('M-38-44C-36-66-20-75 0-75C20-75 36-66 38-44Z');
  // Bobble, cap and brim share one `place`, so the hat tilts as a whole. The bobble comes first to
  // sink behind the cap, and the brim last to hide the cap's straight lower edge.
  return [
    bust(GOLD, line('M-90 76H90M-90 92H90', 7, ORANGE.face)),
    pair(raised(fur, disc(52, -39, 19)), disc(52, -38, 10.5, TAN.face)),
    skull(fur, outline, oval(0, 29, 28, 22, MUZZLE.face), cheeks([45, 22])),
    place(
      { at: [3, 1], turn: 5 },
      raised(PAPER, disc(0, -79, 9), 2),
      raised(CRIMSON, cap),
      faded(0.3, line('M0-70V-52M-16-67Q-19-60-19-52M16-67Q19-60 19-52', 2.4, CRIMSON.shade)),
      raised(ROSE, line('M-35-45Q0-55 35-45', 13), 2.4),
    ),
    eyes([28, -4], '#8A4C2A', 0.92),
    brows([29, -26], fur.shade),
    MOUTHS.laugh,
    nose(18, 1.05),
  ];
}

function rabbit() {
  const fur = { face: '#FFF8F0', shade: '#DDBFA8' };
  const outline =
    'M0-46C30-46 48-28 53-4C66 8 66 28 52 40C40 50 20 53 0 53C-20 53-40 50-52 40C-66 28-66 8-53-4C-48-28-30-46 0-46Z';
  // The origin is near the ear's root: the oval reaches 6 below it, and the head, painted later,
  // covers that end.
  const ear = raised(fur, oval(0, -30, 15, 36), 2) + oval(0, -28, 7.5, 26, BLUSH);
  // A short upright piece with the fallen tip painted over its top, which makes the fold.
  const foldedEar =
    raised(fur, line('M0 0V-36', 27), 2) +
    line('M0-4V-32', 13, BLUSH) +
    raised(fur, place({ at: [15, -33], turn: -58 }, oval(0, 0, 13.5, 26)), 3);
  // Five discs 72 degrees apart on a circle of radius 8. Neighbours are about 9.4 apart and 12.8
  // wide, so they merge into one blossom; the small gap in the middle is covered by the orange
  // disc.
  const petals = [0, 72, 144, 216, 288].map((turn) => place({ turn }, disc(0, -8, 6.4))).join('');
  // The shaded ovals behind the eyes stand out about 1.2 all round, or the white eyeballs would be
  // lost in the pale fur. After the teeth, a patch of fur colour covers their top, so that they
  // seem to hang from the smile painted next.
  return [
    bust(PURPLE),
    pair(raised(PAPER, place({ at: [18, 59], turn: -16 }, oval(0, 0, 19, 12)), 2.4)),
    disc(0, 80, 3.2, GOLD.face),
    place({ at: [-19, -29], turn: -9 }, ear),
    place({ at: [19, -31], turn: 8 }, foldedEar),
    skull(fur, outline, pair(oval(26, 1.4, 14.4, 16.2, fur.shade)), cheeks([44, 26])),
    place({ at: [-39, -35] }, raised(GOLD, petals, 2), disc(0, 0, 4.8, ORANGE.face)),
    eyes([26, 1], '#3F86D8'),
    lashes([26, 1]),
    brows([27, -24], fur.shade),
    place(
      { at: [0, 2] },
      box(-6.4, 30, 12.8, 12.5, 3.6, INK),
      box(-4.6, 31, 9.2, 9.7, 2.2, WHITE),
      line('M0 32V40', 1.2, fur.shade),
    ),
    path('M-13 31.5Q-7 39 0 32Q7 39 13 31.5V28H-13Z', fur.face),
    place({ at: [0, 2] }, MOUTHS.smile),
    nose(22, 0.66, ROSE.face),
  ];
}

function owl() {
  const feathers = { face: '#9A6244', shade: '#613821' };
  const outline =
    'M0-48Q24-48 38-54Q52-60 63-70Q68-48 58-32C72-6 68 52 0 52C-68 52-72-6-58-32Q-68-48-63-70Q-52-60-38-54Q-24-48 0-48Z';
  const scallop = (at: Point) => place({ at }, line('M-5 0Q0 7 5 0', 2.6, TAN.shade));
  // The right half of the bow; the knot is painted over the place where the halves meet.
  const bow = pair(soft('M3 0L22-10Q26 0 22 10Z', 2.6));
  // The discs round the eyes are wider than their distance from the middle, 33 against 26, so they
  // join into one mask. The paler discs of 28.5 on top leave a tan border of 4.5.
  return [
    bust(feathers, oval(0, 92, 38, 42, TAN.face), scallop([0, 82]), pair(scallop([18, 78]))),
    skull(
      feathers,
      outline,
      pair(disc(26, 1, 33, TAN.face), oval(0, 24, 38, 22, TAN.face)),
      pair(disc(26, 1, 28.5, MUZZLE.face), oval(0, 22, 34, 19.5, MUZZLE.face)),
      cheeks([39, 21]),
      pair(line('M9-38L10-34', 3, TAN.face)) + line('M0-37V-31', 3, TAN.face),
    ),
    place({ at: [0, 60] }, raised(SKY, bow, 2.6), box(-5.5, -6, 11, 13, 4, SKY.shade)),
    eyes([26, -2], '#E8930C', 1.2),
    pair(line('M40-43Q49-46 55-54', 3.4, TAN.face)),
    soft('M-9 21Q0 46 9 21Z', 1.6, ORANGE.shade),
    path('M-6.5 22Q0 39 6.5 22Z', MOUTH),
    soft('M0 10Q8 10 11 19Q5 22 0 26Q-5 22-11 19Q-8 10 0 10Z', 1.4, ORANGE.face),
    faded(0.55, oval(-2.4, 14, 2.8, 1.5, WHITE)),
  ];
}

function frog() {
  const skin = { face: '#62C94F', shade: '#2F8A38' };
  // The two bumps on top hold the eyes: each spans x from 10 to 58, so its middle is 34, the x
  // given to `eyes`. Move both or neither.
  const outline =
    'M0-34Q6-34 10-35C12-66 58-66 58-34Q58-26 55-20C66-10 70 2 70 14C70 40 40 52 0 52' +
    'C-40 52-70 40-70 14C-70 2-66-10-55-20Q-58-26-58-34C-58-66-12-66-10-35Q-6-34 0-34Z';
  const grin = 'M-33 10Q0 20 33 10Q28 38 0 38Q-28 38-33 10Z';
  const cup = raised(PURPLE, box(61, -14, 18, 40, 9), 2.6) + box(57, -17, 11, 46, 5.5, PURPLE.shade);
  // The headphones' band is painted before the head and passes behind it; the cups come after, and
  // sit on its sides.
  return [
    bust(ORANGE, pair(line('M13 58V80', 3, PAPER.face), disc(13, 82, 3, PAPER.face))),
    line('M-70-6C-80-100 80-100 70-6', 7, PURPLE.shade),
    line('M-30-71Q0-82 30-71', 11, PURPLE.face),
    skull(
      skin,
      outline,
      oval(0, 52, 62, 28, '#DDF3A8'),
      cheeks([46, 8]),
      faded(0.4, disc(-3, -24, 3, skin.shade), disc(5, -19, 2, skin.shade)),
    ),
    cup + mirrored(cup),
    eyes([34, -33], '#8A4C2A', 1.1),
    pair(oval(6, -2, 1.8, 2.4, skin.shade)),
    soft(grin, 1.4, MOUTH) + inside(path(grin), oval(0, 38, 17, 11, ROSE.face)),
  ];
}

/**
 * Each key becomes a file name, as in speakers/zorra.jpg, so renaming one renames its picture.
 * `tilt` is in degrees.
 */
const PORTRAITS = {
  zorra: { draw: fox, ground: '#BFEFE0', tilt: -4 },
  korvin: { draw: raven, ground: '#FFDF94', tilt: 3 },
  jubo: { draw: bear, ground: '#B5E0FB', tilt: -2 },
  pelska: { draw: rabbit, ground: '#FFA9BC', tilt: 3 },
  tovik: { draw: owl, ground: '#D8C6FF', tilt: -4 },
  quinby: { draw: frog, ground: '#FFD2B3', tilt: 4 },
};

export const SPEAKER_FILES: ArtFile[] = Object.entries(PORTRAITS).map(([name, { draw, ground, tilt }]) =>
  square(`speakers/${name}.jpg`, PIXELS, () => {
    // The backdrop stays outside the turned group, so the corners remain filled when the figure
    // tilts.
    const backdrop = box(-100, -106, 200, 200, 0, ground) + faded(0.22, oval(-34, -90, 144, 72, WHITE));
    // 4:4:4 keeps colour at full resolution, so edges between strong colours do not smear.
    return sharp(picture(FRAME, PIXELS, PIXELS, backdrop, place({ turn: tilt }, ...draw())))
      .jpeg({ quality: 82, chromaSubsampling: '4:4:4', mozjpeg: true })
      .toBuffer();
  }),
);
