import { ENGLISH_SMALL_WORDS, isUnspaced, wordSet, wordsOf } from '../../language/words.ts';
import { withAccentsJoined } from './accents.ts';
import { withCallouts } from './callouts.ts';
import { withoutTimes } from './captions.ts';
import { withColumns } from './columns.ts';
import { withoutContents } from './contents.ts';
import { namedForDefinition, withDefinitionNamed } from './definitionTitles.ts';
import { withFencedBoxes, withPanelsAsBoxes } from './fencedBoxes.ts';
import { withoutFrontMatter } from './frontMatter.ts';
import { withHtmlTables } from './htmlTables.ts';
import { withoutLineNumbers } from './lineNumbers.ts';
import { withLabelsJoined } from './loneLabels.ts';
import { withMarginNotes } from './marginNotes.ts';
import { BOLD_END, BOLD_START, FORMULA, sealFormulas, stripMarkup, withoutBold } from './markup.ts';
import { BELOW, POINT_END, POINTS, withNestedPoints } from './nestedPoints.ts';
import { withoutPageMargins } from './pageMargins.ts';
import { asksQuestion, endsInStop } from './sentences.ts';
import { withStudyCards } from './studyCards.ts';
import { tableIn, withReadTables, type Table } from './tables.ts';

/**
 * `level` tells how deep a heading stands, 1 for a title. `table` holds the rows, the first of which may be its titles.
 * `isDefinition`: written as a term with its meaning behind a colon on the line below.
 */
export type Block = {
  kind: 'heading' | 'paragraph' | 'item';
  text: string;
  level?: number;
  table?: Table;
  isDefinition?: boolean;
  /** The first point set in below a term, which is the block before it. */
  isBelowTerm?: boolean;
  /** The points that stood below the term of this line. */
  points?: string[];
};

/** Of a heading that nothing but its look makes one. */
const UNMARKED_LEVEL = 7;

/** Copied from a page, two glossary lines may be kept apart by blanks alone. */
const LINE_END = /\r\n?|[\n\f]|(?<=\S) {2,}(?=\p{Lu}[^:.\n]{2,40}: \p{L})/u;
/** Its blanks are no gap between the columns of a table, and the box to tick, or the mark of a note app in it, is no word. */
const WIDE_BULLET = /^([ \t]*(?:[-*+•]|\d{1,2}[.)]))(?:[ \t]+\[[ xi!?*]\][ \t]+|[ \t]{2,})/gim;
/** "• sand • mud" on a single line has lost the ends of its points. */
const LISTED_LINE = /^[ \t]*[•▪●■‣] [^\n|]*$/gm;
const HEADING = /^#{1,6}\s+/;
const BULLET =
  /^(?:[-*+–]\s+|(?:[=-]>|[→➔⇒])\s+|[•◦○▪●■‣·・♦❖➢►✓]\s*|§ +(?=\p{L})|[°º] +|(?:\d{1,2}|[a-h])[.)]\s+|[A-H]\. (?=\p{Lu}(?!\.))|\((?:\d{1,2}|[a-zA-Z]|[ivx]{2,4})\)\s+)/u;
