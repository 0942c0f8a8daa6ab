import { html } from 'hono/html';
import type { LoggedFailure } from '../../ground/jobs/failureLog.ts';
import { shownTime } from './layout.ts';

/** Why a reading or a method failed, which the app has no place to say. */
export function failuresSection(failures: LoggedFailure[]) {
  if (failures.length === 0) return undefined;
  return html`<h2>What went wrong</h2>
    ${failures.map(
      ({ title, reason, failedAt }) =>
        html`<article class="card">
          <h3>${title}</h3>
          <p class="muted">${shownTime(failedAt)}</p>
          <p>${reason}</p>
        </article>`,
    )}`;
}
