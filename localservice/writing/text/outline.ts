import { languageOf } from '../../language/languageOf.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { hasVerb } from '../../language/tagger.ts';
import { baseForm, contentOf, MONTH, wordsOf } from '../../language/words.ts';
import { apparatusAmong, isToBeJudged, leadsToObjectives } from './apparatus.ts';
import { blocksOf, type Block } from './blocks.ts';
import { datedLines } from './datedLines.ts';
import { glossaryOf, withoutLabel, type Entry } from './glossary.ts';
import { headedMeanings } from './headedMeanings.ts';
import { BOLD_END, BOLD_START, boldWordsIn, CARD, CELL_END, withoutBold } from './markup.ts';
import { BELOW } from './nestedPoints.ts';
import { answeredQuestions, pairsOf } from './pairs.ts';
import { patternsOf } from './patterns.ts';
import { asksQuestion, endsInStop, splitSentences } from './sentences.ts';
import { withoutSpeakers } from './speakers.ts';
import { stepsOf } from './steps.ts';
import { withTermsLabelled } from './stoppedTerms.ts';
import type { Table } from './tables.ts';
import { goesOverAgain, isGlossary, topicsOf } from './topics.ts';

/** A sentence, a list item that is less than one, or a glossary line. */
export type Sentence = {
  text: string;
  bold: string[];
  words: string[];
  contentWords: string[];
  entry?: Entry;
  heading: string | null;
  /** The section of the chapter to which it belongs, by which a student may choose what to learn. */
  topic: string | null;
  /** Its number in the whole text. */
  position: number;
  /** The number of its paragraph or list item. */
  block: number;
  isListed: boolean;
  /** One of a list of steps, of which none may be left out, and none makes sense alone. */
  isStep: boolean;
  /** Said by a table, which its section holds as well. */
  isCell: boolean;
};

/** `position` is that of the sentence before which the table stands. */
export type PlacedTable = { rows: Table; position: number };
type Section = { heading: string | null; topic: string | null; sentences: Sentence[]; tables: PlacedTable[] };
export type Outline = {
  title: string | null;
  language: Language;
  sections: Section[];
  sentences: Sentence[];
  sentenceAt: Map<number, Sentence>;
  /** Whether the text also has this word without a capital, which shows that it is no name. */
  writesSmall: (word: string) => boolean;
  /** Whether bold print stresses what happens, clause by clause, instead of marking terms. */
  stressesInBold: boolean;
  /** Whether the term makes up a heading, or stands somewhere in bold print that marks terms, or in a list of key terms. */
  marksTerm: (term: string) => boolean;
  /** Whether it stands with a capital inside a sentence or in a heading. */
  writesLarge: (word: string) => boolean;
};

const PICTURE =
  '(?:fig(?:ure|\\.)?|table|exhibit|listing|chapter|section|equation|abb(?:ildung|\\.)|tabelle|figura|tabla|tableau)s? ?\\(?\\d+(?:[.-]\\d+)*[a-z]?';
const OPENS_CAPTION = new RegExp(`^${PICTURE}[.:]? `, 'iu');
const MAX_CAPTION_LENGTH = 600;
const WHOLE_IN_BRACKETS = /^\(([^()]+[.!])\)$/;
/** The line of a worksheet on which to write. */
const WRITE_HERE = /_{3}|\.{6}/;
/** "1.", which stood before a line of its own */
const ONLY_NUMBER = /^\P{L}?\d{1,2}\P{L}{0,2}$/u;
const POINTERS = new RegExp(
  [
    `;? ?\\((?:see |cf\\. |siehe |vgl\\. |voir |v[ée]a(?:se)? |ver )?${PICTURE}[^()]{0,30}\\)`,
    ` ?\\((?:see|[^()]{0,40}(?:discussed|explained|described) )[^()]{0,60}\\)`,
    `, (?:(?:such )?as|like|(?:as )?(?:shown|seen|\\p{L}+ed) (?:in|by)(?: [^,]{1,30} in)?) ${PICTURE}(?:,|(?=\\.))`,
    `(?<! looks?) (?:like|such as) ${PICTURE}`,
    '(?: in(?= \\[\\d+\\]\\.))? ?\\[(?:\\d{1,3}(?:[,–-] ?\\d{1,3}){0,5}|citation needed|edit|note \\d+)\\]',
  ].join('|'),
  'giu',
);

