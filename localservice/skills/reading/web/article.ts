import { Readability } from '@mozilla/readability';
import { parseHTML } from 'linkedom';
import { heading, tidy, type Reading } from '../blocks.ts';
import { htmlBlocks } from '../documents/html.ts';
import { parseMarkup } from '../documents/markup.ts';
import { keepOwnParts } from './ownParts.ts';
import { readTitledBoxes } from './titledBoxes.ts';

/** What stands around the text of a page. */
const AROUND =
  'nav, header, footer, aside, form, button, script, style, noscript, template, [role=navigation], [role=search], [hidden], [id*=comment], [class*=comment], [class*=cookie]';
const LEAST_SHARE = 0.5;
const MOST_LEVELS = 1000;
/** A letter that stands for a picture. */
const ICON = /^\p{Script=Latin}$/u;

/** A page's main text, without its menus, banners and comments. */
export function readArticle(html: string): Reading {
  // A page may leave these tags out, but this parser doesn't add them.
  const whole = /<body[\s>]/i.test(html)
    ? html
    : `<html><body>${html.replace(/<!doctype[^>]*>|<\/?html[^>]*>/gi, '')}</body></html>`;
  // Finding the text takes ten seconds for so many, and minutes for more.
  parseMarkup(whole, {}, MOST_LEVELS);
  const { document } = parseHTML(whole);
  const ownTitle = document.querySelector('body > title');
  if (ownTitle) document.head.append(ownTitle);
  // Formulas are often hidden beside a picture of themselves, and would be thrown away with all that is hidden.
  for (const formula of document.querySelectorAll('span[style] > math')) formula.parentElement?.replaceWith(formula);
  // A marked word that explains itself in a small window belongs to its sentence.
  for (const word of document.querySelectorAll(':is(b, strong, em, dfn) > span')) word.removeAttribute('class');
  // Slides that a program made of notes are drawn pictures, each with its text in a frame.
  for (const text of document.querySelectorAll('svg > foreignObject > section'))
    text.closest('svg')?.before(...text.childNodes);
  removeOptions(document);
  readTitledBoxes(document);
  keepOwnParts(document);
  setNotesApart(document);
  for (const word of document.querySelectorAll('p span[class], li span[class]'))
    if (isMarkedTerm(word)) setBold(word, document);

  const named = headingIn(document);
  const opening = htmlBlocks(openingOf(document));
  const page = document.body.cloneNode(true) as Element;
  const article = new Readability(document, { keepClasses: true }).parse();
  const title = named ?? article?.title ?? '';
  const told = htmlBlocks(fullerOf(article?.content ?? '', page)).filter((block) => !ICON.test(block));
  const blocks = [...opening.filter((block) => !told.includes(block)), ...told];
  return { title: title || undefined, blocks: title && blocks.some(Boolean) ? [heading(1, title), ...blocks] : blocks };
}

const FEWEST_WORDS_OF_OPENING = 6;

/** The sentence below a page's title, which many set into its banner, may say what the whole page is about. */
function openingOf(page: Document) {
  const opening = page.querySelector('header h1 + p');
  const words = opening ? wordsOf(opening) : '';
  return opening && words.endsWith('.') && words.split(' ').length >= FEWEST_WORDS_OF_OPENING ? opening.outerHTML : '';
}

/** What a page's own quiz offers to choose from is mostly wrong. */
function removeOptions(page: Document) {
  const isChoice = (field: Element | null) => /^(?:radio|checkbox)$/.test(field?.getAttribute('type') ?? '');
  for (const label of page.querySelectorAll('label')) {
    const named = label.getAttribute('for');
    if (isChoice(label.querySelector('input')) || (named && isChoice(page.getElementById(named)))) label.remove();
  }
}

/** How pages name the looks of their technical terms. */
const TERM_CLASS =
  /(?:^|[-_ ])(?:begriff|concept|dfn|fachbegriff|fachwort|glossar|glossary|key-?term|key-?word|mot-cle|notion|term|termino|vocab|vocabulary)(?:$|[-_ ])/i;
const MOST_WORDS_OF_TERM = 5;

const isMarkedTerm = (word: Element) =>
  TERM_CLASS.test(word.className) &&
  word.children.length === 0 &&
  !word.closest('b, strong, dfn, a') &&
  wordsOf(word).split(' ').length <= MOST_WORDS_OF_TERM;

function setBold(word: Element, page: Document) {
  const bold = page.createElement('b');
  bold.append(...word.childNodes);
  word.replaceWith(bold);
}

const FEWEST_WORDS_OF_NOTE = 4;

/** Textbooks write what a term means right behind it, and show it in the margin. Here it follows the paragraph. */
function setNotesApart(page: Document) {
  const latest = new Map<Element, Element>();
  for (const words of page.querySelectorAll('p span, li span')) {
    const [term, note, ...others] = words.childNodes as Iterable<Element>;
    const areTwo = term?.nodeType === 1 && note?.nodeType === 1 && others.length === 0;
    const paragraph = words.closest('p, li');
    if (!areTwo || !paragraph || wordsOf(note).split(' ').length < FEWEST_WORDS_OF_NOTE) continue;
    const label = page.createElement('b');
    label.append(wordsOf(term).replace(/(?<=\p{L})\(/u, ' ('));
    const line = page.createElement('p');
    line.append(label.cloneNode(true), ': ', ...note.childNodes);
    words.replaceWith(label);
    const above = latest.get(paragraph) ?? paragraph;
    if (above.localName === 'p') above.after(line);
    else above.append(line);
    latest.set(paragraph, line);
  }
}

const wordsOf = (element: Element) => tidy(element.textContent ?? '').replace(/[¶#§]$/, '');

/** "Rivers - The Encyclopedia of the North" is the page on "Rivers". */
function headingIn(page: Document) {
  const title = tidy(page.title);
  const namedIn = (titles: string) =>
    Array.from(page.querySelectorAll(titles), wordsOf).filter((words) => words && title.includes(words));
  // A book names itself above each of its chapters.
  return namedIn('h1, h2').find((words) => title.startsWith(words)) ?? namedIn('h1')[0];
}

/** Where a page is made of many small boxes, only one of them may have been taken for its text. */
function fullerOf(article: string, page: Element) {
  for (const element of page.querySelectorAll(AROUND)) element.remove();
  const { document } = parseHTML(`<html><body>${article}</body></html>`);
  return unlinked(document.body) < unlinked(page) * LEAST_SHARE ? page.innerHTML : article;
}

const lengthOf = (element: Element) => wordsOf(element).length;

const unlinked = (element: Element) =>
  lengthOf(element) - Array.from(element.querySelectorAll('a'), lengthOf).reduce((sum, length) => sum + length, 0);
