import { withoutTimes } from '../writing/cleaning/captions.ts';
import { withoutFrontMatter } from '../writing/cleaning/frontMatter.ts';
import { extensionOf } from './sourceKinds.ts';

const LONGEST = 80;

/** Cut at the end of a word, where there is one. */
export function asName(text: string) {
  const name = text.replace(/[\s\p{Cc}]+/gu, ' ').trim();
  if (name.length <= LONGEST) return name;
  const start = name.slice(0, LONGEST).replace(/[\ud800-\udbff]$/, '');
  return `${start.replace(/(?<=.{40})[\s,;:]+\S*$/, '')}…`;
}

/** "Tue, Dec 29, 3:30 PM": what says no name of its own is told from the rest by when it came. */
export function nameOfMoment(time: number, language: string) {
  const form = { weekday: 'short', day: 'numeric', month: 'short', hour: 'numeric', minute: '2-digit' } as const;
  const name = new Intl.DateTimeFormat(language, form).format(time);
  return name.charAt(0).toLocaleUpperCase(language) + name.slice(1);
}

const NUMBER_ONLY = /^([\da-f-]{24,}|pxl[\d_ -]{8,}|[\d_ -]{8,})$/i;
/** "IMG_2041", "Neue Aufnahme 5" */
const OF_ITS_KIND =
  /^(?:(?:new|neue|nueva|nouvel|nuova)[ _])?(?:img|image|photo|audio|voice|recording|(?:sprach)?aufnahme|grabaci[oó]n|enregistrement|registrazione)[\d_ -]*$/i;

/** Nothing for a name that a camera or a program made up. */
export function nameOfFile(filename: string) {
  const stem = extensionOf(filename) ? filename.slice(0, filename.lastIndexOf('.')) : filename;
  const isMadeUp = NUMBER_ONLY.test(stem) || OF_ITS_KIND.test(stem);
  return isMadeUp ? undefined : asName(stem.replaceAll('_', ' ')) || undefined;
}

const LIST_MARK = /^(?:[-–—*+•◦▪‣·]|\d{1,3}[.)])\s+/u;

/** "title: Tides", among what notes tell their program before they begin */
const OWN_TITLE = /^(?:title|titel|titre|t[ií]tulo) ?[:=] *["']?(.*?)["']?\s*$/im;

/** Its own title, the heading that a text begins with, or else its first words. */
export function nameOfText(text: string) {
  const opening = text.trimStart().slice(0, 10_000);
  const body = withoutFrontMatter(opening).trimStart();
  const [, title = ''] = (body !== opening && OWN_TITLE.exec(opening)) || [];
  const [firstLine = ''] = withoutTimes((title || body).slice(0, 1000).split('\n')).filter(Boolean);
  const [firstSentence = ''] = withoutMarks(firstLine.replace(LIST_MARK, '')).split(/(?<=\p{L}{4})[.!?](?:\s|$)|。/u);
  return asName(firstSentence) || undefined;
}

/** What programs fill in where the author gave no title. */
const NO_TITLE =
  /^(untitled|title|document|(powerpoint[ -])?pr[eéä]sentation|slide|folie|diapositiv)\b.{0,14}$|^(?:microsoft|adobe) |\.[a-z]{3,4}$/i;

const CONTENTS =
  /^(?:(?:table of )?contents|inhalt(?:sverzeichnis)?|sommaire|table des matières|índice|sumário|目录|目次)$/i;

/** A document's own title, or else its first heading. */
export function titleOf(title: string | undefined, text: string) {
  const own = asName(title ?? '');
  if (/\p{L}{2}/u.test(own) && !NO_TITLE.test(own)) return own;
  const headings = Array.from(text.slice(0, 2000).matchAll(/^(#{1,6}) (.+)/gm), ([, signs = '', words = '']) => ({
    level: signs.length,
    words: withoutMarks(words),
  })).filter(({ words }) => !CONTENTS.test(words));
  const heading = headings.toSorted((one, other) => one.level - other.level)[0]?.words;
  return heading && asName(heading.replace(/^\d{1,2}[.)] (?=\p{Lu})/u, ''));
}

/** Material as a person reads it, without the marks of headings, code, links and bold words. */
export function withoutMarks(text: string) {
  return text
    .replace(/^(#{1,6} |```\n)/gm, '')
    .replace(/\*\*([^*\n]+)\*\*/g, '$1')
    .replace(/(?<!!)\[([^[\]\n]+)\]\([^()\s]+\)/g, '$1');
}