/** An author and a year, as in "(Lee & Ortiz, 2004)". */
const SOURCE = `(?!(?:${MONTH})\\b)\\p{Lu}[\\p{L}-]+(?:(?:,? &|,? and|,) \\p{Lu}[\\p{L}-]+){0,5}(?: et al\\.)?,? (?:19|20)\\d\\d[a-c]?`;
const CITATIONS = new RegExp(` \\(${SOURCE}(?:; ${SOURCE}){0,5}\\)(?=[.,;])`, 'gu');

/** "(S. 155 f.)", "(pp. 12–14)", "(M4-M6)": the pages and materials of a schoolbook */
const PAGES = / ?\((?:(?:S|pp?|Kap)\. ?\d[^()\p{L}]*(?:ff?\.?)?|M\d+ ?[–-] ?M\d+)\)/gu;

/** "… since the flood.Lee, A. (2004). Dunes. …": a footnote that was copied into its sentence. */
const FOOTNOTED = /(?<=[.)”"])\p{Lu}[\p{L}’'-]+, \p{Lu}\.[^()]{0,80} \((?:19|20)\d\d[^()]{0,20}\)\./gu;

/** Without the pointers to figures and sources, which a card can't follow. */
const withoutPointers = (text: string) =>
  text.replace(FOOTNOTED, '').replace(PAGES, '').replace(POINTERS, '').replace(CITATIONS, '');

const withoutNumber = (heading: string) =>
  heading
    .replace(/^[-–•] +/, '')
    .replace(/^(?:(?:[A-Z]\.)?\d{1,2}(?:\.\d{1,2})+\.?|\d{1,2}[.)]|[IVX]+\.|(?:\d{1,2}|[IVX]+|[A-Z]) ?:) +(?=\S)/, '')
    // "B. Matériel et ressources", but not "C. Darwin"
    .replace(/^[A-H][.)] +(?=\p{Lu}\S* \S)/u, '')
    .replace(/(?<=\p{Ll})Edit$| ?\[(?:[Ee]dit|[Bb]earbeiten|[Mm]odifier|[Ee]ditar)\b[^\]]*\]$/u, '')
    .replace(PAGES, '')
    .replace(/ #+$|:$/, '');

/** "Figure 2 A cell …" and not "Figure 2 shows a cell …". */
function isCaption(text: string) {
  const [opening] = OPENS_CAPTION.exec(text) ?? [];
  return opening !== undefined && text.length <= MAX_CAPTION_LENGTH && !/^\p{Ll}/u.test(text.slice(opening.length));
}

/** The back of a card that goes on with its front is what a student wants to remember of the sentence. */
const withCardsJoined = (text: string) =>
  text.replace(new RegExp(` ?${CARD}(.*?)([.]?)$`), (_, back: string, stop: string) =>
    wordsOf(back).length <= MOST_WORDS_OF_TERM
      ? ` ${BOLD_START}${withoutBold(back)}${BOLD_END}${stop}`
      : ` ${back}${stop}`,
  );

function piecesOf(block: Block, entry: Entry | undefined, language: Language) {
  if (isCaption(withoutBold(block.text))) return [];
  if (entry) return [{ text: `${entry.term}: ${entry.meaning}`, entry }, ...entry.rest.map((text) => ({ text }))];
  // Slides and handouts leave out the stop at the end of a point. What has no verb is less than a sentence.
  const lacksStop =
    block.kind === 'item' &&
    /(?: \S+){4} \S*[\p{L}\d)\ue001]$/u.test(block.text.slice(-120)) &&
    !endsInStop(block.text) &&
    (language === ENGLISH ? hasVerb(withoutBold(block.text)) : (patternsOf(language).finite?.test(block.text) ?? true));
  const told = withoutLabel(withCardsJoined(block.text).replace(` ${BELOW} `, ': '));
  const sentences = splitSentences(lacksStop ? `${told}.` : told);
  return sentences
    .filter((text) => !WRITE_HERE.test(text) && !ONLY_NUMBER.test(text))
    .map((text) => ({ text: text.replace(WHOLE_IN_BRACKETS, '$1') }));
}

