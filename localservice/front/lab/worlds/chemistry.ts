/*
 * Draws a short periodic table above, a lithium atom at the lower left and two kinds of bond at
 * the lower right. The table is laid out from rows of symbols: a symbol's place in them gives its
 * tile's position, its pin and its atomic number. Each part paints the tiles of its own group, and
 * the backdrop paints those that no part claims, so a symbol moved between groups has to be moved
 * between these lists. The atom is measured from a single centre, around which its shells,
 * particles and pins are set.
 */
import { around, ball, halo, label, PAINTS, ring, specks, WHITE } from '../shapes.ts';
import { box, disc, faded, inside, line, path, place, raised, type Paint, type Point } from '../svg.ts';
import type { World } from '../world.ts';

const { red, orange, honey, mint, sky, grape, pink, bone } = PAINTS;
const INK = '#241652';
/**
 * For the tiles in the backdrop that belong to no part; their lettering is white instead of the
 * dark ink.
 */
const PLAIN: Paint = { face: '#55429F', shade: '#41307F' };

/**
 * The dots hold empty columns open: they put He at index 7, above Ne and Ar, where without them it
 * would land on index 1, above Be. Rows are split at single spaces, so a doubled space would add
 * an empty entry and shift the rest.
 */
const PERIODS = ['H . . . . . . He', 'Li Be B C N O F Ne', 'Na Mg Al Si P S Cl Ar'].map((row) => row.split(' '));
/**
 * Without the dots, the index plus one is the atomic number: Na follows the two and eight of the
 * first rows, at index 10, and is 11. This holds only while the rows are complete and in order.
 */
const ELEMENTS = PERIODS.flat().filter((symbol) => symbol !== '.');
/**
 * The outer shell's radius of 94 puts its left edge at -88 - 94 = -182, in line with the table's.
 * The bonds have coordinates of their own and don't follow it.
 */
const ATOM: Point = [-88, 76];

/**
 * The upper left corner of a tile. The symbol must be in the table: for another one the row is -1,
 * and reading that row throws while the module loads, as the `!` only quiets the compiler.
 */
function cornerOf(symbol: string): Point {
  const row = PERIODS.findIndex((period) => period.includes(symbol));
  // Si, in row 2 and column 3, gets (-182 + 138, -182 + 96) = (-44, -86). Tiles are 42 wide on a
  // step of 46, so the last column ends at 140 + 42 = 182 and the table is centred on 0.
  return [-182 + PERIODS[row]!.indexOf(symbol) * 46, -182 + row * 48];
}

/**
 * 5 in from the right edge of the tile and 5 below its top, so H gets (-145, -177). A part with
 * several tiles is pinned on one of them.
 */
function pinOn(symbol: string): Point {
  const [x, y] = cornerOf(symbol);
  return [x + 37, y + 5];
}

/**
 * Takes symbols with single spaces between them. Each tile is drawn from (0, 0) and then moved to
 * its corner, so the labels can use fixed offsets: x = 21 is the middle of the 42.
 */
function tiles(paint: Paint, symbols: string, ink = INK) {
  const tile = (symbol: string) =>
    place(
      { at: cornerOf(symbol) },
      raised(paint, box(0, 0, 42, 41, 9)),
      label(11, 9, 9, ink, String(ELEMENTS.indexOf(symbol) + 1)),
      label(21, 25, 17, ink, symbol),
    );
  return symbols.split(' ').map(tile).join('');
}

/**
 * The sign grows with the ball: a radius of 11 gives it 14.3, and 14 gives it 18.2.
 */
function particle([x, y]: Point, radius: number, paint: Paint, sign: string) {
  return ball(x, y, radius, paint) + label(x, y - 1, radius * 1.3, INK, sign);
}

/** Sodium and chloride ions take turns, and the chloride is the larger. */
const ion = (_: unknown, index: number) => {
  // Fills a grid of three columns, row by row: index 5 lands at (70 + 2 × 38, 92 + 38) = (146,
  // 130). The lines of the lattice are drawn through these same points.
  const at: Point = [70 + (index % 3) * 38, 92 + Math.floor(index / 3) * 38];
  // Odd and even give a chequerboard only because a row has an odd number of ions; with four to a
  // row, each column would repeat one kind. The radii add up to 27 of the 38 between centres,
  // which leaves the line visible.
  return index % 2 ? particle(at, 11, grape, '+') : particle(at, 16, mint, '−');
};

/**
 * The outline needs its mouth at y = -72, where the rim is added to it. The liquid is a plain box
 * from y = 6 to 96, deeper than either vessel, and is cut to shape by the outline. The coloured
 * bubbles rise through the neck and out above the mouth, and the glass is stroked last, over its
 * contents.
 */
function glassware(at: Point, turn: number, outline: string, { face }: Paint) {
  return place(
    { at, turn },
    faded(0.14, path(outline, WHITE)),
    inside(path(outline), box(-80, 6, 160, 90, 0, face)),
    faded(0.55, disc(-14, 36, 7, WHITE), disc(14, 24, 4, WHITE), disc(8, 48, 5, WHITE)),
    faded(0.8, disc(2, -24, 5, face), disc(-4, -96, 7, face), disc(10, -118, 4, face)),
    line(`${outline}M-22-72H22`, 5, '#D9D0FF'),
  );
}

