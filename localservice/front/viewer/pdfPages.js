// Runs in the viewer's page. Only the pages near the window hold pixels, so a long book stays light.
import { getDocumentProxy, registerImageDecoders } from 'unpdf';

const MAX_CANVAS_WIDTH = 2000;

const main = document.querySelector('main');
const status = document.querySelector('[role=status]');

async function draw(pdf, sheet, number) {
  const page = await pdf.getPage(number);
  const { width, height } = page.getViewport({ scale: 1 });
  sheet.style.aspectRatio = `${width} / ${height}`;

  // Sharper than the screen needs, for those who zoom in.
  const pixels = Math.min(sheet.clientWidth * devicePixelRatio * 2, MAX_CANVAS_WIDTH);
  const viewport = page.getViewport({ scale: pixels / width });
  const canvas = Object.assign(document.createElement('canvas'), { width: viewport.width, height: viewport.height });
  const [{ items }] = await Promise.all([page.getTextContent(), page.render({ canvas, viewport }).promise]);
  // What a canvas holds is never shown, but a screen reader says it.
  canvas.textContent = items.map(({ str, hasEOL }) => (hasEOL ? `${str} ` : str)).join('');
  page.cleanup();
  return canvas;
}

async function show(url) {
  registerImageDecoders();
  const pdf = await getDocumentProxy({ url, disableAutoFetch: true });
  const { width, height } = (await pdf.getPage(1)).getViewport({ scale: 1 });

  for (let number = 1; number <= pdf.numPages; number++) {
    const sheet = Object.assign(document.createElement('section'), { ariaLabel: `Page ${number} of ${pdf.numPages}` });
    sheet.style.aspectRatio = `${width} / ${height}`;
    main.append(sheet);

    let isNear = false;
    async function follow(entries) {
      isNear = entries.at(-1).isIntersecting;
      const content = isNear ? await draw(pdf, sheet, number).catch(() => "This page can't be shown.") : '';
      sheet.replaceChildren(isNear ? content : '');
    }
    new IntersectionObserver(follow, { root: document, rootMargin: '100% 0px' }).observe(sheet);
  }
  status.remove();
}

show(main.dataset.url).catch((error) => {
  status.textContent =
    error.name === 'PasswordException' ? 'This document is locked with a password.' : "This document can't be shown.";
});