/** Machine-made notes like to open a line with a small picture. */
const DECORATION =
  /^((?:#{1,6} |[-*+•] )?)(?:(?:(?![©®™])\p{Extended_Pictographic}[\ufe0f\u200d\p{Emoji_Modifier}]*|[\d#*]\ufe0f?\u20e3) *)+/u;
/** "A₁, . . . , Aₙ", as typeset by a program, is no end of a sentence. */
const SPACED_DOTS = /(?<!\. ?)\. \. \.(?! ?\.)(?: (?=,))?/g;
/** "2.1." or "2.1.3", as in an outline. A title behind it is a heading. */
const OUTLINE_NUMBER = /^\d{1,2}(?:\.\d{1,2}){1,4}\. +|^\d{1,2}(?:\.\d{1,2}){2,4} +/;
/** "== History ==", or '=== "Summary"' above one of several texts to choose from */
const WIKI_HEADING = /^(={2,6}) "?([^="]+?)"?(?: \1)?$/;
/** What opens a coloured box: '!!! tip "Remember"', "> [!NOTE]", '{% hint style="info" %}'. */
const NOTE_BOX = /^\s*(?:\{%.*%\}\s*$|(?:!!!|\?{3}\+?) ?\w+|(?:> ?)+\[!\w+\]|:{3,}|:[a-z-]+: )/;
/** "#rivers #geography/water", by which a program files the notes. */
const TAGS = /^\s*(?:#\p{L}[\p{L}\d/_-]*\s*)+$/u;
/** "Erosion ^erosion", by which other notes link to a line. */
const BLOCK_NAME = / \^[a-z][a-z\d-]{3,}$/gim;
const CODE_LINE =
  /^\s*(?:>>> |Traceback \(|File ".*", line \d|(?:def|class|for|while|if|elif|else|import|return|print|const|let|var|function)\b.*(?:[;{]|\)|\)?:)$)(?<=[:;{}()=].*)/;
const RULE = /^[-=*_|: ]{3,}$/;
const HAS_WORD = /[\p{L}\p{N}\u{f0000}-\u{fffff}]/u;
const ONLY_BOLD = new RegExp(`^${BOLD_START}[^${BOLD_START}${BOLD_END}]{2,80}${BOLD_END}$`);
/** "**Delta:**" above what is told of it */
const BOLD_WITH_COLON = new RegExp(`^${BOLD_START}[^${BOLD_START}${BOLD_END}]{2,80}(?::${BOLD_END}|${BOLD_END} ?:)$`);
const ONLY_FORMULA = new RegExp(`^${FORMULA}[.,]?$`, 'u');
const LABELLED = /^(?:[^\s:,.]{1,30} ){0,4}[^\s:,.]{1,30}(?: ?:(?:\ue001|\*\*)? | [-–—=~∼∽] |：|\ue004|\ue008)/;

/** A line shorter than this was ended by its writer, not by the edge of a page. */
const WRAPPED_LINE = 50;
/** Of lines that go on from one another. */
const NARROWEST_PAGE = 65;
const PAGE_WIDTH = 160;
const MAX_HEADING_WORDS = 9;
const MAX_HEADING_LENGTH = 250;
const FEWEST_WORDS_TOLD = 3;
const MOST_WORDS_OF_TITLE = 16;
const FEWEST_WORDS_OPENED = 30;

const startsSmall = (text: string) => /^\p{Ll}/u.test(text);

/** '<span class="title">Ageing</span> All cells …' */
const TITLE_ELEMENT = /^<(span|div|p|b|strong)\b[^<>]*\btitle\b[^<>]*>([^<>]{2,100})<\/\1>[ \t]*/gm;

/** "__Enzyme__", but not "__init__" */
const UNDERLINED_BOLD =
  /(?<![\p{L}\p{N}\\_])__(?=[^\s_])(?=[^_\n]*[^a-z_])([^_\n]{2,100}?)(?<=\S)__(?![\p{L}\p{N}_(])/gu;

/** "**What is a delta, and\nwhere is one?**": bold print that runs over the end of its line */
const WRAPPED_BOLD = /^(\*\*[^\s*][^*\n]{1,200})\n([^*\n]{1,200}\*\*)$/gm;

const UNREAD_ELEMENT = /<(script|style)\b(?:(?!<\/\1>)[^]){0,50000}<\/\1>|<!--(?:(?!-->)[^]){0,5000}-->/g;

/** Markdown ends a line for good with two blanks. Where most lines end so, a program put them there. */
function withHardBreaks(text: string) {
  const broken = text.match(/\S {2,}$/gm)?.length ?? 0;
  const lines = text.match(/\S$/gm)?.length ?? 0;
  return broken < lines ? text.replace(/(\S) {2,}$/gm, '$1\n') : text;
}

function linesOf(source: string) {
  let isCode = false;
  const text = withHardBreaks(withoutLineNumbers(withAccentsJoined(withoutFrontMatter(source.replaceAll('ʼ', '’')))))
    .replace(UNREAD_ELEMENT, '')
    .replace(/<(b|strong)\b[^<>]*>((?:[^<>]|<\/?(?:u|i|em|mark|span|font)\b[^<>]{0,100}>){1,300})<\/\1>/g, '**$2**');
  const written = withPanelsAsBoxes(withHtmlTables(text))
    .replace(
      /<h([1-6])\b[^<>]*>([^<>]{1,300})<\/h\1>/g,
      (_, level: string, title: string) => `\n${'#'.repeat(Number(level))} ${title}\n`,
    )
    .replace(/``([^`\n]+)``/g, '`$1`')
    .replace(TITLE_ELEMENT, '###### $2\n\n')
    .replace(BLOCK_NAME, '')
    .replace(WIDE_BULLET, '$1 ')
    .replace(LISTED_LINE, (list) => list.replace(/(?<=\S) (?=[•▪●■‣] )/g, '\n'))
    .replace(UNDERLINED_BOLD, '**$1**')
    .replace(WRAPPED_BOLD, '$1 $2')
    .split(LINE_END);
  const prose = withNestedPoints(
    withLabelsJoined(
      withCallouts(withColumns(withoutContents(withoutPageMargins(withoutTimes(withFencedBoxes(written)))))),
    ),
  ).map((line) => {
    const isFence = /^\s*(?:```|~~~)/.test(line);
    if (isFence) isCode = !isCode;
    if (NOTE_BOX.test(line) || TAGS.test(line) || CODE_LINE.test(line)) return '';
    // Word processors draw their bullets from a private range, as an "o", or as a letter of another script.
    return isFence || isCode
      ? ''
      : line
          .trim()
          .replace(/^\p{Co}|^o(?=\p{Lu}\p{Ll}+ )|^[\u1100-\u11ff](?= \p{sc=Latin})/u, '•')
          .replace(/^\\(?=[-*+•] )/, '')
          .replace(/^\*\*[•°] +/, '**')
          .replace(/(?<=[\p{L})]) ?-- ?(?=\p{L})/gu, ' — ')
          .replace(SPACED_DOTS, '…')
          .replace(DECORATION, '$1');
  });
  return withReadTables(withStudyCards(withMarginNotes(sealFormulas(prose.join('\n')).split('\n')))).map(
    (line, index, lines) => {
      if (RULE.test(line)) return '';
      const underline = /^([=-])\1{2,}$/.exec(lines[index + 1] ?? '')?.[1];
      if (underline && line && !endsInStop(line) && !HEADING.test(line))
        return `${underline === '=' ? '#' : '##'} ${line}`;
      return withDefinitionNamed(line)
        .replace(/^(?:> ?)+/, '')
        .replace(WIKI_HEADING, (_, signs: string, title: string) => `${'#'.repeat(signs.length)} ${title}`)
        .replace(OUTLINE_NUMBER, (number) => (isTitle(line.slice(number.length)) ? number : '- '))
        .replace(/^(?:\d{1,2}[.)] |[-*+•] )?(#{2,6}) ?(?=[^\s#])/, '$1 ')
        .replace(/^([^\t]{1,60})\t+(?=[^\t]+$)/, (all, label: string) => (BULLET.test(all) ? all : `${label}: `));
    },
  );
}

const GLOSSARY_TITLE = /^(?:#+ )?(?:glossary|key terms)$/i;
const RUN_IN_ENTRY = /^((?:[\p{L}’'-]+ ){0,3}?([\p{L}’'-]+)) (?=(?:an?|the) )/u;
const FEWEST_ENTRIES = 5;
const ENTRY_SHARE = 0.7;

/** Copied without its bold print, a glossary's line reads "delta a plain at the mouth of a river". */
function withGlossaryColons(lines: string[]) {
  const start = lines.findIndex((line) => GLOSSARY_TITLE.test(line));
  const end = lines.findIndex((line, index) => index > start && (HEADING.test(line) || endsInStop(line)));
  const termIn = (line: string) => {
    const [, term, lastWord = ''] = LABELLED.test(line) ? [] : (RUN_IN_ENTRY.exec(line) ?? []);
    return ENGLISH_SMALL_WORDS.has(lastWord) ? undefined : term;
  };
  // A page of nothing but such lines needs no title to be a glossary.
  const entries = lines.filter((line) => /^\p{Lu}/u.test(line) && termIn(line)).length;
  const isGlossary = entries >= FEWEST_ENTRIES && entries >= lines.filter(Boolean).length * ENTRY_SHARE;
  return lines.map((line, index) => {
    const isInside = start >= 0 && index > start && (end < 0 || index < end) && !lines[index - 1];
    if (!(isInside || isGlossary) || LABELLED.test(line)) return line;
    const term = termIn(line);
    if (term && (isGlossary || !line.endsWith('.'))) return `${term}:${line.slice(term.length)}`;
    // An entry that can't be split must not be taken for the end of the one above it.
    return startsSmall(line) ? `- ${line}` : line;
  });
}

/** With these no title ends. */
const LEADS_ON = wordSet(
  'ist sind und der die das den dem ein eine von mit für zu est sont et le la les un une de des du par pour es son y el los las una con por para',
);

function isTitle(text: string) {
  if (
    text.length > 80 ||
    /[.,;:!。、،]$|^[^(]*\)|\([^)]*$|[=≤≥∑∫]|\d,\d+\*?$|\S+ \S+ \d+\.\d+\*?$/.test(text) ||
    startsSmall(text) ||
    LABELLED.test(text)
  )
    return false;
  const words = wordsOf(text);
  // "The idea proposed by" was broken by the edge of a column.
  const isCut = words.length > 2 && breaksOff(text);
  return /\p{L}{2}/u.test(text) && words.length <= MAX_HEADING_WORDS && !isCut;
}

/** "2.1 Rivers", which also a text with headings of other kinds may have. */
const NUMBERED_TITLE = /^\d{1,2}(?:\.\d{1,2}){1,3} \p{Lu}/u;

/** How much of the widest line is full enough to have been broken by the edge of a page. */
const FULL_SHARE = 0.75;
const EDGE_SHARE = 0.93;

const NARROWEST_COLUMN = 30;
const LINES_NEAR = 6;

const widestOf = (lines: string[]) => Math.max(...lines.map(({ length }) => length));

/** Whether the next word would hardly have fitted into a line of the column in which it stands. */
function endsAtEdge(lines: string[], index: number) {
  const width = Math.min(
    widestOf(lines.slice(Math.max(0, index - LINES_NEAR), index + 1)),
    widestOf(lines.slice(index - 1, index + LINES_NEAR)),
  );
  const [word = ''] = (lines[index] ?? '').split(' ');
  return width >= NARROWEST_COLUMN && `${lines[index - 1]} ${word}`.length >= width * EDGE_SHARE;
}

const breaksOff = (line: string) => {
  const [last = ''] = wordsOf(line).slice(-1);
  return ENGLISH_SMALL_WORDS.has(last) || LEADS_ON.has(last);
};

/** "of the northern coast" opens no note of its own. */
const BELONGS_TO_NOUN = /^(?:of|which|von|du|de|del|dont|qui) |^d['’]/;

/**
 * Whether a line goes on from the one directly above it. `opening` is the first line of that block, and `width` the
 * length of a full line.
 */
function continues(opening: string, above: string, line: string, width: number, isAtEdge: boolean) {
  if (!endsInStop(above)) {
    if (BELONGS_TO_NOUN.test(line) && !LABELLED.test(line)) return true;
    if (above.length > PAGE_WIDTH && !startsSmall(line)) return false;
    if (isAtEdge && LABELLED.test(opening) && !LABELLED.test(line)) return true;
    if (LABELLED.test(opening) && above.length < width * FULL_SHARE) return false;
  }
  if (LABELLED.test(line) && (LABELLED.test(opening) || endsInStop(above) || above.length < WRAPPED_LINE)) return false;
  if (asksQuestion(above) && above.length < WRAPPED_LINE) return false;
  // "In this Part –" and "“owner” means …;" are followed by the next of a list.
  if (/[;:]$| [-–—]$/.test(above) && !startsSmall(line)) return false;
  if (startsSmall(line)) return true;
  if (line.length < WRAPPED_LINE / 2 && isTitle(line) && !endsInStop(line)) return false;
  if (endsInStop(above)) return above.length >= WRAPPED_LINE && !LABELLED.test(opening) && !isTitle(line);
  return above.length >= (isUnspaced(above) ? WRAPPED_LINE / 2 : WRAPPED_LINE);
}

/** A sentence that runs through a formula or over the end of a page. */
function bridgesGap(opening: string, above: string, line: string, isGap: boolean, width: number) {
  if (endsInStop(above)) return false;
  // A note has no stop, and ends where its line isn't full.
  if (isGap && LABELLED.test(opening) && !/[:=]$/.test(above) && above.length < width * FULL_SHARE) return false;
  if (ONLY_FORMULA.test(line)) return true;
  const isCut = above.length >= (isGap ? WRAPPED_LINE : NARROWEST_PAGE);
  // "gold, silver" / "coins — long in use" goes on, unless both are lines of a glossary.
  const isLabelled = LABELLED.test(line) && (LABELLED.test(opening) || startsSmall(opening) || /[:;]$/.test(above));
  return startsSmall(line) && !isLabelled && (isCut || ONLY_FORMULA.test(above));
}

function kindOf(line: string): Block['kind'] {
  if (HEADING.test(line)) return line.length <= MAX_HEADING_LENGTH ? 'heading' : 'paragraph';
  return BULLET.test(line) ? 'item' : 'paragraph';
}

/** Whether the lines break at the edge of a page. Where most of a text stands in longer ones, each is a paragraph. */
function isWrapped(lines: string[]) {
  const lengthOf = (some: string[]) => some.reduce((sum, { length }) => sum + length, 0);
  return lengthOf(lines.filter(({ length }) => length > PAGE_WIDTH)) * 2 < lengthOf(lines);
}

function joinLines(lines: string[]) {
  const breaksLines = isWrapped(lines);
  const width = lines.reduce((most, { length }) => (length <= PAGE_WIDTH ? Math.max(most, length) : most), 0);
  const blocks: (Omit<Block, 'text'> & { lines: string[] })[] = [];
  for (const [index, line] of lines.entries()) {
    const table = tableIn(line);
    if (table) {
      blocks.push({ kind: 'paragraph', lines: [], table });
      continue;
    }
    const marker = HEADING.exec(line) ?? BULLET.exec(line);
    const isBelowTerm = line.startsWith(BELOW, marker?.[0].length);
    const text = line.slice((marker?.[0].length ?? 0) + (isBelowTerm ? BELOW.length : 0)).trim();
    if (!text) continue;
    const open = marker || blocks.at(-1)?.kind === 'heading' || blocks.at(-1)?.table ? undefined : blocks.at(-1);
    const above = open?.lines.at(-1) ?? '';
    const isAtEdge =
      !!lines[index - 1] &&
      (open?.kind === 'item' || startsSmall(text) || breaksOff(above)) &&
      endsAtEdge(lines, index);
    if (open && text.startsWith(': ')) {
      // A second colon adds to the meaning.
      if (open.isDefinition) blocks.push({ kind: 'item', lines: [text.slice(2)] });
      else {
        open.isDefinition = open.lines.length === 1;
        open.lines.push(text);
      }
    } else if (
      open &&
      (bridgesGap(open.lines[0] ?? '', above, text, !lines[index - 1], width) ||
        (breaksLines && lines[index - 1] && continues(open.lines[0] ?? '', above, text, width, isAtEdge)))
    ) {
      const isHyphenated = /\p{Ll}-$/u.test(above.slice(-2)) && startsSmall(text);
      if (isHyphenated) open.lines[open.lines.length - 1] = above.slice(0, -1);
      open.lines.push(isHyphenated || isUnspaced(above.slice(-1) + text.charAt(0)) ? text : ` ${text}`);
    } else blocks.push({ kind: kindOf(line), level: /^#+/.exec(line)?.[0].length, isBelowTerm, lines: [text] });
  }
  return blocks.map(({ lines, table, ...block }): Block => {
    const [label = '', told] = stripMarkup(lines.join('')).split(` ${POINTS} `);
    const text = told ? `${label}: ${told}` : label;
    return {
      ...block,
      text,
      points: told?.split(POINT_END),
      table: table?.map((cells) => cells.map((cell) => withoutBold(stripMarkup(cell)))),
    };
  });
}

/** Whether it can stand below a heading that nothing marks as one. In a copied table, the next cell stands there. */
const isTold = ({ kind, text }: Block) =>
  kind !== 'paragraph' || wordsOf(text).length >= FEWEST_WORDS_TOLD || ONLY_FORMULA.test(text) || /[:?]$/.test(text);

/** "Rivers: how they shape the land", alone above the text that it opens */
const opensText = (title: string, next: Block | undefined) =>
  LABELLED.test(title) &&
  !/[.!;:,]$/.test(title) &&
  wordsOf(title).length <= MOST_WORDS_OF_TITLE &&
  next?.kind === 'paragraph' &&
  !LABELLED.test(next.text) &&
  wordsOf(next.text).length >= FEWEST_WORDS_OPENED;

/** Headings, paragraphs and list items, also of pasted text that is wrapped by hand and marks no headings. */
export function blocksOf(source: string): Block[] {
  const blocks = joinLines(withGlossaryColons(linesOf(source))).filter(
    ({ text, table }) => HAS_WORD.test(text) || table,
  );
  const marksHeadings = blocks.filter(({ kind }) => kind === 'heading').length > 1;
  return blocks.map((block, index) => {
    const [next, afterNext] = blocks.slice(index + 1, index + 3);
    const bare = withoutBold(block.text);
    const leadsOn =
      next &&
      isTold(next) &&
      (!isTitle(withoutBold(next.text)) || next.kind === 'item' || (index === 0 && afterNext !== undefined));
    const defined = next?.kind === 'paragraph' && isTold(next) ? namedForDefinition(bare) : undefined;
    if (defined) return { kind: 'heading', text: defined, level: UNMARKED_LEVEL };
    const isAnswer = asksQuestion(blocks[index - 1]?.text ?? '');
    const looksSet =
      ONLY_BOLD.test(block.text) || NUMBERED_TITLE.test(bare) || (!marksHeadings && !asksQuestion(bare) && !isAnswer);
    // "1. **Delta**" stands above a paragraph as well, but "**1854**" is an entry of a timeline.
    const opensParagraph =
      (BOLD_WITH_COLON.test(block.text) ||
        (block.kind === 'item' && ONLY_BOLD.test(block.text) && !/^\d/.test(bare))) &&
      next?.kind === 'paragraph' &&
      isTitle(bare.replace(/ ?:$/, ''));
    const isHeading =
      block.kind === 'heading' ||
      opensParagraph ||
      (index === 0 && block.kind === 'paragraph' && opensText(bare, next)) ||
      (block.kind === 'paragraph' && leadsOn && looksSet && isTitle(bare));
    return isHeading ? { kind: 'heading', text: bare, level: block.level ?? UNMARKED_LEVEL } : block;
  });
}
