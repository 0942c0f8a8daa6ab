import { extensionOf } from '../../../src/contract/rules/sourceFiles.ts';
import { wordsOf } from '../../ground/language/words.ts';
import { withoutTimes } from '../transcription/withoutTimes.ts';
import { withoutFrontMatter } from '../writing/cleaning/frontMatter.ts';
import { withoutTex } from './formulaText.ts';

const LONGEST = 80;

/** Cut at the end of a word, where there is one. */
export function asName(text: string) {
  const name = withoutTex(text)
    .replace(/[\s\p{Cc}]+/gu, ' ')
    .trim();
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
/** "IMG_2041", "Neue Aufnahme 5", "Scanned Document (3)" */
const OF_ITS_KIND =
  /^(?:(?:new|neue|nueva|nouvel|nuova|adobe|scanned)[ _])?(?:img|image|photo|scan|camscanner|document|download|audio|voice|recording|(?:sprach)?aufnahme|grabaci[oó]n|enregistrement|registrazione)[\d_ .()-]*$/i;

/** Nothing for a name that a camera or a program made up. */
export function nameOfFile(filename: string) {
  const stem = extensionOf(filename) ? filename.slice(0, filename.lastIndexOf('.')) : filename;
  const isMadeUp = !/\p{L}/u.test(stem) || NUMBER_ONLY.test(stem) || OF_ITS_KIND.test(stem);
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

/** What programs fill in where the author gave no title: a path, the name of a file, or their own. */
const NO_TITLE =
  /^(?:untitled|title|document|(?:powerpoint[ -])?pr[eéä]sentation|slide|folie|diapositiv)\b.{0,14}$|^(?:microsoft |adobe |camscanner|https?:|scanned (?:with|using|by|from|document)|scan[ _]?\d)|\.[a-z]{3,4}$|\\|(?:\/[^/ ]+){2}/i;

const CONTENTS =
  /^(?:(?:table of )?contents|inhalt(?:sverzeichnis)?|sommaire|table des matières|índice|sumário|目录|目次)$/i;

/** "Unit 7", which many texts are called */
const NUMBERED = /^\p{L}+[ .]*(?:\d+|[ivx]+)$/iu;

/** Lines such as the author's may stand above a title. */
const MOST_LINES_ABOVE = 3;
const LONGEST_LINE_ABOVE = 120;

const isNamed = (text: string) => (text.match(/\p{L}/gu)?.length ?? 0) * 2 > text.replace(/\s/g, '').length;

/** The heading that opens a text. One within it names only a part. */
function openingHeading(text: string) {
  const blocks = text.slice(0, 2000).split('\n\n');
  const first = blocks.findIndex((block) => block.startsWith('#') && !CONTENTS.test(withoutMarks(block)));
  const above = blocks.slice(0, Math.max(0, first));
  if (first < 0 || above.length > MOST_LINES_ABOVE || above.some((line) => line.length > LONGEST_LINE_ABOVE))
    return undefined;
  const end = blocks.findIndex((block, index) => index > first && !block.startsWith('#'));
  const headings = blocks.slice(first, end < 0 ? undefined : end).map((block) => ({
    level: block.indexOf(' '),
    words: withoutMarks(block)
      .replace(/^\d{1,2}[.)] (?=\p{Lu})/u, '')
      .replace(/ ?:$/, ''),
  }));
  const level = Math.min(...headings.map((heading) => heading.level));
  // A short line in bold is a title only where nothing stands above it.
  if (level > 3 && above.length > 0) return undefined;
  const [name = '', next] = headings.filter((heading) => heading.level === level).map(({ words }) => words);
  if (!NUMBERED.test(name)) return isNamed(name) ? name : undefined;
  return next && `${name}: ${next}`;
}

/** Whoever saves a file under another name, or begins with a form, leaves the title of the one before in it. */
function isSaidIn(title: string, text: string) {
  const opening = wordsOf(text.slice(0, 600).toLowerCase());
  const words = wordsOf(title.toLowerCase());
  return words.filter((word) => opening.includes(word)).length * 3 >= words.length * 2;
}

/**
 * A document's own title, or else the heading that opens it. Nothing where its file's name will tell more. `isSure` tells
 * that the title was given for readers.
 */
export function titleOf(title: string | undefined, text: string, isSure = false) {
  const own = NO_TITLE.test(title?.trim() ?? '') ? '' : asName(title ?? '');
  const isTitle = /\p{L}{2}/u.test(own);
  if (isTitle && isSure) return own;
  const heading = openingHeading(text);
  // "CS 70" stands above "CS 70 Cheat Sheet", and "Assignment" on whatever its form was used for.
  const isWhole = own.includes(' ') && !heading?.startsWith(`${own} `);
  if (isTitle && (heading ? isWhole && isSaidIn(own, text) : own.includes(' ') || isSaidIn(own, text))) return own;
  return heading && asName(heading);
}

/** Material as a person reads it, without the marks of headings, code, links and bold words. */
export function withoutMarks(text: string) {
  return text
    .replace(/^(#{1,6} |```\n)/gm, '')
    .replace(/\*\*([^*\n]+)\*\*/g, '$1')
    .replace(/(?<!!)\[([^[\]\n]+)\]\([^()\s]+\)/g, '$1');
}
