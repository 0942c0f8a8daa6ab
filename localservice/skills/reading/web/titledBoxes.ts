// Panels, cards and glossaries whose titles are titles by their looks alone.
import { tidy } from '../blocks.ts';

const TITLE_CLASS =
  /(?:^|[-_ ])(?:begriff|concept|header|heading|name|t[eé]rm(?:e|ino)?|titel|title|titre|titulo)(?:$|[-_ ])/i;
const OPENS_PANEL = /accord|acord|collaps|panel|toggle/i;
/** What such a box tells beside the text has a way of its own to be read. */
const REMARK_CLASS = /achtung|admonition|alert|callout|code|nav|proof|quiz|theorem|warn/i;
const BLOCKS = 'address, article, dl, div, figure, h1, h2, h3, h4, h5, h6, li, ol, p, pre, section, table, ul';
const UNREAD = 'nav, form, table, footer, label, a, [role=navigation]';
const MOST_WORDS_OF_TITLE = 8;
const FEWEST_WORDS_TOLD = 5;

const wordsOf = (element: Element | null) => tidy(element?.textContent ?? '');
const countOf = (element: Element | null) => wordsOf(element).split(' ').length;

/** Ties a title to the only paragraph of its box, as in "**Delta**: A plain of mud". What else a button opens is a section. */
export function readTitledBoxes(page: Document) {
  for (const button of page.querySelectorAll(':is(h1, h2, h3, h4, h5, h6) > button'))
    button.replaceWith(...button.childNodes);
  /** The looks of titles that surely have their text below them. */
  const known = new Set<string>();
  for (const title of page.querySelectorAll('summary, button, div[class], p[class], span[class]')) {
    if (!looksLikeTitle(title)) continue;
    const label = boxOf(title);
    const told = nextRead(label);
    if (!told || !isProse(told)) continue;
    const after = nextRead(told);
    const isOnly =
      !after || known.has(label.className) || after.className === label.className || /^h\d$/i.test(after.localName);
    const paragraph = onlyParagraphIn(told);
    if (isOnly && paragraph) {
      const [line, term] = [page.createElement('p'), page.createElement('b')];
      term.append(wordsOf(title).replace(/ ?:$/, ''));
      line.append(term, ': ', ...paragraph.childNodes);
      if (label.className) known.add(label.className);
      told.remove();
      label.replaceWith(line);
    } else if (title.localName === 'button') {
      const heading = page.createElement('h6');
      heading.append(wordsOf(title));
      told.prepend(heading);
      label.remove();
    }
  }
}

function looksLikeTitle(element: Element) {
  const words = wordsOf(element);
  const isMarked =
    element.localName === 'summary' ||
    (element.localName === 'button'
      ? OPENS_PANEL.test(element.className) || element.hasAttribute('aria-expanded')
      : TITLE_CLASS.test(element.className));
  return (
    isMarked &&
    /\p{L}{2}/u.test(words) &&
    !/[.,;?]$/.test(words) &&
    countOf(element) <= MOST_WORDS_OF_TITLE &&
    !element.querySelector(BLOCKS) &&
    !element.closest(UNREAD) &&
    !REMARK_CLASS.test(
      `${element.localName === 'button' ? '' : element.className} ${element.parentElement?.className ?? ''}`,
    )
  );
}

/** The outermost element that holds nothing but the title. */
function boxOf(title: Element): Element {
  const outer = title.parentElement;
  const isAlone = outer && outer.localName !== 'body' && !nextRead(title) && wordsOf(outer) === wordsOf(title);
  return isAlone ? boxOf(outer) : title;
}

/** Passes over pictures and lines that are drawn between two texts. */
function nextRead(element: Element): Element | null {
  const next = element.nextElementSibling;
  return next && !wordsOf(next) ? nextRead(next) : next;
}

const isProse = (element: Element) =>
  !/^(?:h\d|script|style|pre|nav|form|table)$/i.test(element.localName) &&
  countOf(element) >= FEWEST_WORDS_TOLD &&
  !element.querySelector('script, style, form, nav') &&
  Array.from(element.querySelectorAll('a'), countOf).reduce((sum, count) => sum + count, 0) * 2 < countOf(element);

function onlyParagraphIn(element: Element): Element | undefined {
  if (/^(?:dl|ol|ul|li)$/i.test(element.localName)) return undefined;
  const [inner, ...others] = element.querySelectorAll(BLOCKS);
  if (!inner) return element;
  return others.length === 0 && wordsOf(inner) === wordsOf(element) ? onlyParagraphIn(inner) : undefined;
}
