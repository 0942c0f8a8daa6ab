import type { App } from '../support/app.ts';
import { refuse } from '../support/cards.ts';
import { shareSamples } from '../support/library.ts';
import { screen } from '../support/screen.ts';

const PREVIEW = '**/api/v2/**/shared/*';
const SAVE = '**/add-to-library';

async function openLink(app: App, path: string) {
  await app.open(path);
  await app.page.getByRole('dialog').waitFor();
}

async function openShared(app: App, kind: 'set' | 'folder', { isOwn = false } = {}) {
  const user = await app.signIn();
  const shared = await shareSamples(app, isOwn ? user : undefined);
  await openLink(app, shared[kind].path);
}

screen('shared-set', (app) => openShared(app, 'set'));
screen('shared-folder', (app) => openShared(app, 'folder'));
screen('shared-folder-own', (app) => openShared(app, 'folder', { isOwn: true }));

screen('shared-folder-empty', async (app) => {
  const name = 'Verwaltungsverfahrensgesetzzusammenfassungen for the second-year exams';
  await app.page.route(PREVIEW, (route) =>
    route.fulfill({ json: { _id: 'f', name, studySetCount: 0, studySets: [] } }),
  );
  await openShared(app, 'folder');
});

screen('shared-set-saving', async (app) => {
  await app.page.route(SAVE, () => {});
  await openShared(app, 'set');
  await app.tap('sharing.shared_study_set_dialog.add_to_library_button');
});

screen('shared-folder-refused', async (app) => {
  await refuse(app.page, SAVE);
  await openShared(app, 'folder');
  await app.tap('folders.shared_folder_dialog.add_button');
});

screen('shared-loading', async (app) => {
  await app.page.route(PREVIEW, () => {});
  await openShared(app, 'set');
});

screen('shared-failed', async (app) => {
  await refuse(app.page, PREVIEW);
  await openShared(app, 'set');
});

screen('shared-unavailable', async (app) => {
  await app.signIn();
  await openLink(app, '/shared/unknown');
});