/**
 * Shells come before electrons and neutrons before protons, so that the later ones lie on top.
 * Neutrons at 30, 150 and 270 degrees alternate with protons at 90, 210 and 330, and a fourth
 * neutron fills the centre. Each shell has a transparent ring 20 wide under its thin line, so that
 * a tap needn't hit the 3 units that show.
 */
export const chemistry: World = {
  title: 'Chemistry Explorer',
  topic: 'Elements, atoms and bonds',
  caveat: 'The table ends at element 18. Real electrons form clouds, and don’t run on rings.',
  ground: '#2C1C66',
  thumbnail: '-400 -202 800 400',
  backdrop: [
    halo(ATOM, [130, 210, 310], grape.face, 0.06),
    specks(60, 3, 0.12),
    glassware([-300, 60], -8, 'M-16-72V-30L-56 52Q-62 68-44 68H44Q62 68 56 52L16-30V-72Z', mint),
    glassware([300, 20], 10, 'M-16-72V-32A52 52 0 1 0 16-32V-72Z', pink),
    tiles(PLAIN, 'C N O Al P S', WHITE),
  ].join(''),
  parts: [
    {
      name: 'Hydrogen',
      meaning: 'The lightest element, with a single proton in each atom.',
      more: 'It makes up about three quarters of the ordinary matter in the universe, by mass.',
      pin: pinOn('H'),
      drawing: tiles(bone, 'H'),
    },
    {
      name: 'Alkali metals',
      meaning: 'The soft, very reactive metals of group 1, with one outer electron.',
      more: 'Sodium is soft enough to cut with a knife, and fizzes across water.',
      pin: pinOn('Na'),
      drawing: tiles(orange, 'Li Na'),
    },
    {
      name: 'Alkaline earth metals',
      meaning: 'The reactive metals of group 2, with two outer electrons.',
      more: 'Magnesium burns with a dazzling white flame, and sits at the heart of chlorophyll.',
      pin: pinOn('Be'),
      drawing: tiles(honey, 'Be Mg'),
    },
    {
      name: 'Metalloids',
      meaning: 'Elements such as boron and silicon, with properties between those of metals and non-metals.',
      more: 'Silicon conducts only a little, which is just what a computer chip needs.',
      pin: pinOn('B'),
      drawing: tiles(mint, 'B Si'),
    },
    {
      name: 'Halogens',
      meaning: 'The reactive non-metals of group 17, one electron short of a full outer shell.',
      more: 'Their name means “salt makers”. Fluorine is the most reactive of them.',
      pin: pinOn('F'),
      drawing: tiles(sky, 'F Cl'),
    },
    {
      name: 'Noble gases',
      meaning: 'The elements of group 18, which hardly react because their outer shell is full.',
      more: 'Helium was found in the light of the Sun before anyone found it on Earth.',
      pin: pinOn('He'),
      drawing: tiles(pink, 'He Ne Ar'),
    },
    {
      name: 'Electron shell',
      meaning: 'An energy level around the nucleus, with room for a fixed number of electrons.',
      more: 'The first holds two and the second eight. This atom is lithium: two inside, one outside.',
      pin: around(ATOM, 94, 235),
      drawing: [62, 94]
        .map((radius) => ring(...ATOM, radius, 20, 'transparent') + ring(...ATOM, radius, 3, grape.face))
        .join(''),
    },
    {
      name: 'Electron',
      meaning: 'The very light, negatively charged particle found around the nucleus.',
      more: 'It takes about 1,836 of them to match the mass of one proton.',
      pin: around(ATOM, 103, 50),
      drawing: [around(ATOM, 62, 150), around(ATOM, 62, 330), around(ATOM, 94, 56)]
        .map((at) => particle(at, 11, sky, '−'))
        .join(''),
    },
    {
      name: 'Neutron',
      meaning: 'The particle in the nucleus that has mass but no charge.',
      more: 'Atoms of one element with different numbers of them are called isotopes.',
      pin: around(ATOM, 28, 270),
      drawing: [ATOM, ...[30, 150, 270].map((angle) => around(ATOM, 22, angle))]
        .map((at) => ball(...at, 14, bone))
        .join(''),
    },
    {
      name: 'Proton',
      meaning: 'The positively charged particle in the nucleus.',
      more: 'Their number is the atomic number, which decides what element an atom is.',
      pin: around(ATOM, 33, 80),
      drawing: [90, 210, 330].map((angle) => particle(around(ATOM, 21, angle), 14, red, '+')).join(''),
    },
    {
      name: 'Covalent bond',
      meaning: 'A link in which two atoms share a pair of electrons.',
      more: 'A water molecule has two, at an angle of about 104.5°.',
      pin: [134, 20],
      drawing:
        line('M66 33L108 0L150 33', 9, '#D9D0FF') +
        particle([108, 0], 24, red, '') +
        label(108, 0, 19, INK, 'O') +
        [64, 152].map((x) => ball(x, 34, 15, bone) + label(x, 34, 14, INK, 'H')).join(''),
    },
    {
      name: 'Ionic bond',
      meaning: 'The attraction between oppositely charged ions, after one atom gives electrons to another.',
      more: 'In table salt, each sodium ion is surrounded by six chloride ions.',
      pin: [158, 118],
      drawing: line('M70 92h76v76H70ZM108 92v76M70 130h76', 4, '#8E7CD6') + Array.from({ length: 9 }, ion).join(''),
    },
  ],
};