const lettersOf = (blocks: Block[]) => blocks.reduce((sum, { text }) => sum + text.length, 0);
/** Where less than this is left, the text merely has no heading behind its "Learning Objectives". */
const LEAST_READ = 0.1;

/** The sections worth reading, each with the number of the block that is its heading. */
function sectionsOf(blocks: Block[], entries: (Entry | undefined)[]) {
  const headings = blocks.flatMap(({ kind, text, level = 0 }, start) =>
    kind === 'heading' ? { heading: text, level, start } : [],
  );
  const isApparatus = apparatusAmong(headings.map(({ heading }) => heading));
  const isAnswered = (start: number) => {
    const end = headings.find((next) => next.start > start)?.start;
    return entries.slice(start, end).some((entry) => entry && asksQuestion(entry.term));
  };
  let skipped = Infinity;
  const worthReading = headings.filter(({ heading, level, start }) => {
    if (level <= skipped) skipped = isApparatus(heading) && !isAnswered(start) ? level : Infinity;
    return skipped === Infinity;
  });
  const left = [{ start: -1 }, ...worthReading].flatMap(({ start }) => {
    const end = headings.find((next) => next.start > start)?.start;
    return blocks.slice(start + 1, end);
  });
  const read = lettersOf(left) < lettersOf(blocks) * LEAST_READ ? headings : worthReading;
  const opening = { heading: null, level: 0, start: -1 };
  const topics = topicsOf(read);
  return [opening, ...read].map(({ heading, start }, index) => ({
    heading,
    start,
    topic: topics[index - 1] ?? null,
    sentences: [] as Sentence[],
    tables: [] as PlacedTable[],
  }));
}

/** What a chapter goes over again at its end belongs to the section that explains it. */
function bringHome(sentences: Sentence[]) {
  const explaining = sentences.filter(({ heading }) => !goesOverAgain(heading));
  const topics = Array.from(
    Map.groupBy(explaining, ({ topic }) => topic),
    ([topic, told]) => ({
      topic,
      words: new Set(told.flatMap(({ contentWords }) => contentWords)),
    }),
  );
  for (const sentence of sentences) {
    if (!goesOverAgain(sentence.heading)) continue;
    const term = sentence.entry?.term.toLowerCase();
    const home = term && explaining.find(({ text }) => text.toLowerCase().includes(term));
    const known = ({ words }: (typeof topics)[number]) =>
      sentence.contentWords.filter((word) => words.has(word)).length;
    const [closest] = home ? [home] : topics.toSorted((a, b) => known(b) - known(a));
    if (closest) sentence.topic = closest.topic;
  }
}

const MOST_WORDS_OF_TERM = 5;
const STRESS_SHARE = 0.15;

