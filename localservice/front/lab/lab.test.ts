/*
 * Checks the Lab's pages, thumbnails and study texts, once for each app id. Requests go straight
 * to the routes without a server, and the flashcards are made by the real writing code from the
 * world's own text.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import {
  LAB_APP_IDS,
  LAB_APP_PATHS,
  LAB_THUMBNAIL_WIDTHS,
  labThumbnailPath,
} from '../../../src/contract/messages/lab.ts';
import { writeMethod } from '../../skills/writing/writeMethod.ts';
import { labRoutes } from './labRoutes.ts';
import { studyText } from './world.ts';
import { WORLDS } from './worlds.ts';

const routes = labRoutes();

for (const app of LAB_APP_IDS) {
  const world = WORLDS[app];

  test(`${app} has a page that says it is a stand-in, and its thumbnails`, async () => {
    assert.match(await (await routes.request(LAB_APP_PATHS[app])).text(), /is a stand-in/);
    assert.equal((await routes.request(`${LAB_APP_PATHS[app]}/deeper`)).status, 404);
    for (const width of LAB_THUMBNAIL_WIDTHS) {
      // A WebP file starts with RIFF, four size bytes and WEBP. Read as text, those bytes can
      // decode to fewer than four characters, and one may be a line break, hence the range and the
      // s flag.
      assert.match(await (await routes.request(labThumbnailPath(app, width))).text(), /^RIFF.{1,4}WEBP/s);
    }
  });

  test(`${app} gives one flashcard for each part, whose back doesn't give the front away`, () => {
    const cards = writeMethod('flashcards', { name: world.topic, text: studyText(world) }).map(
      ({ fields }) => JSON.parse(fields) as { front: string; back: string },
    );
    // Exactly one full stop is put at the end of each back, so "Pumps blood" and "Pumps blood."
    // compare alike with a meaning that ends in one.
    assert.deepEqual(
      cards.map(({ front, back }) => [front, back.replace(/\.?$/, '.')]),
      world.parts.map(({ name, meaning }) => [name, meaning]),
    );
    for (const { front, back } of cards) assert.ok(!back.toLowerCase().includes(front.toLowerCase()), front);
  });
}
