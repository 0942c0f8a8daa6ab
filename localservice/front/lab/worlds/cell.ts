/*
 * Assembles the cell as markup when the module loads, from a base that fills the outline to the
 * organelles that lie on it. The same outline is filled for the cytoplasm, stroked and beaded for
 * the membrane, and shrunk for the faint cells of the backdrop, so a change to it shows in all of
 * these. Organelles that occur more than once have a small function that takes their position. The
 * folds of the rough reticulum are arcs around the nucleus and have to move with it.
 */
import { ball, beads, halo, PAINTS, specks, WHITE } from '../shapes.ts';
import { box, disc, faded, line, oval, path, place, raised, type Point } from '../svg.ts';
import type { World } from '../world.ts';

const { red, orange, honey, mint, sky, grape, pink } = PAINTS;
/**
 * Shared by the loose ribosomes and the studs on the rough folds, so that both read as the same
 * thing. It is also the shade of the nucleolus.
 */
const RIBOSOME = '#46349C';

/**
 * Four curves that end where they began, so the stroke has no loose ends. Sideways it reaches
 * about 178 from the origin, and half of the membrane's width of 16 adds 8, which keeps it within
 * the 200 that a world allows its parts.
 */
const OUTLINE = 'M-6-176C78-186 168-130 176-36C184 52 146 150 48 170C-44 188-150 150-174 48C-196-50-122-164-6-176Z';
/**
 * Arcs of radius 66 and 84 around (-28, -22), the centre of the nucleus. With a stroke of 11 the
 * inner ones begin at 66 - 5.5 = 60.5, which leaves a gap around the nucleus of radius 52. The
 * second string holds two arcs, with an opening between them at the top.
 */
const ROUGH_FOLDS = [
  'M-94-20A66 66 0 0 1 22-64',
  'M-111-8A84 84 0 0 1-58-101M-38-106A84 84 0 0 1 42-68',
  'M-89 2A66 66 0 0 0-16 43',
];
/**
 * One path with several starts, each on or close to a tube drawn before it, where the round ends
 * hide the joint. As it is raised in one piece, all the shade lies below all the faces, and no
 * branch casts its shade on another. `T` mirrors the last control point, so moving (-118, 26) also
 * bends the stretch that follows.
 */
const SMOOTH_TUBES =
  'M-98 26Q-118 26-126 44T-118 78M-126 44Q-140 36-146 18M-121 36Q-100 48-98 66T-78 86M-98 66Q-84 58-70 62';
/**
 * Centres of the larger disc; the smaller one sits 2 to the right and 4 up, so (62, -30) also gets
 * a disc at (64, -34). The part's pin at (68, -25) is the mean of the first four, and should move
 * with them.
 */
const FREE_RIBOSOMES: Point[] = [
  [62, -30],
  [74, -20],
  [60, -12],
  [76, -38],
  [-72, -128],
  [-60, -136],
  [-140, -36],
  [-146, -22],
  [-34, 78],
  [-22, 70],
  [130, 92],
  [46, 142],
  [58, 136],
];

/**
 * Drawn around the origin, so that `turn` spins it on the spot. The inner box is inset by 5 all
 * round, and its corner radius drops from 17 to 12 to match, which keeps the wall even. `scale`
 * also changes strokes and depth: at 1.1 the shade lies 3.74 lower instead of 3.4.
 */
const mitochondrion = (at: Point, turn: number, scale: number) =>
  place(
    { at, turn, scale },
    raised(orange, box(-34, -17, 68, 34, 17)),
    box(-29, -12, 58, 24, 12, orange.shade),
    line('M-23 2q3-14 7-2t7 0 7 0 7 0 7 0 7 0 5-2', 3.4, '#FFD9B0'),
  );

/**
 * The specks keep their size and offsets whatever the radius. The farthest reaches about 6.4 + 1.6
 * = 8 from the centre, so it fits the smaller one of radius 11, but would stick out of one below
 * 8.
 */
const lysosome = (x: number, y: number, radius: number) =>
  ball(x, y, radius, red) +
  faded(0.7, disc(x - 4, y + 3, 2, WHITE), disc(x + 5, y + 4, 1.6, WHITE), disc(x + 3, y - 4, 1.8, WHITE));

/**
 * The two in use are turned by -60 and 30, which differ by 90, so they lie at right angles as the
 * part's text says.
 */
const centriole = (at: Point, turn: number) =>
  place({ at, turn }, raised(honey, box(-14, -7, 28, 14, 4), 2.5), line('M-11-2.5h22M-11 2.5h22', 1.6, honey.shade));

/**
 * The opacity is put on the whole group, so the overlaps of fill, rim and nucleus don't show
 * through as they would if each were faded. The first one reaches about 185 × 0.62 = 115 from x =
 * -318, and so ends near -203, beside the cell.
 */
const neighbour = (at: Point, turn: number, scale: number) =>
  faded(
    0.2,
    place({ at, turn, scale }, path(OUTLINE, mint.shade), line(OUTLINE, 14, mint.face), disc(-24, -20, 54, mint.face)),
  );

/**
 * The cytoplasm must come first, or it would cover the rest, and the nucleolus after the nucleus
 * that it lies on. The membrane's stroke is centred on the outline, and so hides the edge of the
 * filling. Where a part is drawn in two places, as the mitochondrion and the lysosome are, its
 * single pin belongs to the first.
 */