const formOf = (term: string) =>
  wordsOf(term.replace(/^(?:an?|the|der|die|das|une?|les?|la|el|los|las) |^l['’]| \(.*\)$/gi, ''))
    .map(baseForm)
    .join(' ');

/** "^ Also known as …", "Main article: …", "[map]: /images/map.svg", as writers point to notes, pages and pictures. */
const FOOTNOTE =
  /^(?:[\^↑] |\[[^[\]]{1,80}\]: ?[<("]{0,2}(?:https?:|[./#]|\{\{)|(?:main articles?|see also|further information|hauptartikel|siehe auch|articles? détaillés?|article principal|artículos? principal(?:es)?|véase también) ?:|(?:source|crédit)s? (?:de l['’]|de la |des? )?(?:image|photo)s? ?:|retrieved from |v t e$|(?:\p{L}+ ?: ?)?<?https?:\/\/\S+$)/iu;

/** "Lee, A. B. & Ortiz, C. (2004). Dunes." */
const REFERENCE = /^\p{Lu}[\p{L}'’-]+, \p{Lu}\.[^()]{0,200} ?\((?:19|20)\d\d[a-z]?\)[.:,]/u;
/** "From: www.example.org" */
const ADDRESS = /^(?:\S+ ){0,3}(?:https?:\/\/|www\.)\S+$/;

/** Without the lists of what a lesson is for, and without footnotes and sources. */
function withoutApparatus(blocks: Block[]) {
  let isObjective = false;
  const texts = blocks.map(({ text }) => text);
  return blocks.filter(({ kind, text }, index) => {
    if (isToBeJudged(texts, index)) return false;
    if (FOOTNOTE.test(text) || REFERENCE.test(text) || ADDRESS.test(text)) return false;
    isObjective = leadsToObjectives(withoutBold(text)) || (isObjective && kind === 'item');
    return !isObjective;
  });
}

export function outlineOf(source: string): Outline {
  const written = withoutApparatus(withoutSpeakers(blocksOf(source))).map((block) => ({
    ...block,
    text: block.kind === 'heading' ? withoutNumber(block.text) : withoutPointers(block.text),
  }));
  const language = languageOf(written.map(({ text }) => text.slice(0, 300)).join(' '));
  const blocks = withTermsLabelled(written, language);
  const steps = stepsOf(blocks);
  const pairs = pairsOf(blocks, language);
  const headed = headedMeanings(blocks, language);
  const answered = answeredQuestions(blocks);
  const dated = datedLines(blocks, language);
  const entries = glossaryOf(blocks, language).map(
    (entry, index) =>
      dated[index] ??
      (blocks[index]?.points && headed[index]) ??
      entry ??
      pairs[index] ??
      headed[index] ??
      answered[index],
  );
  const all = sectionsOf(blocks, entries);
  let section = all[0];
  let position = 0;

  for (const [index, block] of blocks.entries()) {
    if (block.kind === 'heading') {
      section = all.find((each) => each.start === index);
      continue;
    }
    if (!section) continue;
    if (block.table) section.tables.push({ rows: block.table, position });
    // The upper half of a pair is told by the lower one.
    const below = entries[index + 1];
    const isHalf =
      below && (below === pairs[index + 1] || (blocks[index + 1]?.isBelowTerm && below === headed[index + 1]));
    if (isHalf) continue;
    const isStep = steps.has(index);
    for (const piece of isStep ? [{ text: block.text }] : piecesOf(block, entries[index], language)) {
      const text = withoutBold(piece.text);
      const words = wordsOf(text);
      section.sentences.push({
        ...piece,
        text,
        bold: boldWordsIn(piece.text),
        words,
        contentWords: contentOf(words, language.smallWords),
        heading: section.heading,
        topic: section.topic,
        position: position++,
        block: index,
        isListed: block.kind === 'item',
        isStep,
        isCell: block.text.includes(CELL_END),
      });
    }
  }
  const title = blocks[0]?.kind === 'heading' ? blocks[0].text : null;
  const sentences = all.flatMap((each) => each.sentences);
  bringHome(sentences);
  const sentenceAt = new Map(sentences.map((sentence) => [sentence.position, sentence]));
  const small = new Set(sentences.flatMap(({ words }) => words.filter((word) => /^\p{Ll}/u.test(word))).map(baseForm));
  const writesSmall = (word: string) => small.has(baseForm(word)) || language.smallWords.has(baseForm(word));
  const bold = sentences.flatMap((sentence) => sentence.bold);
  const stresses = bold.filter((words) => wordsOf(words).length > MOST_WORDS_OF_TERM);
  const large = new Set(
    [
      ...sentences.flatMap(({ words }) => words.slice(1)),
      ...blocks.flatMap(({ kind, text }) => (kind === 'heading' ? wordsOf(text) : [])),
    ]
      .filter((word) => /^\p{Lu}/u.test(word))
      .map(baseForm),
  );
  const stressesInBold = stresses.length > bold.length * STRESS_SHARE;
  const titles = all.flatMap(({ heading }) => heading?.split(' / ') ?? []);
  // "Key terms", as a list without their meanings
  const listed = sentences.filter(({ heading, entry }) => isGlossary(heading) && !entry).map(({ text }) => text);
  const marked = new Set([...(stressesInBold ? [] : bold), ...titles, ...listed].map(formOf));
  return {
    title,
    language,
    sections: all.filter((each) => each.sentences.length > 0 || each.tables.length > 0),
    sentences,
    sentenceAt,
    writesSmall,
    stressesInBold,
    marksTerm: (term) => marked.has(formOf(term)),
    writesLarge: (word) => large.has(baseForm(word)),
  };
}
