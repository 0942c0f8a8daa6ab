import { Hono } from 'hono';
import { html } from 'hono/html';
import { recentFailures } from '../../ground/jobs/failureLog.ts';
import { recentMails, type SentMail } from '../../student/accounts/mailbox.ts';
import { signedInUser } from '../../student/accounts/signedInUser.ts';
import type { Service } from '../../student/service.ts';
import { failuresSection } from './failuresSection.ts';
import { freshness } from './freshness.ts';
import { languageSection } from './languageSection.ts';
import { page, shownTime } from './layout.ts';
import { samplesSection } from './samplesSection.ts';
import { speechSection } from './speechSection.ts';

/** What somebody who runs the service on their own machine needs beside the app. */
export function startPage(service: Service) {
  return new Hono().get('/', async (c) => {
    const user = await signedInUser(service, c.req.raw.headers);
    const mails = recentMails(service.db, c.req.query('to'));
    // Somebody who isn't signed in has most likely come for a mail, so for them the rest goes below those.
    const samples = samplesSection(service.db, user?.id);
    const failures = failuresSection(recentFailures(service.db, user?.id));

    // Going back to this page must show the mail that has come since.
    c.header('Cache-Control', 'no-store');
    return c.html(
      page(
        'Kestova on this machine',
        html`<p class="muted">${user ? `Signed in as ${user.email}.` : 'Nobody is signed in in this browser.'}</p>
          <a class="button" href="/">Open Kestova</a>

          ${await languageSection(service)} ${user && [failures, samples]}

          <h2>Mails</h2>
          <p class="muted">No mail leaves this machine. What would have been sent is here, newest first.</p>
          ${mails.length > 0 ? mails.map(mailCard) : html`<p class="card">No mails yet.</p>`}
          ${!user && [failures, samples]} ${await speechSection(service)}

          <h2>Your data</h2>
          <p>Accounts, study sets and uploads lie in <code>${service.dataFolder}</code>.</p>
          <p class="muted">Copy that folder while the service is stopped to keep a backup.</p>
          ${freshness}`,
      ),
    );
  });
}

function mailCard({ to, subject, text, link, sentAt }: SentMail) {
  return html`<article class="card">
    <h3>${subject}</h3>
    <p class="muted">To ${to}, ${shownTime(sentAt)}</p>
    <p>${text}</p>
    ${link && html`<a class="button" href="${link}">Open the link</a>`}
  </article>`;
}
