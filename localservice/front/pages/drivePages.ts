/*
 * Shows a file picker and sends its answer to the address that allowedRedirect finds for the
 * request. The form has no action, so the parameters of the GET are still in the query of the
 * POST, while the chosen ids come in the body. Consent leads to a code, cancelling to an error,
 * and both carry the state back.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { DRIVE_RETURN_NAME } from '../../../src/contract/rules/driveRedirect.ts';
import { allowedRedirect, DRIVE_CONSENT_PATH, issueDriveCode } from '../../student/drive/access.ts';
import { DRIVE_FILES } from '../../student/drive/sampleFiles.ts';
import type { Service } from '../../student/service.ts';
import { page } from './layout.ts';

/** Where Google Drive's consent and file picker would be, and the page to which they lead a browser back. */
export function drivePages({ db, origin }: Service) {
  return new Hono()
    .get(DRIVE_CONSENT_PATH, (c) => c.html(pickerForm()))

    .post(DRIVE_CONSENT_PATH, async (c) => {
      const { appScheme, webOrigin, state = '', code_challenge: challenge } = c.req.query();
      const redirect = allowedRedirect(origin, { appScheme, webOrigin });
      // The picker itself opens without this check. A POST with no permitted address has nowhere
      // to send an error, so it gets a notice instead of a redirect.
      if (!redirect || !challenge) return c.html(notice('Start the import again from Kestova.'), 400);

      const form = new URLSearchParams(await c.req.text());
      // Each ticked box posts its own `file` field: ticking a and b gives "a,b" in
      // picked_file_ids, and ticking nothing gives an empty list, still with a code.
      const fileIds = form.getAll('file');
      // The Cancel button has no value and posts an empty string, so its presence is tested, not
      // its content.
      const answer = form.has('cancel')
        ? new URLSearchParams({ state, error: 'access_denied' })
        : new URLSearchParams({
            state,
            code: issueDriveCode(db, { state, challenge, fileIds }),
            picked_file_ids: fileIds.join(','),
          });
      return c.redirect(`${redirect}?${answer.toString()}`, 303);
    })

    .get(`/${DRIVE_RETURN_NAME}`, (c) => c.html(notice('You can close this window and go back to Kestova.')));
}

const notice = (text: string) => page('Google Drive', html`<p>${text}</p>`);

function pickerForm() {
  return page(
    'Google Drive',
    html`<p class="muted">
        This page is a stand-in, and nothing is sent to Google. It holds the same sample files for everybody.
      </p>
      <form method="post" class="card">
        <h3>Choose the files that Kestova may read</h3>
        ${DRIVE_FILES.map(
          ({ id, filename, note }) =>
            html`<label class="choice">
              <input type="checkbox" name="file" value="${id}" />
              <span>${filename}<br /><span class="muted">${note}</span></span>
            </label>`,
        )}
        <button>Allow</button>
        <button name="cancel" class="quiet">Cancel</button>
      </form>`,
  );
}
