/*
 * Chooses the one card that fits the state of the language model, and carries out what its buttons
 * ask. languageSection tests the cases in a fixed order, in which the first match wins, and hands
 * state and offer to a small function that renders the card. The buttons post to the routes at the
 * end, which act on the models and redirect to /local, where the state is read anew. Live cards
 * share one id, by which the page's script swaps one for the next.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { modelAtWork } from '../../models/atWork.ts';
import { canThink } from '../../models/languageModel/mind/canThink.ts';
import { whyNoRoom } from '../../models/ownModels/arrival.ts';
import type { LanguageOffer, OwnModelState } from '../../models/ownModels/ownModels.ts';
import { shownSize } from '../../models/ownModels/sizes.ts';
import type { Service } from '../../student/service.ts';
import { progressBar } from './freshness.ts';
import type { Markup } from './layout.ts';
import { ownPagesOnly } from './ownPagesOnly.ts';

/**
 * The buttons post to this path, while the routes below are relative, so languageRoutes has to be
 * mounted here.
 */
export const LANGUAGE_PATH = '/local/language';

type Ready = Extract<OwnModelState, { status: 'ready' }>;
/**
 * By its type this still includes “arriving”, though languageSection has already returned for that
 * state before it calls a function that takes it.
 */
type Missing = Exclude<OwnModelState, { status: 'ready' | 'none' }>;

/** This machine's own language model: what it gives and costs, and how far it is. Where another is at work, it isn't offered. */
export async function languageSection({ models, ownModels }: Service) {
  const state = ownModels.stateOf('language');
  // This comes first, so a running download keeps its progress and its Stop button even if another
  // model is at work.
  if (state.status === 'arriving') return arriving(state);
  const { languageOffer: offer } = ownModels;
  const atWork = await modelAtWork(models);
  // The model's own file may still lie on the disk from before, so its removal stays on offer
  // here.
  if (atWork && !atWork.isOwn)
    return html`<form method="post">
      <p class="muted">Language model: ${atWork.name}.</p>
      ${removal(state, offer)}
    </form>`;
  if (state.status === 'none') return html`<p class="muted">${state.reason}</p>`;
  // This is asked before the “ready” state is looked at: a file that is there is of no use on a
  // computer that can't run it.
  const able = await canThink();
  if (!able.works) return incapable(able.reason, state, offer);
  if (state.status === 'ready') {
    // A failure to load outranks the trial, or the card would promise a result that can't come.
    const reason = models.whyNotLoaded();
    if (reason) return notLoaded(reason, state, offer);
    return atWork?.isOnTrial ? onTrial(state, offer) : ready(state, offer);
  }
  if (!offer) return undefined;
  // News of a copy brought by hand comes before “declined”, so somebody who said “Not now” and
  // then used a stick still learns what became of it.
  const news = offer.newsOfCopy();
  if (news) return brought(news);
  return state.status === 'declined' ? declined(state, offer) : awaited(state, offer);
}

/**
 * The id must stay the same for all cards, since the script looks up the fresh card by the id of
 * the shown one. Without `data-live` a card stays as it is until the page is reloaded.
 */
const card = (title: string, body: Markup, isLive = true) =>
  html`<form method="post" class="card" id="language" ${isLive ? 'data-live' : ''}>
    <h2>${title}</h2>
    ${body}
  </form>`;

/**
 * `formaction` replaces the form's own address, so one form can hold several buttons. The script
 * also uses it to give the focus back to the same button after a swap.
 */
const button = (action: 'fetch' | 'decline' | 'remove', label: string, look = '') =>
  html`<button class="${look}" formaction="${LANGUAGE_PATH}/${action}">${label}</button>`;

function incapable(reason: string, state: OwnModelState, offer?: LanguageOffer) {
  return card(
    'No language model on this computer',
    html`<p>${reason}</p>
      <p class="muted">Kestova works without one, too: it quotes your material.</p>
      ${removal(state, offer)}`,
    false,
  );
}

function awaited(state: Missing, offer: LanguageOffer) {
  // With a reason to tell, the card gives that instead of the general pitch. “Try again” is a
  // label too, so “Not now” stays beside it.
  if (state.reason) {
    const body = html`<p>${state.reason}</p>
      ${waysToGetIt(state, offer, 'Try again')}`;
    return card('The language model isn’t here yet', body);
  }
  return card(
    'Let Kestova understand what you study',
    html`<p>It then writes better cards, marks answers in your own words, and explains in your language.</p>
      <ul class="muted">
        <li>One download of ${shownSize(state.totalBytes)}, better not over a hotspot</li>
        <li>Some 4 GB of memory while it thinks</li>
        <li>It stays on this computer, and so does what you ask it</li>
      </ul>
      ${waysToGetIt(state, offer, 'Fetch')}`,
  );
}

