/*
 * Builds the anatomy world once, at load, by joining strings of SVG markup: first the figure
 * behind, then the organs over it. Solid organs are outlines that one helper thickens, raises and
 * glosses, while tubes such as the gut are open lines with a wide stroke. What comes in twos is
 * drawn on one side of x = 0 and mirrored by `pair`. Figure, organs and pins share one set of
 * coordinates, so an organ that moves needs its pin moved by hand.
 */
import { beads, halo, PAINTS, specks, WHITE } from '../shapes.ts';
import { disc, faded, gloss, line, oval, pair, path, place, raised, soft, type Paint } from '../svg.ts';
import type { World } from '../world.ts';

const { red, orange, honey, mint, sky, grape, pink, bone } = PAINTS;
/**
 * Has the same two fields as the shared paints, so `organ` takes it as it is. The shade also draws
 * the crease across the front.
 */
const LIVER: Paint = { face: '#C4604A', shade: '#8F3B2E' };
/**
 * Both halves, the ears and the head share this one opaque colour, so their overlaps don't show as
 * edges.
 */
const FIGURE = '#1F7C8E';

/**
 * One half from neck to legs, closed at x = -1 instead of 0. Its mirror image ends at x = 1, so
 * the two overlap by 2 units and no hairline shows down the middle. The legs run on to y = 300,
 * past the thumbnail's lower edge at -204 + 400 = 196, so the figure is cut off by the view and
 * doesn't end inside it.
 */
const HALF_FIGURE = `M-1-130H15V-118Q16-105 40-100L74-93Q101-86 107-52L121 40L137 150Q141 175 139 300H113Q111 175 107 152
  L89 50L78-14Q75 30 71 66Q70 100 79 140Q87 180 85 300H-1Z`;
/**
 * A centre line and not an outline: up the left, across, down the right and in to (2, 176). The
 * stroke and the beads both follow it, so they stay together when it changes.
 */
const COLON = 'M-45 148V112Q-45 97-30 100Q0 107 30 99Q46 96 46 112V146Q46 163 26 163Q4 163 2 176';
/**
 * Stroked twice, 11.5 wide in the shade and then 8 wide in the face, which leaves a rim of (11.5 -
 * 8) / 2 = 1.75 on either side. The rows lie 10 or 11 apart, so the rims touch while the faces
 * stay separate.
 */
const COILS =
  'M-22 119Q0 124 22 118C33 117 33 129 22 129Q0 126-20 130C-31 131-31 140-20 140Q0 143 22 138C33 138 32 149 21 149Q-6 153-34 149';
/**
 * Centre and radius of the discs of one half. The last two reach from x = -5 to -5 + 9 = 4, past
 * the middle, so the mirrored half overlaps them without a gap.
 */
const BRAIN = [
  [-15, -166, 10],
  [-13, -176, 10],
  [-5, -181, 9],
  [-5, -167, 9],
] as const;

/**
 * `x` and `y` are the centre of the highlight, in the coordinates of `d`. The outline must keep
 * its inherited colour, or `raised` couldn't paint it once in the shade and once in the face.
 * `soft` grows the shape by 1.5, but the highlight is clipped to the bare path and so stops short
 * of the rim. Under `pair` the clip path occurs twice with one id; both copies are equal, so it
 * doesn't matter which one a reference finds.
 */
const organ = (paint: Paint, d: string, x: number, y: number) =>
  raised(paint, soft(d, 1.5), 3) + gloss(path(d), [x, y], 12, 6, 0.28);

/**
 * The order of the parts decides what covers what: the stomach and liver go over the kidneys, and
 * the bladder over the end of the colon. The heart is drawn around its own origin and moved by (5,
 * -18), but its pin isn't: (16, -12) is (11, 6) in the heart's own drawing. The heartbeat in the
 * backdrop is written out for each side, since a mirrored one would run backwards, and it stops at
 * x = -212 and 212, clear of the parts.
 */
