/*
 * Serves the terms and the privacy policy, two fixed texts that link to each other. Both are built
 * once, when the module is loaded, and hold nothing about the user or the settings; a request just
 * wraps them in the common layout.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { page } from './layout.ts';

/**
 * The sections start at h2, since `page` puts the title above them as h1.
 */
const TERMS = html`<p class="muted">For Kestova as it runs on this machine.</p>
  <h2>Your service</h2>
  <p>This copy of Kestova is run by whoever started it here. Using it makes no contract with anybody else.</p>
  <h2>Your material</h2>
  <p>What you upload and write stays yours. Add only what you may use, and share only what you may share.</p>
  <h2>No guarantee</h2>
  <p>Study sets can hold mistakes. Check what matters against your own sources, and keep a backup.</p>
  <p><a href="/privacy">Privacy Policy</a></p>`;

/**
 * These sentences describe what the service stores and sends, and nothing checks them against the
 * code. A change that keeps other data, contacts another site or moves the setting for deletion
 * has to be carried over here by hand. What depends on the setup is put as a possibility, and the
 * link to /local leads to what is really at work.
 */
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
  <p>No mail does. What you study stays here, but for this:</p>
  <ul>
    <li>
      The page behind a link that you add is fetched from its site, and a video’s captions and player from YouTube.
    </li>
    <li>A topic that you only name, in up to six words, may be looked up in Wikipedia.</li>
    <li>
      Whoever started Kestova may have named a language model or a speech recogniser that runs elsewhere. It gets what
      it works on: your material, pictures, recordings, questions and answers. <a href="/local">Kestova’s own page</a>
      tells what is at work.
    </li>
    <li>An answer may link to a web page, or to a search for your question. That is sent only if you open the link.</li>
    <li>Only an app that was built with keys for it reports how it is used and, on phones, who signs up.</li>
  </ul>
  <p>
    Kestova fetches its own models from huggingface.co, or from the site that a setting names. Nothing of yours goes
    there.
  </p>
  <h2>Deleting it</h2>
  <p>Settings, Account, Data Control, Delete Account. Once you confirm, your account, data and files are gone.</p>
  <p><a href="/terms">Terms of Use</a></p>`;

/**
 * The texts link to /terms and /privacy as absolute paths, so these routes have to be mounted at
 * the root.
 */
export function legalPages() {
  return new Hono()
    .get('/terms', (c) => c.html(page('Terms of Use', TERMS)))
    .get('/privacy', (c) => c.html(page('Privacy Policy', PRIVACY)));
}
