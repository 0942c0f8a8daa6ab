/*
 * Wraps a title and a body into a complete HTML document. `page` adds the heading, the column and
 * the common style, and passes them to htmlDocument, which can also be called with another style.
 * Plain strings are escaped by Hono's `html` on the way, while markup that `html` made goes in as
 * it is.
 */
import { html, raw } from 'hono/html';

/**
 * `html` gives a string or, if a part of it is asynchronous, a promise of one. This type covers
 * both, and either can be nested in another template.
 */
export type Markup = ReturnType<typeof html>;

/** The app's colours, for whichever scheme is in force. */
export const COLOURS = `
  :root {
    color-scheme: light dark;
    --page: light-dark(#faf8f6, #111); --card: light-dark(#fff, #1c1c1c); --line: light-dark(#ece5e0, #2c2c2c);
    --text: light-dark(#1e1822, #f6f2ef); --muted: light-dark(#6b6070, #a39ea0); --link: light-dark(#1754d8, #7aa2ff);
  }
`;

/**
 * The colours come from variables that use `light-dark()`, which follows the `color-scheme` set in
 * COLOURS. The marker of a summary has its `content` twice: a browser that doesn't know the form
 * with alternative text drops the second and keeps the first, and others don't read the sign
 * aloud.
 */
const STYLE = `${COLOURS}
  * { box-sizing: border-box; }
  body { margin: 0; background: var(--page); color: var(--text); font: 16px/1.5 system-ui, sans-serif; }
  main { max-width: 640px; margin: 0 auto; padding: 40px 20px; }
  h1 { margin: 0 0 8px; font-size: 28px; line-height: 1.2; }
  h2 { margin: 32px 0 12px; font-size: 18px; }
  h3 { margin: 0; font-size: 16px; }
  p { margin: 8px 0; }
  a { color: var(--link); }
  a, code, article { overflow-wrap: anywhere; }
  .muted { color: var(--muted); font-size: 14px; }
  .card { margin: 12px 0; padding: 16px 20px; border: 1px solid var(--line); border-radius: 16px; background: var(--card); }
  label { display: block; margin: 12px 0; font-weight: 600; }
  input { display: block; width: 100%; min-height: 44px; margin-top: 4px; padding: 0 12px; font: inherit; font-weight: 400;
    border: 1px solid var(--muted); border-radius: 12px; background: var(--page); color: inherit; }
  .choice { display: flex; align-items: center; gap: 12px; cursor: pointer; }
  .choice input { width: 20px; margin: 0; accent-color: #1754d8; }
  .choice .muted { font-weight: 400; }
  button, .button { display: inline-flex; align-items: center; min-height: 44px; margin: 8px 8px 8px 0; padding: 0 20px;
    border: 0; border-radius: 12px; background: #1754d8; color: #fff; font: inherit; font-weight: 600;
    text-decoration: none; cursor: pointer; }
  progress { display: block; width: 100%; height: 8px; margin: 16px 0 8px; appearance: none; border: 0;
    border-radius: 4px; overflow: hidden; background: var(--line); }
  progress::-webkit-progress-bar { background: var(--line); }
  progress::-webkit-progress-value { background: var(--link); }
  progress::-moz-progress-bar { background: var(--link); }
  .card h2 { margin: 0 0 8px; }
  ul { margin: 8px 0; padding-left: 20px; }
  summary { display: flex; align-items: center; min-height: 44px; color: var(--link); cursor: pointer; }
  summary::before { content: '›'; content: '›' / ''; width: 16px; font-size: 20px; }
  [open] > summary::before { transform: rotate(90deg); transform-origin: 4px 55%; }
  button.quiet { background: var(--line); color: var(--text); }
`;

/**
 * Takes milliseconds or a date string. The language is fixed, but the time zone is that of the
 * machine on which the service runs.
 */
export function shownTime(time: number | string) {
  return new Date(time).toLocaleString('en', { dateStyle: 'medium', timeStyle: 'short' });
}

/**
 * The style goes in raw, because a browser doesn't decode entities inside <style> and escaped
 * quotes would break the rules. It must therefore come from the code and not from a request,
 * whereas a plain string as title or body is escaped.
 */
export function htmlDocument(title: string, style: string, body: Markup) {
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <style>
          ${raw(style)}
        </style>
      </head>
      <body>
        ${body}
      </body>
    </html>`;
}

/** A plain page of the service, in the app's colours. */
export function page(title: string, body: Markup) {
  // The title appears twice, in the browser's tab and as the heading, so a body needs no h1 of its
  // own.
  return htmlDocument(
    title,
    STYLE,
    html`<main>
      <h1>${title}</h1>
      ${body}
    </main>`,
  );
}
