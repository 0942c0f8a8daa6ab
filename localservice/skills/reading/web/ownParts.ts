// Parts of a lesson whose names or tags sound like those of a site, and would be thrown away with it.
import { tidy } from '../blocks.ts';

const TITLES = 'h1, h2, h3, h4, h5, h6';
const PART_OF_SITE = /^(?:comments?|footer|header|menu|related|sidebar|social|sponsors?)$/;
const CONTROLS = 'nav, form, a, button';
const FEWEST_WORDS_OF_PROSE = 8;

const wordsOf = (element: Element | null) => tidy(element?.textContent ?? '');
const plainly = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

export function keepOwnParts(page: Document) {
  forgetIdsOfTitles(page);
  for (const box of page.querySelectorAll('[role=alert], [role=complementary]')) box.removeAttribute('role');
  for (const top of page.querySelectorAll('main [class*=-header], article [class*=-header], section [class*=-header]'))
    if (!top.querySelector(CONTROLS)) top.removeAttribute('class');
  for (const aside of page.querySelectorAll('main aside, article aside, section aside'))
    if (isProse(aside)) replaceByBox(aside, page);
}

/** "social-order" and "comment-respirer" are made from the titles "Social order" and "Comment respirer ?". */
function forgetIdsOfTitles(page: Document) {
  for (const title of page.querySelectorAll(TITLES)) title.removeAttribute('id');
  for (const part of page.querySelectorAll('section[id], div[id], article[id]')) {
    const id = plainly(part.id);
    const title = plainly(wordsOf(part.querySelector(TITLES)));
    if (!PART_OF_SITE.test(id) && id.split(/[-_]+/).every((word) => title.includes(word))) part.removeAttribute('id');
  }
}

const isProse = (element: Element) =>
  wordsOf(element).split(' ').length >= FEWEST_WORDS_OF_PROSE && !element.querySelector(CONTROLS);

function replaceByBox(element: Element, page: Document) {
  const box = page.createElement('div');
  box.append(...element.childNodes);
  element.replaceWith(box);
}
