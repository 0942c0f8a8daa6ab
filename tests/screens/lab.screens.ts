import { LAB_APP_IDS } from '../../src/contract/messages/lab.ts';
import { worded } from '../support/forms.ts';
import { labPage, openLabApp, openLabTab, pageButton, tapLabCard } from '../support/lab.ts';
import { holdBack, lose } from '../support/network.ts';
import { picture, screen } from '../support/screen.ts';

screen('lab-home', async (app) => {
  await app.signIn();
  await openLabTab(app);
  for (const id of LAB_APP_IDS) {
    await openLabApp(app, id);
    await picture(app, `lab-${id}`);
    if (id === 'cell-explorer') {
      await pageButton(app, 'Rough endoplasmic reticulum').click();
      await picture(app, 'lab-fact');
    }
    if (id === 'solar-system') {
      await pageButton(app, 'Quiz').click();
      await labPage(app).locator('#options button').first().click();
      await picture(app, 'lab-quiz');
    }
    await pageButton(app, 'Close').click();
  }
  await app.page
    .getByText(worded('Hey {name}').replace('{name}', 'Ada'), { exact: true })
    .evaluate((line) => line.scrollIntoView({ block: 'end' }));
});

screen('lab-loading', async (app) => {
  await app.signIn();
  await holdBack(app.page, '**/apps/cell-explorer');
  await openLabTab(app);
  await tapLabCard(app, 'cell-explorer');
  await app.page.getByRole('progressbar').waitFor();
});

screen('lab-failed', async (app) => {
  await app.signIn();
  await lose(app.page, '**/apps/cell-explorer');
  await openLabTab(app);
  await tapLabCard(app, 'cell-explorer');
  await app.control('lab.app_screen.try_again_button').waitFor();
});
