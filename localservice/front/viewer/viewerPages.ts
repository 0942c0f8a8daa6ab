/*
 * Builds the viewer's pages as HTML, all through one frame with the same style. Messages,
 * addresses and document text pass through the html tag, which escapes them. Only strings put
 * together here go in raw: the import map and the element tags. A PDF page is just a shell that
 * its script fills in the browser, while text is turned into markup here, block by block.
 */
import { html, raw } from 'hono/html';
import { htmlDocument, type Markup } from '../pages/layout.ts';

export const VIEWER_PATH = '/viewerng';

const STYLE = `
  :root { color-scheme: light dark; }
  body { margin: 0; background: light-dark(#faf8f6, #111); color: light-dark(#1e1822, #f6f2ef); font: 17px/1.6 system-ui, sans-serif; }
  main { max-width: 900px; margin: 0 auto; padding: 12px; }
  article { max-width: 680px; margin: 0 auto; padding: 0 8px 32px; overflow-wrap: anywhere; }
  h1, h2, h3, h4 { margin: 1.4em 0 0.4em; line-height: 1.25; }
  h1 { font-size: 26px; }
  h2 { font-size: 21px; }
  p, ul { margin: 0.6em 0; white-space: pre-line; unicode-bidi: plaintext; }
  section { margin-bottom: 12px; background: #fff; color: #1e1822; box-shadow: 0 1px 4px #0003; overflow: hidden; }
  canvas, video, img { display: block; width: 100%; }
  [role=status] { margin: 30vh 24px 0; text-align: center; color: light-dark(#6b6070, #a39ea0); }
`;

/** The PDF library names its parts as Node does. */
export const IMPORT_MAP = JSON.stringify({
  imports: {
    unpdf: `${VIEWER_PATH}/scripts/index.mjs`,
    'unpdf/pdfjs': `${VIEWER_PATH}/scripts/pdfjs.mjs`,
    '#pdfjs-decoders': `${VIEWER_PATH}/scripts/pdfjs-decoders.mjs`,
  },
});

const viewerPage = (title: string, body: Markup) => htmlDocument(title, STYLE, body);

export function messagePage(title: string, message: string) {
  return viewerPage(title, html`<main><p role="status">${message}</p></main>`);
}

/**
 * The script reads the address from data-url, and removes the status line or writes its failure
 * there. The import map has to come before the module that relies on it, and goes in raw because
 * escaped quotes would break the JSON and no longer match the hash in the content policy.
 */
export function pdfPage(title: string, url: string) {
  return viewerPage(
    title,
    html`<main data-url="${url}"><p role="status">Loading document...</p></main>
      ${raw(`<script type="importmap">${IMPORT_MAP}</script>`)}
      <script type="module" src="${VIEWER_PATH}/scripts/pdfPages.js"></script>`,
  );
}

export function recordingPage(title: string, url: string) {
  return viewerPage(title, html`<main><video src="${url}" controls></video></main>`);
}

/** Shows material: its headings, list items and bold words, and everything else as it stands. */
export function textPage(title: string, text: string) {
  return viewerPage(
    title,
    html`<main>
      <article>
        ${text
          .replace(/^```$/gm, '')
          .split(/\n{2,}/)
          .map(blockMarkup)}
      </article>
    </main>`,
  );
}

function blockMarkup(block: string) {
  // A block that doesn't match stays whole as a paragraph. The dot stops at a line break, so a
  // heading with text right below it doesn't match either.
  const [, marks = '', text = block] = /^(#{1,6}|-) (.*)$/.exec(block) ?? [];
  // Splitting on a captured group puts the bold words at the odd places: "Use **a** now" becomes
  // "Use ", "a", " now".
  const words = text.split(/\*\*([^*\n]+)\*\*/).map((part, index) => (index % 2 ? html`<b>${part}</b>` : part));
  // Headings stop at h4: "## Cells" gives h2, six marks give h4.
  const tag = marks === '-' ? 'li' : marks ? `h${Math.min(marks.length, 4)}` : 'p';
  const element = html`${raw(`<${tag} dir="auto">`)}${words}${raw(`</${tag}>`)}`;
  // Blocks are handled singly, so each list item gets a list of its own.
  return tag === 'li' ? html`${raw('<ul>')}${element}${raw('</ul>')}` : element;
}