function arriving({ reason, minutesLeft, ...sizes }: Extract<OwnModelState, { status: 'arriving' }>) {
  // All bytes can be there while the state is still “arriving”: that is the time of the check,
  // when an amount or a time left would say nothing.
  const isWhole = sizes.arrivedBytes === sizes.totalBytes;
  const soFar = `${shownSize(sizes.arrivedBytes)} of ${shownSize(sizes.totalBytes)}`;
  // One minute gives “, a minute left”, five give “, some 5 minutes left”, and without an estimate
  // the amount stands alone.
  const left = minutesLeft && `, ${minutesLeft === 1 ? 'a minute' : `some ${minutesLeft} minutes`} left`;
  return card(
    reason ? 'The language model waits' : 'The language model is on its way',
    html`${reason && html`<p>${reason} It goes on by itself as soon as it can.</p>`}
      ${progressBar('What has arrived', sizes)}
      <p>${isWhole ? 'All of it is here, and is being checked.' : [soFar, left]}</p>
      <p class="muted">Go on studying: you can close this page.</p>
      ${button('decline', 'Stop', 'quiet')}`,
  );
}

/**
 * A download that was stopped may have left a part behind, so this card offers both to go on and
 * to remove it.
 */
function declined(state: Missing, offer: LanguageOffer) {
  return card(
    'No language model for now',
    html`<p class="muted">
        Kestova quotes your material instead of explaining it. You can fetch the model whenever you like.
      </p>
      ${waysToGetIt(state, offer)} ${removal(state, offer)}`,
  );
}

function brought(news: string) {
  return card(
    'Your copy of the language model',
    html`<p>${news}</p>
      ${button('fetch', 'Fetch it instead', 'quiet')}`,
  );
}

function onTrial(state: OwnModelState, offer?: LanguageOffer) {
  return card(
    'The language model is here',
    html`<p>Kestova finds out whether it understands enough. That takes a minute or two, and you can go on studying.</p>
      ${removal(state, offer)}`,
  );
}

function ready(state: OwnModelState, offer?: LanguageOffer) {
  return card(
    'Kestova understands what you study',
    html`<p>The language model is here, and whatever you start now uses it.</p>
      <p>Older sets get better, too: choose “Regenerate” in a method’s menu.</p>
      ${removal(state, offer)}`,
  );
}

function notLoaded(reason: string, state: Ready, offer?: LanguageOffer) {
  return card(
    'The language model can’t be loaded',
    html`<p>
        Other programs may take the memory that it needs, or its file in <code>${state.folder}</code> is damaged.
        Kestova tries again when you go on, and quotes your material meanwhile.
      </p>
      <p class="muted">What its engine says: ${reason}</p>
      ${removal(state, offer)}`,
  );
}

/** Without a label, somebody has said "Not now", and isn't asked again. */
function waysToGetIt({ arrivedBytes, totalBytes }: Missing, { byHand }: LanguageOffer, label?: string) {
  // What has arrived already takes up its room, so just the rest is counted: with 300 of 1,000 MB
  // here, room is needed for 700.
  const missing = totalBytes - arrivedBytes;
  const noRoom = whyNoRoom(missing, byHand.folder);
  const notNow = label && button('decline', 'Not now', 'quiet');
  // Without room the stick isn't offered either, as a copy needs space in the same folder.
  if (noRoom)
    return html`<p>${noRoom} Make room, and you can fetch it here.</p>
      ${notNow}`;
  return html`${label ? button('fetch', label) : button('fetch', `Fetch (${shownSize(missing)})`, 'quiet')} ${notNow}
    <details>
      <summary>Or bring it on a stick</summary>
      <p>
        Copy the file <code>${byHand.file}</code> into the folder <code>${byHand.folder}</code>. Kestova checks it, and
        then uses it.
      </p>
      <p><a href="${byHand.address}">Download the file</a> on any computer that is online.</p>
    </details>`;
}

/**
 * A state without `arrivedBytes` reads “It lies in”, a part is named by its size, and at 0 bytes
 * there is nothing to remove, so nothing is shown.
 */
function removal(state: OwnModelState, offer?: LanguageOffer) {
  const bytes = 'arrivedBytes' in state ? state.arrivedBytes : undefined;
  if (!offer || bytes === 0) return undefined;
  return html`<details>
    <summary>Remove it</summary>
    <p>
      ${bytes ? `${shownSize(bytes)} of it lie` : 'It lies'} in <code>${offer.byHand.folder}</code>. If you want it
      again, it has to be fetched anew.
    </p>
    ${button('remove', 'Remove it', 'quiet')}
  </details>`;
}

export function languageRoutes({ models, ownModels, origin }: Service) {
  const app = new Hono();
  // Hono runs handlers in the order in which they were added, so this has to stand before the
  // routes that it guards.
  app.use(ownPagesOnly({ origin }));
  app.post('/fetch', (c) => {
    // The answer doesn't wait for the download, whose progress the card then shows. Status 303
    // turns the POST into a GET, so a reload doesn't repeat it.
    ownModels.want('language');
    return c.redirect('/local', 303);
  });
  app.post('/decline', async (c) => {
    await ownModels.languageOffer?.decline();
    return c.redirect('/local', 303);
  });
  app.post('/remove', async (c) => {
    // The models are closed first, so that the file isn't deleted from under a model that has it
    // open.
    models.close();
    await ownModels.languageOffer?.remove();
    return c.redirect('/local', 303);
  });
  return app;
}
