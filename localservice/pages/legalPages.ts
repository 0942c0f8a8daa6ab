import { Hono } from 'hono';
import { html } from 'hono/html';
import { page } from './layout.ts';

const TERMS = html`<p class="muted">For Kestova as it runs on this machine.</p>
  <h2>Your service</h2>
  <p>This copy of Kestova is run by whoever started it here. Using it makes no contract with anybody else.</p>
  <h2>Your material</h2>
  <p>What you upload and write stays yours. Add only what you may use, and share only what you may share.</p>
  <h2>No guarantee</h2>
  <p>Study sets can hold mistakes. Check what matters against your own sources, and keep a backup.</p>
  <p><a href="/privacy">Privacy Policy</a></p>`;

const PRIVACY = html`<p class="muted">For Kestova as it runs on this machine.</p>
  <h2>What is kept</h2>
  <p>
    Your name, email address and picture, a hash of your password, your sessions, preferences, study sets, progress and
    uploads. All of it lies in one folder on this machine. The browser keeps a cookie that holds your session.
  </p>
  <h2>Who can see it</h2>
  <p>
    The service answers only this machine. Anybody who uses the machine can read that folder and the
    <a href="/local">mailbox</a>, and can sign in under any address through the stand-ins for Google and Apple.
  </p>
  <h2>What leaves the machine</h2>
  <p>No mail does. The app reports how it is used only if it was built with an analytics key.</p>
  <h2>Deleting it</h2>
  <p>Settings, Account, Data Control, Delete Account. Once you confirm, your account, data and files are gone.</p>
  <p><a href="/terms">Terms of Use</a></p>`;

export function legalPages() {
  return new Hono()
    .get('/terms', (c) => c.html(page('Terms of Use', TERMS)))
    .get('/privacy', (c) => c.html(page('Privacy Policy', PRIVACY)));
}
