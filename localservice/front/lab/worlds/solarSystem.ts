/*
 * Sets the planets on circles around a Sun at the lower left, each given by an orbit's radius and
 * an angle, and darkens the side of each globe that faces away from it. `planet` works out the
 * position once and returns the pin and the drawing together, to be spread into a part. Saturn is
 * made ahead of the list because its rings go partly behind the globe and partly in front. The
 * Moon and the comet have fixed positions, so they don't follow a change to the orbits.
 */
import { around, ball, halo, PAINTS, ring, scatter, specks, WHITE } from '../shapes.ts';
import { box, disc, faded, inside, line, oval, path, place, type Point } from '../svg.ts';
import type { World } from '../world.ts';

const { red, orange, honey, mint, sky } = PAINTS;
/**
 * Both the ground and the shadow on the globes, so a night side fades towards the sky behind it.
 */
const NIGHT = '#111A45';
/**
 * Centre of the orbits, the belt and the glow, and the point from which each night side is worked
 * out. The Sun's own pin is written separately.
 */
const SUN: Point = [-160, 160];
/**
 * The keys are the names that `planet` accepts. The backdrop draws a faint circle for each value,
 * so an added entry shows up there even without a planet.
 */
const ORBITS = {
  mercury: 100,
  venus: 132,
  earth: 172,
  mars: 214,
  jupiter: 304,
  saturn: 352,
  uranus: 396,
  neptune: 440,
};
/**
 * Kept out of the orbits, so it gets no circle. It fits between the outer edge of Mars at 214 + 14
 * = 228 and the inner edge of Jupiter at 304 - 39 = 265.
 */
const BELT = 250;

/** A globe with its markings, which are drawn around the origin. Its night side faces away from the Sun. */
function globe(at: Point, radius: number, colour: string, ...markings: string[]) {
  // The direction from the Sun to the globe, in degrees. Both `atan2` on these coordinates and
  // SVG's `rotate` count clockwise when y points down, so no sign changes. The Moon at (-24, 38)
  // is 136 to the right and 122 up, which gives -42.
  const turn = (Math.atan2(at[1] - SUN[1], at[0] - SUN[0]) * 180) / Math.PI;
  // The shadow is made on the right and then turned away from the Sun. It is a thick ring whose
  // centre is shifted towards the Sun, so its inner edge crosses the globe as a curve and leaves a
  // crescent.
  const night = place({ turn: Math.round(turn) }, faded(0.3, ring(-radius * 0.4, 0, radius * 1.55, radius, NIGHT)));
  // The clip cuts off the markings and the shadow, both of which reach past the globe. The shadow
  // comes last, so it darkens the markings too.
  return place({ at }, disc(0, 0, radius, colour), inside(disc(0, 0, radius), ...markings, night));
}

/** A planet's drawing, and its pin on the upper right. */
function planet(name: keyof typeof ORBITS, angle: number, radius: number, colour: string, ...markings: string[]) {
  const at = around(SUN, ORBITS[name], angle);
  return { pin: around(at, radius + 1, 45), drawing: globe(at, radius, colour, ...markings) };
}

/**
 * 100 wide, more than the 78 across Jupiter, the largest planet here, and left to the globe's clip
 * to trim. A globe with a radius above 50 would show its ends.
 */
const band = (y: number, height: number, colour: string) => box(-50, y, 100, height, 0, colour);

function asteroid(_: unknown, index: number) {
  // The 120 rocks run from -24 to -24 + 119 × 1.7 = 178.3 degrees. Distance and size are scattered
  // from different numbers, so that they don't rise and fall together.
  const [x, y] = around(SUN, BELT - 11 + scatter(index + 40) * 22, -24 + index * 1.7);
  // `toFixed` returns text, and `Number` turns it back so that `size + 0.8` below adds: with text,
  // 2.3 would become 2.30.8.
  const size = Number((1.4 + scatter(index + 7) * 2.6).toFixed(1));
  return oval(x, y, size + 0.8, size, index % 3 ? '#A79FB8' : '#D3C2AE');
}

/**
 * The angle of 33 is repeated for the rings and the pin, and the three must agree. Only the
 * drawing is taken from here, as the part sets its pin at 70 degrees.
 */
const saturn = planet(
  'saturn',
  33,
  27,
  '#F3D699',
  band(-15, 6, '#DDB672'),
  band(-2, 5, '#FCEBC2'),
  band(9, 7, '#DDB672'),
);
/**
 * Each arc is half an ellipse from left to right: a sweep of 1 goes over the top, and 0 goes
 * below. The part draws the upper half, the globe and then the lower half, so the rings seem to
 * pass around it.
 */
const saturnRings = (sweep: 0 | 1) =>
  place(
    { at: around(SUN, ORBITS.saturn, 33), turn: -20 },
    line(`M-50 0A50 15 0 0 ${sweep} 50 0`, 4, '#C9A873'),
    line(`M-41 0A41 10 0 0 ${sweep} 41 0`, 5, '#FCEBC2'),
  );

/**
 * Later parts lie over earlier ones. The belt has a transparent ring under its rocks, so that a
 * tap between them counts. The comet's tail is drawn to the right and turned by -9, which is the
 * direction from the Sun: 292 across and 48 up. Moving the comet means working out that angle
 * again.
 */
