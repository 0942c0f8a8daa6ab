import { Readability } from '@mozilla/readability';
import { parseHTML } from 'linkedom';
import { heading, type Reading } from '../blocks.ts';
import { htmlBlocks } from '../documents/html.ts';

/** A page's main text, without its menus, banners and comments. */
export function readArticle(html: string): Reading {
  // A page may leave these tags out, but this parser doesn't add them.
  const whole = /<body[\s>]/i.test(html)
    ? html
    : `<html><body>${html.replace(/<!doctype[^>]*>|<\/?html[^>]*>/gi, '')}</body></html>`;
  const { document } = parseHTML(whole);
  const ownTitle = document.querySelector('body > title');
  if (ownTitle) document.head.append(ownTitle);
  // Formulas are often hidden beside a picture of themselves, and would be thrown away with all that is hidden.
  for (const formula of document.querySelectorAll('span[style] > math')) formula.parentElement?.replaceWith(formula);

  const article = new Readability(document, { keepClasses: true }).parse();
  const blocks = htmlBlocks(article?.content ?? '');
  const title = article?.title ?? undefined;
  return { title, blocks: title && blocks.some(Boolean) ? [heading(1, title), ...blocks] : blocks };
}
