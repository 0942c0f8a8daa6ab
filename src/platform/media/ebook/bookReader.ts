import type { Book, Contents, Location, Rendition } from 'epubjs';
import { chapterAt, placeOf, readChapters } from '@/platform/media/ebook/bookChapters';
import type { BookEvent, BookLook, Chapter } from '@/platform/media/ebook/EbookView.types';
import { closeBook, openBook } from '@/platform/media/ebook/openBook';
import { sealPage } from '@/platform/media/ebook/sealPage';

const STYLE_ID = 'kestova-look';
const SWIPE_DISTANCE = 48;

type Options = { title: string; look: BookLook; report: (event: BookEvent) => void };
export type BookReader = ReturnType<typeof createBookReader>;

function styleSheet({ theme, fontSize }: BookLook) {
  // The made-up id outweighs the book's own important rules.
  const all = 'body:not(#_), body:not(#_) :where(:not(svg, svg *, img, video))';
  return `
    html { font-size: ${fontSize}% !important; background: ${theme.background} !important; }
    body { font-size: 1rem !important; line-height: 1.5; overflow-wrap: break-word; border: 0 !important; }
    pre { white-space: pre-wrap !important; }
    ${all} {
      min-width: 0 !important;
      color: ${theme.text} !important;
      background-color: ${theme.background} !important;
      border-color: ${theme.border} !important;
    }
    body:not(#_) a[href], body:not(#_) a[href] * { color: ${theme.link} !important; }`;
}

const hrefsIn = (chapters: Chapter[]): string[] =>
  chapters.flatMap(({ href, subitems = [] }) => [href, ...hrefsIn(subitems)]);

/** Shows a book in `stage`. Its pages lie in frames that may neither run scripts nor open windows. */
export function createBookReader(stage: HTMLElement, bytes: Promise<ArrayBuffer>, options: Options) {
  let { look } = options;
  let open: { book: Book; rendition: Rendition } | undefined;
  let entries: { href: string; sectionIndex: number; anchor?: string }[] = [];
  let chosenChapter: string | undefined;
  let isClosed = false;

  const report = (event: BookEvent) => void (isClosed || options.report(event));
  const shownPages = () => (open?.rendition.getContents() ?? []) as unknown as Contents[];
  const display = (place: string) => void open?.rendition.display(place).catch(() => report({ type: 'chapterError' }));
  const turn = (way: 'prev' | 'next') => void open?.rendition[way]().catch(() => report({ type: 'chapterError' }));

  function reportLocation({ start, atStart, atEnd }: Location) {
    const page = shownPages()[0]?.document;
    const pageOf = (anchor = '') => {
      const left = page?.getElementById(anchor)?.getBoundingClientRect().left ?? 0;
      return Math.floor(left / stage.clientWidth) + 1;
    };
    const spots = entries.map((entry) => ({
      ...entry,
      page: entry.sectionIndex === start.index ? pageOf(entry.anchor) : 1,
    }));
    report({
      type: 'location',
      location: {
        page: start.displayed.page,
        pageCount: start.displayed.total,
        isAtStart: !!atStart,
        isAtEnd: !!atEnd,
        chapterHref: chapterAt(spots, { sectionIndex: start.index, page: start.displayed.page }, chosenChapter),
      },
    });
  }

  function turnOnSwipes(rendition: Rendition, forwards: 1 | -1) {
    let from: Touch | undefined;
    rendition.on('touchstart', ({ touches }: TouchEvent) => (from = touches.length === 1 ? touches[0] : undefined));
    rendition.on('touchend', ({ changedTouches: [to] }: TouchEvent) => {
      if (!from || !to) return;
      const [across, down] = [to.screenX - from.screenX, to.screenY - from.screenY];
      if (Math.abs(across) > Math.max(SWIPE_DISTANCE, Math.abs(down))) turn(across * forwards < 0 ? 'next' : 'prev');
    });
  }

  async function start() {
    const book = await openBook(await bytes);
    const chapters = await readChapters(book);
    if (isClosed) return closeBook(book);

    entries = hrefsIn(chapters).flatMap((href) => {
      const place = placeOf(book, href);
      const section = href ? book.spine.get(place) : undefined;
      return section ? [{ href, sectionIndex: section.index, anchor: place.split('#')[1] }] : [];
    });
    // Part of the page from the first, so that it is laid out once and never flashes in the book's own colours.
    book.spine.hooks.serialize.register((_output: string, section: { output: string }) => {
      section.output = `${sealPage(section.output)}<style id="${STYLE_ID}">${styleSheet(look)}</style>`;
    });

    const rendition = book.renderTo(stage, {
      width: '100%',
      height: '100%',
      flow: 'paginated',
      spread: 'none',
      allowScriptedContent: false,
    });
    open = { book, rendition };
    rendition.hooks.render.register(({ iframe }: { iframe: HTMLIFrameElement }) => void (iframe.title = options.title));
    rendition.on('relocated', reportLocation);
    rendition.on('displayerror', () => report({ type: 'error' }));
    turnOnSwipes(rendition, (book.packaging.metadata as { direction?: string }).direction === 'rtl' ? -1 : 1);

    await rendition.display();
    report({ type: 'ready', chapters });
  }

  start().catch(() => report({ type: 'error' }));

  return {
    previousPage: () => turn('prev'),
    nextPage: () => turn('next'),

    openChapter(href: string) {
      chosenChapter = href;
      if (open) display(placeOf(open.book, href));
    },

    setLook(newLook: BookLook) {
      const isResized = newLook.fontSize !== look.fontSize;
      look = newLook;
      const place = open?.rendition.location?.start.cfi;
      if (isResized && place) {
        open?.rendition.clear();
        display(place);
        return;
      }
      for (const { document } of shownPages()) document.getElementById(STYLE_ID)?.replaceChildren(styleSheet(look));
    },

    close: () => {
      isClosed = true;
      if (open) closeBook(open.book);
      open = undefined;
    },
  };
}