export const solarSystem: World = {
  title: 'Solar System Explorer',
  topic: 'The solar system',
  caveat: 'The order is right, but sizes, distances and positions are not to scale.',
  ground: NIGHT,
  thumbnail: '-390 -200 780 390',
  backdrop: [
    halo(SUN, [90, 130, 190], orange.face, 0.08),
    specks(170, 1.5, 0.7),
    faded(0.16, ...Object.values(ORBITS).map((radius) => ring(...SUN, radius, 1.2, WHITE))),
  ].join(''),
  parts: [
    {
      name: 'Sun',
      meaning: 'The star at the centre, which shines by fusing hydrogen into helium.',
      more: 'It holds about 99.8% of the mass of the whole solar system.',
      pin: [-140, 140],
      drawing: disc(...SUN, 70, orange.face) + disc(...SUN, 63, honey.face) + halo(SUN, [52, 38], '#FFF3C4', 0.4),
    },
    {
      name: 'Mercury',
      meaning: 'The smallest planet, and the closest to the Sun.',
      more: 'Its year lasts just 88 Earth days.',
      ...planet('mercury', 72, 10, '#BDB3AE', disc(-3, -3, 2.4, '#948883'), disc(3, 4, 1.8, '#948883')),
    },
    {
      name: 'Venus',
      meaning: 'The hottest planet, wrapped in thick carbon dioxide that traps heat.',
      more: 'At about 465 °C, its surface would melt lead.',
      ...planet('venus', 14, 17, '#F7CE85', line('M-18-7q9-5 18 0t18-2M-18 5q9-5 18 0t18-2', 3.5, '#E5A552')),
    },
    {
      name: 'Earth',
      meaning: 'The third planet, and the only world known to have life.',
      more: 'Water covers about 71% of its surface.',
      ...planet(
        'earth',
        54,
        20,
        sky.shade,
        path(
          'M-16-13Q-6-19-2-11Q-8-6-5-1Q4 1 1 8L-4 18Q-10 10-9 2Q-18-3-16-13ZM7-14Q18-14 21-2Q18 10 13 8Q12 0 6-3Z',
          mint.face,
        ),
        oval(0, -20, 9, 3, WHITE),
      ),
    },
    {
      name: 'Moon',
      meaning: 'Earth’s natural satellite, whose pull is the main cause of the tides.',
      more: 'It turns once for each orbit, so we always see the same side.',
      pin: [-17, 31],
      drawing: globe([-24, 38], 8, '#E9E6EE', disc(-2, -2, 2, '#B9B4C6'), disc(2, 3, 1.4, '#B9B4C6')),
    },
    {
      name: 'Mars',
      meaning: 'The cold desert planet that rusty dust turns red.',
      more: 'Its volcano Olympus Mons is about two and a half times as high as Everest.',
      ...planet('mars', 16, 14, '#F0734A', line('M-10 1q6-4 10 1t9 0', 3.5, red.shade), oval(0, -14, 6, 3, WHITE)),
    },
    {
      name: 'Asteroid belt',
      meaning: 'The ring of rocky leftovers between Mars and Jupiter.',
      more: 'All of it together has far less mass than our Moon.',
      pin: around(SUN, BELT, 42),
      drawing: ring(...SUN, BELT, 26, 'transparent') + Array.from({ length: 120 }, asteroid).join(''),
    },
    {
      name: 'Jupiter',
      meaning: 'The largest planet, a gas giant with a storm called the Great Red Spot.',
      more: 'It has more than twice the mass of all the other planets together.',
      ...planet(
        'jupiter',
        70,
        39,
        '#F2D7B3',
        band(-30, 6, '#D9A273'),
        band(-16, 10, '#C97F52'),
        band(3, 9, '#D9A273'),
        band(22, 7, '#C97F52'),
        oval(-10, 14, 12, 8, '#F2D7B3'),
        oval(-10, 14, 9, 5.5, '#D9503A'),
      ),
    },
    {
      name: 'Saturn',
      meaning: 'The gas giant with wide, bright rings of ice.',
      more: 'On average it is less dense than water.',
      pin: around(around(SUN, ORBITS.saturn, 33), 27, 70),
      drawing: saturnRings(1) + saturn.drawing + saturnRings(0),
    },
    {
      name: 'Uranus',
      meaning: 'The ice giant that spins on its side.',
      more: 'Each of its poles gets about 42 years of daylight, then 42 years of night.',
      ...planet('uranus', 54, 21, '#9BE7E6', place({ turn: 82 }, band(-9, 5, '#C8F6F3'), band(4, 4, '#7AD2D6'))),
    },
    {
      name: 'Neptune',
      meaning: 'The farthest planet, with the fastest winds.',
      more: 'Mathematics predicted where it was before a telescope found it there, in 1846.',
      ...planet(
        'neptune',
        42,
        20,
        '#5A8CFF',
        band(-9, 4, '#8FB4FF'),
        band(7, 3, '#8FB4FF'),
        oval(-5, 1, 5, 3, '#3560D6'),
      ),
    },
    {
      name: 'Comet',
      meaning: 'A lump of ice and dust that grows a glowing tail near the Sun.',
      more: 'Its tail points away from the Sun, even on the way out.',
      pin: [150, 108],
      drawing: place(
        { at: [132, 112], turn: -9 },
        faded(0.25, path('M0-9L64-15Q48 0 64 15L0 9Z', sky.face)),
        faded(0.5, path('M0-6L52 0L0 6Z', '#D8F1FF')),
        ball(0, 0, 9, { face: WHITE, shade: '#A9D8F7' }),
      ),
    },
  ],
};
