import type { PrintJob, PrintOutcome } from '@/platform/otherApps/printing.types';

/** A picture that never arrives must not hold up the rest. */
const PICTURE_PATIENCE_MS = 10_000;
/** Some browsers return from `print` while their dialog still reads the frame. */
const FRAME_LIFE_MS = 5 * 60_000;

let lastFrame: HTMLIFrameElement | undefined;

function hiddenFrame(html: string, title: string) {
  const frame = Object.assign(document.createElement('iframe'), { srcdoc: html, title, tabIndex: -1 });
  // Without "allow-scripts": the page can be printed, and can do nothing itself.
  frame.setAttribute('sandbox', 'allow-same-origin allow-modals');
  frame.setAttribute('aria-hidden', 'true');
  frame.style.cssText = 'position:fixed;top:0;left:0;width:0;height:0;border:0;visibility:hidden';
  return frame;
}

/** Opens the browser's print dialog for the page, where the user can save it as a PDF. */
export async function printToPdf({ html, fileName }: PrintJob): Promise<PrintOutcome> {
  const frame = hiddenFrame(html, fileName);
  await new Promise((resolve) => {
    frame.onload = resolve;
    setTimeout(resolve, PICTURE_PATIENCE_MS);
    document.body.append(frame);
  });
  lastFrame?.remove();
  lastFrame = frame;
  setTimeout(() => frame.remove(), FRAME_LIFE_MS);

  const page = frame.contentWindow;
  if (!page) throw new Error('The page to print did not load');
  // Browsers suggest a file name from the title, some from the frame's and some from the tab's.
  const tabTitle = document.title;
  document.title = page.document.title = fileName;
  try {
    page.print();
  } finally {
    document.title = tabTitle;
  }
  return { kind: 'handedOver' };
}