export const cell: World = {
  title: 'Cell Explorer',
  topic: 'Parts of an animal cell',
  caveat: 'The colours are made up, and the smallest parts are drawn far too large.',
  ground: '#0E4A40',
  thumbnail: '-380 -192 760 380',
  backdrop: [
    halo([0, 0], [210, 260], mint.face, 0.07),
    specks(60, 4, 0.1),
    neighbour([-318, 96], 40, 0.62),
    neighbour([-290, -140], 130, 0.46),
    neighbour([322, -84], 200, 0.66),
    neighbour([286, 156], 290, 0.48),
  ].join(''),
  parts: [
    {
      name: 'Cytoplasm',
      meaning: 'The jelly-like filling in which the organelles lie and many reactions take place.',
      more: 'It is mostly water, crowded with salts, sugars and proteins.',
      pin: [-2, -146],
      isBase: true,
      drawing: path(OUTLINE, '#DDF6E6') + faded(0.5, oval(-20, -24, 124, 116, WHITE)),
    },
    {
      name: 'Cell membrane',
      meaning: 'The thin outer layer that controls what gets in and out.',
      more: 'It is a double sheet of fatty molecules, less than 10 nanometres thick.',
      pin: [129, -127],
      drawing: raised(mint, line(OUTLINE, 16), 4) + beads(OUTLINE, 4.5, 10, mint.shade),
    },
    {
      name: 'Cytoskeleton',
      meaning: 'The network of protein fibres that gives shape and moves cargo about.',
      more: 'Motor proteins walk along its tracks, step by step, hauling their loads.',
      pin: [138, 20],
      drawing:
        line('M112-28Q140 10 146 66M158-30Q140 20 116 50M118 6Q140 22 160 20', 3, '#62B9A6') +
        line('M-96 124Q-50 112-14 150M-70 142Q-56 116-52 96M-138-64Q-120-100-88-120M-128-96L-104-88', 3, '#62B9A6'),
    },
    {
      name: 'Nucleus',
      meaning: 'The compartment that holds the DNA and directs the work of the cell.',
      more: 'Stretched out, the DNA in just one of yours would be about two metres long.',
      pin: [-52, -4],
      drawing:
        ball(-28, -22, 52, grape) +
        beads('M-74-22a46 46 0 1 0 92 0a46 46 0 1 0-92 0', 4, 18, grape.shade) +
        line(
          'M-62-34c14 2-6 14 6 18s12-8 14 2-12 12-2 18 14-8 18 0 12 6 16-2M-34-58c8-4 8 8 16 4s10 0 12 4',
          2.4,
          grape.shade,
        ),
    },
    {
      name: 'Nucleolus',
      meaning: 'The dense spot inside the nucleus where the parts of ribosomes are made.',
      more: 'It has no membrane, and vanishes while the cell divides.',
      pin: [-8, -24],
      drawing: ball(-14, -28, 17, { face: '#5F42D4', shade: RIBOSOME }),
    },
    {
      name: 'Rough endoplasmic reticulum',
      meaning: 'The folded sheets, studded with ribosomes, that make and fold proteins for export.',
      more: 'Its membrane is one piece with the outer membrane of the nucleus.',
      pin: [-88, -80],
      drawing: ROUGH_FOLDS.map((fold) => raised(sky, line(fold, 11), 3) + beads(fold, 3.6, 9, RIBOSOME)).join(''),
    },
    {
      name: 'Smooth endoplasmic reticulum',
      meaning: 'The branching tubes without ribosomes that make lipids and break down toxins.',
      more: 'In muscle it stores the calcium that sets off each contraction.',
      pin: [-124, 46],
      drawing: raised({ face: '#3CCFD6', shade: '#169AA6' }, line(SMOOTH_TUBES, 10), 3),
    },
    {
      name: 'Ribosome',
      meaning: 'The tiny machine that reads messenger RNA and joins amino acids into a protein.',
      more: 'A single human cell can hold millions of them.',
      pin: [68, -25],
      drawing: FREE_RIBOSOMES.map(([x, y]) => disc(x, y, 4, RIBOSOME) + disc(x + 2, y - 4, 2.6, RIBOSOME)).join(''),
    },
    {
      name: 'Golgi apparatus',
      meaning: 'The stack of flat sacs that finishes, sorts and ships proteins.',
      more: 'It is named after Camillo Golgi, who described it in 1898.',
      pin: [72, 72],
      drawing: place(
        { at: [66, 66], turn: -38 },
        raised(pink, line('M-22-22Q0-12 22-22M-34-10Q0 6 34-10M-42 4Q0 24 42 4M-30 25Q0 37 30 25', 10), 3),
        raised(pink, disc(-48, 22, 5.5) + disc(47, 23, 6) + disc(14, 47, 5) + disc(-14, 48, 4), 2),
      ),
    },
    {
      name: 'Mitochondrion',
      meaning: 'The organelle that uses oxygen to release energy from food and store it as ATP.',
      more: 'It has DNA of its own, which you inherit from your mother.',
      pin: [112, -66],
      drawing: mitochondrion([100, -80], 48, 1.1) + mitochondrion([2, 112], 14, 1),
    },
    {
      name: 'Lysosome',
      meaning: 'The sac of enzymes that digests waste and worn-out parts.',
      more: 'Its inside is acidic, with a pH of about 4.5 to 5.',
      pin: [54, -122],
      drawing: lysosome(46, -128, 16) + lysosome(-100, 100, 11),
    },
    {
      name: 'Centrosome',
      meaning: 'The spot around two centrioles that organises the spindle when a cell divides.',
      more: 'The centrioles are shaped like barrels, and lie at right angles to each other.',
      pin: [40, 20],
      drawing: centriole([36, 22], -60) + centriole([58, 14], 30),
    },
  ],
};
