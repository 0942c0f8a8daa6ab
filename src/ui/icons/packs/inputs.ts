/*
 * Draws a glossy pack of pictures for the ways of bringing in material, each a function listing
 * its layers from back to front. Broad faces come first and details go over them, so reordering a
 * list can hide a part. Lists may be nested, and one entry leaves out a fine label line when
 * `small` is set.
 */
import { detail, face, flat, inside, strokedFace } from '../draw/layers.ts';
import { bookmark } from '../draw/motifs.ts';
import { box, boxAt, disc, line, pill, polygon, roundedPolygon } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import { move, turn, withHoles } from '../draw/path.ts';

/**
 * The upload arrow's foot ends at y = 33, inside the dark slot that runs from 30.2 to 35.6, which
 * makes it seem to rise out of the tray.
 */
export const inputsArt = glossyPack({
  // An arrow rising out of a tray.
  upload: () => [
    face('brick', box(4.6, 25.4, 43.4, 41.4, 6.4)),
    detail('brickShade', pill(10.4, 30.2, 37.6, 35.6)),
    face('orange', roundedPolygon(2.4, 24, 3.2, 40.2, 19.2, 28.8, 19.2, 28.8, 33, 19.2, 33, 19.2, 19.2, 7.8, 19.2)),
  ],
  // Two chain links, hooked into each other.
  'paste-link': () => {
    // Drawn lying down about (0, 0), then raised.
    const raised = (d: string) => move(turn(d, -45, 0, 0), 24, 22.8);
    // Outer and inner pills differ by 4.6 on every side, giving the link an even wall. Shifting it
    // by 8 each way before the turn moves the copies along the slanted axis, so they span -23.4 to
    // 7.4 and -7.4 to 23.4 and overlap in the middle. Orange covers brick there, until brick is
    // painted again inside a box covering only y from 0 to 12, so each link passes over the other
    // once.
    const link = withHoles(pill(-15.4, -9, 15.4, 9), pill(-10.8, -4.4, 10.8, 4.4));
    const lower = raised(move(link, -8, 0));
    return [
      face('brick', lower),
      face('orange', raised(move(link, 8, 0))),
      inside('over', raised(box(-13, 0, 8, 12)), flat('brick', lower)),
    ];
  },
  // A written sheet under a clip.
  'paste-text': () => [
    face('cream', box(9, 8, 39, 41.4, 5)),
    detail('brick', [pill(14.4, 18.4, 33.6, 21.6), pill(14.4, 25.2, 33.6, 28.4), pill(14.4, 32, 26, 35.2)]),
    face('gold', boxAt(24, 8.2, 16, 6.6, 2.6, -6)),
  ],
  // A microphone in its stand.
  'record-lecture': () => [
    strokedFace('brick', 4.4, line(24, 33, 24, 38)),
    strokedFace('brick', 3.8, 'M11.4 19.4A12.6 12.6 0 0 0 36.6 19.4'),
    face('brick', box(14.6, 37.2, 33.4, 41.4, 1.6)),
    face('orange', pill(16.6, 3.6, 31.4, 25.4)),
    [8.6, 12.6, 16.6].map((y) => detail('orangeShade', pill(20, y, 28, y + 2.2))),
  ],
  // A closed book with a label and a bookmark.
  'from-library': (small) => [
    face('cream', box(14, 6.8, 40.4, 34.4, 3.4)),
    face('brick', box(7.6, 4.4, 36.4, 36, 4.4)),
    detail('deepBrick', box(7.6, 4.4, 13.6, 36, [4.4, 0, 0, 4.4])),
    detail('cream', box(17, 10.4, 32.6, 19.4, 2.4)),
    !small && detail('sand', pill(20, 13.8, 29.6, 16)),
    face('gold', bookmark(24.4, 33, 31.4, 42.2), { gloss: false }),
  ],
  // A camera.
  'take-photo': () => [
    face('brick', [polygon(2.6, 17.6, 6.4, 30.4, 6.4, 34.6, 16, 13.4, 16), box(4.6, 12, 43.4, 40, 6.4)]),
    detail('gold', box(34.8, 15.6, 39.8, 19.2, 1.4)),
    face('cream', disc(24, 25.2, 9.6)),
    detail('orange', disc(24, 25.2, 6)),
    detail('white', disc(21.8, 23, 1.8)),
  ],
  // A triangle of three bands.
  'google-drive': () => [
    face('brick', roundedPolygon(2.2, 15, 28.6, 45.4, 28.6, 38, 41, 7.8, 41)),
    face('gold', roundedPolygon(2.2, 17.8, 4.4, 24.6, 16.2, 10.2, 41.4, 3.6, 29.4)),
    face('orange', roundedPolygon(2.2, 16, 5.6, 30.6, 5.6, 45.4, 31, 30.6, 31)),
  ],
});
