/*
 * Shows the state of the speech models as one section of a page and starts their fetching. The
 * section adds up the bytes of all kinds, which decides whether it shows a progress bar, a button,
 * both or neither. The button posts to the route here, which asks for each kind and sends the
 * browser back to the section, where the new state is read afresh.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { APP_LOCALES } from '../../../src/contract/locales.ts';
import { recogniserAtWork, voiceAtWork } from '../../models/atWork.ts';
import { SPEECH_MODEL_KINDS } from '../../models/ownModels/ownModels.ts';
import { shownSize } from '../../models/ownModels/sizes.ts';
import { SPOKEN_LANGUAGES, spokenLanguageOf } from '../../skills/speaking/spokenLanguages.ts';
import type { Service } from '../../student/service.ts';
import { progressBar } from './freshness.ts';
import { ownPagesOnly } from './ownPagesOnly.ts';

export const SPEECH_PATH = '/local/speech';

const VOICE_LICENCE = 'https://huggingface.co/Supertone/supertonic-3/blob/main/LICENSE';
const NAMES = new Intl.DisplayNames('en', { type: 'language' });
/**
 * Worked out once, when the module loads. A locale for which Intl knows no English name is listed
 * by its tag.
 */
const UNSPOKEN = new Intl.ListFormat('en').format(
  APP_LOCALES.filter((locale) => !spokenLanguageOf(locale)).map((locale) => NAMES.of(locale) ?? locale),
);

/** What hears and speaks on this machine, and the button that fetches it before a lesson. */
export async function speechSection({ models, ownModels }: Service) {
  const states = SPEECH_MODEL_KINDS.map((kind) => ownModels.stateOf(kind));
  const sumOf = (status: 'awaited' | 'arriving', bytes: 'arrivedBytes' | 'totalBytes') =>
    states.reduce((sum, state) => sum + (state.status === status ? state[bytes] : 0), 0);
  // An awaited model may already have some of its bytes, so those are taken off: 5 MB awaited with
  // 2 MB there leaves 3 MB on the button. Models that are arriving don't count, so the button goes
  // once nothing is awaited.
  const missing = sumOf('awaited', 'totalBytes') - sumOf('awaited', 'arrivedBytes');
  const arriving = sumOf('arriving', 'totalBytes');

  // Where a condition below doesn't hold it yields false, which Hono's html leaves out.
  return html`<section id="speech" ${arriving > 0 ? 'data-live' : ''}>
    <h2>Hearing and speaking</h2>
    <form method="post" class="card">
      <h3>Speech recogniser</h3>
      <p>At work: ${await recogniserAtWork(models, ownModels)}</p>
      <p class="muted">It turns recordings into text, and understands you in a live talk.</p>
      <h3>Voice</h3>
      <p>At work: ${voiceAtWork(ownModels)}</p>
      <p class="muted">
        It speaks podcasts and live talks in ${SPOKEN_LANGUAGES.length} languages. Until it is there, a plainer one
        speaks English. <a href="${VOICE_LICENCE}">Its licence</a> forbids some uses.
      </p>
      ${
        arriving > 0 &&
        progressBar('What has arrived', { arrivedBytes: sumOf('arriving', 'arrivedBytes'), totalBytes: arriving })
      }
      ${missing > 0 && html`<button formaction="${SPEECH_PATH}/fetch">Fetch what is missing (${shownSize(missing)})</button>`}
    </form>
    <p class="muted">There is no voice for ${UNSPOKEN}: this one has never learnt them.</p>
  </section>`;
}

export function speechRoutes({ ownModels, origin }: Service) {
  const app = new Hono();
  app.use(ownPagesOnly({ origin }));
  // The answer doesn't wait for the models to arrive. The fragment in the redirect has to match
  // the section's id, or the browser lands at the top of the page.
  app.post('/fetch', (c) => {
    // How it ends stands on the page.
    for (const kind of SPEECH_MODEL_KINDS) ownModels.want(kind);
    return c.redirect('/local#speech', 303);
  });
  return app;
}
