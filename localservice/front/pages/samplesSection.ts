/*
 * Draws two forms and answers what they post. The forms have no action of their own: each button's
 * formaction names the route, so the app from samplesRoutes has to be mounted at SAMPLES_PATH for
 * the two to meet. Changes to a library go through one wrapper that finds the user and may refuse
 * before anything is written, while a classmate's links need no user. Each success ends in a 303,
 * so the browser follows with a GET and a reload doesn't post again.
 */
import { Hono, type Context } from 'hono';
import { html } from 'hono/html';
import type { Database } from '../../ground/database/database.ts';
import { signedInUser } from '../../student/accounts/signedInUser.ts';
import { addManySets, hasManySets, removeManySets } from '../../student/samples/manySets.ts';
import { fillWithSamples } from '../../student/samples/sampleLibrary.ts';
import { classmateShares } from '../../student/samples/sharedSamples.ts';
import type { Service } from '../../student/service.ts';
import { isPendingDeletion } from '../../student/users/deletion.ts';
import { page } from './layout.ts';
import { ownPagesOnly } from './ownPagesOnly.ts';

export const SAMPLES_PATH = '/local/samples';

const MANY = 1000;
const MANY_TEXT = MANY.toLocaleString('en');

/** The start page's buttons for trying the library without making study sets first. */
export function samplesSection(db: Database, userId: string | undefined) {
  return html`<h2>Samples</h2>
    <form method="post" class="card">
      <h3>Your library</h3>
      <p class="muted">
        Ten study sets, one in every state that a card can show, and two folders. Your own sets stay as they are.
      </p>
      ${userId ? libraryButtons(hasManySets(db, userId)) : html`<p><a href="/">Sign in</a> first, then come back here.</p>`}
    </form>
    <form method="post" class="card">
      <h3>A classmate's links</h3>
      <p class="muted">They work whether you are signed in or not.</p>
      <button class="quiet" formaction="${SAMPLES_PATH}/shared-set">Open a shared study set</button>
      <button class="quiet" formaction="${SAMPLES_PATH}/shared-folder">Open a shared folder</button>
    </form>`;
}

function libraryButtons(hasMany: boolean) {
  // Only one of the two actions is offered at a time. Without the many sets, the button reads "Add
  // 1,000 more sets" and posts to /local/samples/add-many.
  const [action, label] = hasMany
    ? ['remove-many', `Remove the ${MANY_TEXT} sets`]
    : ['add-many', `Add ${MANY_TEXT} more sets`];
  return html`<button formaction="${SAMPLES_PATH}/fill">Fill my library with samples</button>
    <button class="quiet" formaction="${SAMPLES_PATH}/${action}">${label}</button>`;
}

/** What those buttons do. Each leads into the app, where its result shows. */
export function samplesRoutes(service: Service) {
  const { db, origin } = service;

  // Wraps a change into a handler. Both checks come first, so a refused request changes nothing.
  // What the change returns is neither awaited nor looked at: one that returned a promise would
  // still be running when the redirect goes out, and its failure would not reach the answer.
  const forOwnLibrary = (change: (userId: string) => unknown) => async (c: Context) => {
    const user = await signedInUser(service, c.req.raw.headers);
    if (!user) return c.html(refusal('Nobody is signed in in this browser. Sign in, then try again.'), 401);
    if (isPendingDeletion(db, user.id)) {
      return c.html(refusal('This account is scheduled for deletion. Restore it, then try again.'), 403);
    }
    change(user.id);
    return c.redirect('/', 303);
  };

  // A page drawn earlier can still show the add button after the sets are there, so the state is
  // looked up again here and a second press adds nothing.
  function addManyOnce(userId: string) {
    if (!hasManySets(db, userId)) addManySets(db, userId, MANY);
  }

  const app = new Hono();
  // Hono runs handlers in the order they were registered, so this has to stand before the routes
  // to cover them.
  app.use(ownPagesOnly({ origin }));
  app.post(
    '/fill',
    forOwnLibrary((userId) => fillWithSamples(db, userId)),
  );
  app.post('/add-many', forOwnLibrary(addManyOnce));
  app.post(
    '/remove-many',
    forOwnLibrary((userId) => removeManySets(db, userId)),
  );
  app.post('/shared-set', (c) => c.redirect(classmateShares(db).set.path, 303));
  app.post('/shared-folder', (c) => c.redirect(classmateShares(db).folder.path, 303));
  return app;
}

function refusal(reason: string) {
  return page(
    'Nothing was changed',
    html`<p>${reason}</p>
      <a class="button" href="/">Open Kestova</a>`,
  );
}
