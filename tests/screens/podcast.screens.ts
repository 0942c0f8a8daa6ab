import { worded } from '../support/forms.ts';
import { openStudySet } from '../support/hub.ts';
import { addSetFromText } from '../support/jobs.ts';
import { episodeShown, openPodcast, PLAY } from '../support/podcast.ts';
import { screen } from '../support/screen.ts';

screen('podcast', async (app) => {
  await openPodcast(app);
  await episodeShown(app);
  await app.tap('podcast.player.skip_forward_button');
  await app.tap(PLAY);
});

const ANSWERS = {
  loading: undefined,
  failed: { status: 404, json: {} },
  snag: {
    json: { name: 'Statistics', podcast: { audioUrl: '/a.wav', conversation: [{ message: 'Nobody says this' }] } },
  },
};

for (const [name, answer] of Object.entries(ANSWERS)) {
  screen(`podcast-${name}`, async (app) => {
    const { id } = await addSetFromText(app, await app.signIn(), { name: 'Statistics', methods: ['podcast'] });
    await app.page.route('**/podcast', (route) => answer && route.fulfill(answer));
    await openStudySet(app, id, 'podcast');
    await app.page.getByText(worded(answer ? 'Retry' : 'Loading podcast...')).waitFor();
  });
}