export const body: World = {
  title: 'Human Body Atlas',
  topic: 'Inside the human body',
  caveat: 'The figure faces you, so its left is on your right. Organs are drawn apart to show them all.',
  ground: '#0C4656',
  thumbnail: '-400 -204 800 400',
  backdrop: [
    halo([0, 0], [170, 240, 320], sky.face, 0.07),
    specks(50, 3, 0.12),
    faded(0.7, line('M-420 0H-366l10-14 12 14h16l10 20 16-92 16 112 12-40h22q12-26 24 0H-212', 4, mint.face)),
    faded(0.7, line('M212 0H232l10-14 12 14h16l10 20 16-92 16 112 12-40h22q12-26 24 0H420', 4, mint.face)),
    pair(path(HALF_FIGURE, FIGURE), oval(32, -150, 5, 8, FIGURE)),
    oval(0, -157, 32, 39, FIGURE),
    pair(line('M7-144q5 4 10 0', 2, '#0C4656')),
    line('M-7-132q7 6 14 0', 2, '#0C4656'),
    faded(
      0.22,
      pair(
        line('M12-96Q40-94 72-83', 6, WHITE),
        line('M102 58L118 190M112 57L129 188', 5, WHITE),
        line('M62 142Q74 172 36 190M58 196V300', 11, WHITE),
      ),
    ),
  ].join(''),
  parts: [
    {
      name: 'Brain',
      meaning: 'The organ that makes sense of the senses and controls thought, memory and movement.',
      more: 'It is about 2% of your weight, yet uses about 20% of your energy at rest.',
      pin: [14, -176],
      drawing:
        raised(pink, pair(...BRAIN.map(([x, y, radius]) => disc(x, y, radius))), 3) +
        line('M0-188V-160', 1.6, pink.shade) +
        pair(line('M6-182q7 0 7 6M20-171q-6-3-9 2M5-172q3 6 9 9', 1.6, pink.shade)),
    },
    {
      name: 'Lungs',
      meaning: 'The pair of organs in which oxygen enters the blood and carbon dioxide leaves it.',
      more: 'The right one has three lobes. The left has two, which leaves room for the heart.',
      pin: [-46, -24],
      drawing: pair(
        organ(pink, 'M14-68Q20-88 36-81Q63-62 65-6Q65 7 51 2Q35-3 21-3Q12-4 13-20Z', 34, -68),
        line('M20-52Q36-44 44-16M30-45L44-54M37-34L54-34M34-39L30-18', 2.4, pink.shade),
      ),
    },
    {
      name: 'Trachea',
      meaning: 'The tube that carries air from the voice box down into the chest.',
      more: 'C-shaped rings of cartilage hold it open, like the ribs of a vacuum hose.',
      pin: [0, -92],
      drawing:
        raised(sky, line('M0-112V-70', 12) + pair(line('M0-70Q6-60 20-53', 8)), 2) +
        line('M-5-108h10M-5-100h10M-5-92h10M-5-84h10M-5-76h10', 1.8, sky.shade),
    },
    {
      name: 'Heart',
      meaning: 'The four-chambered muscle that pumps blood around the body.',
      more: 'It beats about 100,000 times a day.',
      pin: [16, -12],
      drawing: place(
        { at: [5, -18] },
        line('M-11-12V-28', 7, sky.shade),
        raised(red, line('M0-14V-24Q2-33 10-31Q15-29 15-22', 8), 2),
        organ(red, 'M-16-10Q-14-22 1-19Q18-23 25-7Q31 9 23 21Q4 23-11 9Q-19 1-16-10Z', -3, -12),
        line('M8-16Q2 0 12 17M5-2L-5 4', 1.8, red.shade),
      ),
    },
    {
      name: 'Diaphragm',
      meaning: 'The dome of muscle below the lungs that flattens to draw air in.',
      more: 'A hiccup is this muscle twitching.',
      pin: [56, 17],
      drawing: raised(mint, line('M-66 25Q-52 5-24 10Q0 16 24 11Q52 7 66 27', 6), 2),
    },
    {
      name: 'Kidneys',
      meaning: 'The two bean-shaped organs that filter the blood and make urine.',
      more: 'Each holds about a million tiny filters, called nephrons. They lie at the back, behind the gut.',
      pin: [-53, 78],
      drawing: pair(
        line('M44 78Q32 80 30 96', 2.5, honey.face),
        organ(red, 'M50 62Q63 62 63 77Q63 92 50 92Q41 91 43 84Q48 78 43 71Q41 63 50 62Z', 52, 65),
      ),
    },
    {
      name: 'Stomach',
      meaning: 'The muscular bag that churns food with acid and begins to digest protein.',
      more: 'A coat of mucus keeps it from digesting itself.',
      pin: [41, 44],
      drawing:
        raised(orange, line('M8 59Q-8 58-8 70Q-8 82 8 82', 8), 3) +
        organ(orange, 'M22 22Q29 19 32 27Q50 19 55 36Q58 61 32 66Q14 68 3 62Q0 54 7 53Q22 55 25 43Z', 44, 30),
    },
    {
      name: 'Liver',
      meaning: 'The large organ that makes bile, stores glucose as glycogen and breaks down toxins.',
      more: 'It can grow back to nearly its full size after more than half of it is removed.',
      pin: [-36, 36],
      drawing:
        oval(-25, 54, 6, 8, mint.shade) +
        organ(LIVER, 'M-62 36Q-55 17-26 20Q0 24 17 22Q19 31 2 40Q-20 47-38 55Q-64 62-62 36Z', -42, 26) +
        line('M-12 24Q-15 34-12 43', 1.6, LIVER.shade),
    },
    {
      name: 'Small intestine',
      meaning: 'The long, coiled tube in which most nutrients pass into the blood.',
      more: 'It is several metres long, and lined with millions of tiny fingers called villi.',
      pin: [0, 134],
      drawing: line(COILS, 11.5, pink.shade) + line(COILS, 8, pink.face),
    },
    {
      name: 'Large intestine',
      meaning: 'The last stretch of the gut, which takes water back from what is left of food.',
      more: 'Trillions of bacteria live here, and some of them make vitamin K.',
      pin: [46, 124],
      drawing: raised(
        grape,
        line(COLON, 13) + beads(COLON, 18, 12, 'currentColor') + line('M-46 156q-2 10 6 13', 4),
        3,
      ),
    },
    {
      name: 'Bladder',
      meaning: 'The stretchy sac that stores urine until it leaves the body.',
      more: 'An adult’s holds about half a litre.',
      pin: [8, 183],
      drawing: organ(honey, 'M-16 180Q-16 171 0 171Q16 171 16 180Q14 190 0 193Q-14 190-16 180Z', -5, 174),
    },
    {
      name: 'Humerus',
      meaning: 'The long bone of the upper arm, from shoulder to elbow.',
      more: 'The “funny bone” is no bone, but a nerve that passes behind its lower end.',
      pin: [96, -16],
      drawing: pair(
        raised(bone, line('M88-68L104 36', 9) + disc(86, -71, 10) + disc(99, 41, 6.5) + disc(110, 39, 6.5), 3),
      ),
    },
  ],
};
