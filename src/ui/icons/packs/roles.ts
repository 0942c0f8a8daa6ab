/*
 * Draws the people who stand for four roles, each built from a torso with rounded shoulders and a
 * disc for the head. Later layers cover earlier ones, so the order within an entry decides what is
 * in front.
 */
import { detail, face, stroke } from '../draw/layers.ts';
import { box, disc, pill, sparkle } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';

/**
 * The base is fixed at 41.4 so that all figures stand on one ground line, and just the top corners
 * are rounded. Twice the shoulder radius stays below the width: the student is 30 wide with radii
 * of 12.6, which leaves 4.8 of flat top.
 */
const torso = (left: number, top: number, right: number, shoulder: number) =>
  box(left, top, right, 41.4, [shoulder, shoulder, 0, 0]);

export const rolesArt = glossyPack({
  // A student holding a book.
  'role-student': () => [
    face('slate', torso(9, 23.4, 39, 12.6)),
    detail('cream', pill(20, 23.4, 28, 26.4)),
    face('orange', disc(24, 13.6, 8.6)),
    face('brick', box(15.4, 28.6, 32.6, 41.4, 2.4)),
    detail('cream', box(15.4, 31.4, 32.6, 34)),
  ],
  // An adult and a child under a heart.
  'role-parent': () => [
    face('brick', torso(4.4, 22, 29.6, 12)),
    face('gold', torso(26.6, 31, 43.4, 7.8)),
    face('orange', [disc(17, 12.4, 7.6), disc(35, 23.4, 5.6)]),
    face('vermilion', 'M37 4.6A3 3 0 0 1 42.6 6.1C42.6 9 39.6 11.2 37 13C34.4 11.2 31.4 9 31.4 6.1A3 3 0 0 1 37 4.6Z', {
      gloss: false,
    }),
  ],
  // A teacher beside a blackboard.
  'role-teacher': (small) => [
    face('brick', box(4, 5, 28, 24, 3.6)),
    detail('slate', box(7, 8, 25, 21, 2)),
    !small && stroke('white', 2, 'M10 12.4H19M10 16.6H16', { opacity: 0.8, faint: true }),
    face('vermilion', torso(22, 27.4, 44, 10.4)),
    detail('cream', pill(29.4, 27.4, 36.6, 30.2)),
    face('orange', disc(33, 17.6, 7.2)),
  ],
  // A person with a sparkle.
  'role-other': () => [
    face('brick', torso(7.6, 24.4, 36.4, 12.6)),
    detail('cream', pill(18, 24.4, 26, 27.4)),
    face('orange', disc(22, 14.6, 8.6)),
    face('gold', sparkle(37.4, 10.2, 7)),
  ],
});
