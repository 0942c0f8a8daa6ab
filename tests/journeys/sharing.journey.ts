import { expectStudySet, openSamples, refuse } from '../support/cards.ts';
import { cardNames, chooseInCardMenu, drawerRow, openDrawer } from '../support/home.ts';
import { elsewhere, shareSamples } from '../support/library.ts';
import { openSignIn, PASSWORD, signInByEmail } from '../support/signIn.ts';
import { expect, test } from '../support/test.ts';

const SET_DIALOG = 'sharing.shared_study_set_dialog';
const FOLDER_DIALOG = 'folders.shared_folder_dialog';
const OVERLAY = { name: 'Shared with you' };

test('a link opened signed out waits for the sign-in, and its set is saved once', async ({ app, page }) => {
  const { set } = await shareSamples(app);
  const user = await app.createUser({ password: PASSWORD });
  const overlay = page.getByRole('dialog', OVERLAY);
  await openSignIn(app, set.path);
  await expect(overlay).toHaveCount(0);

  await signInByEmail(app, user.email);
  await expect(overlay).toContainText(set.name);
  await app.tap(`${SET_DIALOG}.add_to_library_button`);
  await app.expectScreen('StudySet');
  const [copy] = (await elsewhere(app, user).studySets.list({})).studySets;
  expect(copy?._id).not.toBe(set.id);
  await expectStudySet(app, copy?._id ?? 'no copy');

  await app.tap('navigation.header.back_button');
  await openDrawer(app);
  await expect(drawerRow(app, 'All Study Sets')).toHaveText('All Study Sets1');

  await page.reload();
  await expect.poll(() => cardNames(app)).toEqual([set.name]);
  await expect(overlay).toHaveCount(0);
});

test('without a share sheet the link is copied; it opens for its owner, and dies with the set', async ({
  app,
  page,
}) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.addInitScript(() => Object.assign(navigator, { share: undefined }));
  const { sets, user } = await openSamples(app);
  const { id, name } = sets.allMethods;

  await chooseInCardMenu(app, id, 'share');
  await expect(page.getByText('Copied').first()).toBeVisible();
  const message = await page.evaluate(() => navigator.clipboard.readText());
  const link = message.split(' ').at(-1) ?? '';
  expect(message).toBe(`Check out "${name}" on Kestova ${link}`);

  await app.open(link);
  await app.tap(`${SET_DIALOG}.open_own_set_button`);
  await expectStudySet(app, id);

  await elsewhere(app, user).studySets.remove({ id });
  await app.open(link);
  await expect(page.getByRole('heading', { name: 'Study set unavailable' })).toBeVisible();
  await app.tap(`${SET_DIALOG}.done_button`);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test("a shared folder is saved at the second try and shown; one's own opens, an unknown one is unavailable", async ({
  app,
  page,
}) => {
  const { folder } = await shareSamples(app);
  const user = await app.signIn();
  const overlay = page.getByRole('dialog', OVERLAY);
  const showsFolder = async () => {
    await expect(overlay).toHaveCount(0);
    await expect(page.getByRole('heading', { name: folder.name })).toBeVisible();
    await expect.poll(async () => (await cardNames(app)).toSorted()).toEqual(folder.setNames.toSorted());
  };

  await app.open(folder.path);
  await expect(overlay).toContainText('Includes 3 study sets');
  const accept = await refuse(page, '**/add-to-library');
  await app.tap(`${FOLDER_DIALOG}.add_button`);
  await expect(overlay.getByText("Couldn't add this folder. Please try again.")).toBeVisible();
  await accept();
  await app.tap(`${FOLDER_DIALOG}.add_button`);
  await showsFolder();

  const service = elsewhere(app, user).folders;
  const { folders } = await service.list({});
  expect(folders).toHaveLength(1);
  const { token } = await service.createShareLink({ id: folders[0]?._id ?? '' });
  await app.open(`/shared/folder/${token}`);
  await app.tap(`${FOLDER_DIALOG}.open_own_folder_button`);
  await showsFolder();

  await app.open('/shared/folder/unknown');
  await expect(page.getByRole('heading', { name: 'Folder unavailable' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(overlay).toHaveCount(0);
});
