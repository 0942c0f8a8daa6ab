import { Hono } from 'hono';
import { getCookie } from 'hono/cookie';
import { html, raw } from 'hono/html';
import { issueCaptchaToken } from '../../student/accounts/captcha.ts';
import { TICKET_MS } from '../../student/accounts/tickets.ts';
import type { Service } from '../../student/service.ts';

/** Set by a test switch: the message that the page posts in that browser, instead of passing. */
export const CAPTCHA_OUTCOME_COOKIE = 'test-captcha-outcome';

const STYLE = `
  html, body { height: 100%; margin: 0; }
  body { --card: #fff; --text: #1e1822; --line: #6b6070; }
  body.dark { --card: #1c1c1c; --text: #f6f2ef; --line: #a39ea0; }
  button:not([hidden]) { display: flex; align-items: center; gap: 12px; width: 100%; height: 100%; padding: 0 20px;
    border: 0; border-radius: 12px; background: var(--card); color: var(--text); font: 16px system-ui, sans-serif;
    outline-offset: -4px; cursor: pointer; }
  button::before { content: ''; width: 20px; height: 20px; border: 2px solid var(--line); border-radius: 6px; }
`;

// The app has no timer or retry of its own, so the page renews its token and tries again after a failure.
const SCRIPT = `
  const challenge = document.querySelector('button');

  function post(type, token) {
    const text = JSON.stringify({ type, token });
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else parent.postMessage(text, location.origin);
  }

  async function pass() {
    challenge.hidden = true;
    try {
      const answer = await fetch('/local/captcha', { method: 'POST' });
      post('success', (await answer.json()).token);
      setTimeout(() => { post('expired'); pass(); }, ${TICKET_MS - 30_000});
    } catch {
      post('error');
      setTimeout(pass, 3000);
    }
  }

  challenge.onclick = pass;
  const { outcome } = document.body.dataset;
  challenge.hidden = outcome !== 'interactive';
  post(outcome || 'hidden');
  if (!outcome) pass();
`;

/** The captcha's stand-in. On one's own machine there are no bots to keep out, so it passes by itself. */
export function captchaPage({ db, testMode }: Service) {
  return new Hono()
    .post('/local/captcha', (c) => c.json({ token: issueCaptchaToken(db) }))
    .get('/mobile-turnstile.html', (c) => {
      c.header('Cache-Control', 'no-store');
      return c.html(
        html`<!doctype html>
          <html lang="en">
            <head>
              <meta charset="utf-8" />
              <meta name="viewport" content="width=device-width, initial-scale=1" />
              <title>Security check</title>
              <style>
                ${raw(STYLE)}
              </style>
            </head>
            <body
              class="${c.req.query('theme') === 'dark' ? 'dark' : 'light'}"
              data-action="${c.req.query('action')}"
              data-outcome="${testMode ? getCookie(c, CAPTCHA_OUTCOME_COOKIE) : ''}"
            >
              <button hidden>I am human</button>
              ${raw(`<script>${SCRIPT}</script>`)}
            </body>
          </html>`,
      );
    });
}
