import { shortened, tokensOf } from '../../../models/languageModel/prompting.ts';
import type { Digest } from '../digest.ts';
import { toPlainText } from '../page/markup.ts';
import type { Sentence } from '../page/page.ts';
import { byWeight, distinctBy } from '../terms/fact.ts';
import { mentionOf } from '../terms/mention.ts';
import { keyOf } from '../terms/terms.ts';

/** `words` is the length of a passage, and `most` how many there may be. */
export type Cut = { words: number; most: number };

/** What a model reads at once, with its terms in bold. */
export type Passage = Paragraph & { text: string };

type Paragraph = { sentences: Sentence[]; weight: number };
type Term = { term: string; sentence: Sentence };

/** A paragraph that explains a term goes before any that doesn't. */
const TERM_WEIGHT = 5;
/** With fewer bold words than this, the writer doesn't mark the terms, and the rules name them. */
const FEWEST_MARKED = 3;

/** Where words take many tokens, a passage has fewer of them: a request and its answer share some 4,000. */
const MOST_TOKENS = 900;

const lengthOf = (sentences: Sentence[]) => sentences.reduce((sum, { tokens }) => sum + tokens.length, 0);
const fits = (sentences: Sentence[], words: number) =>
  lengthOf(sentences) <= words && tokensOf(sentences.map(({ text }) => text).join(' ')) <= MOST_TOKENS;

const MOST_WORDS_OF_TERM = 5;

/** The terms at the sentences that introduce them. */
function termsBySentence({ facts, sentences, language }: Digest) {
  const bold = sentences.flatMap((sentence) => sentence.bold.map((term): Term => ({ term, sentence })));
  const marked = distinctBy(
    bold.filter(({ term }) => term.split(' ').length <= MOST_WORDS_OF_TERM),
    ({ term }) => keyOf(term, language),
  );
  const explained = facts.flatMap((fact): Term | [] =>
    fact.kind !== 'answered' && !fact.sentence.pair && (fact.kind === 'definition' || fact.isSure) ? fact : [],
  );
  return Map.groupBy(marked.length >= FEWEST_MARKED ? marked : explained, ({ sentence }) => sentence);
}

/** Longer ones come in pieces, each short enough for a passage. */
function paragraphsOf({ sentences, weightOf }: Digest, terms: Map<Sentence, Term[]>, longest: number) {
  const pieces: Paragraph[] = [];
  for (const [index, sentence] of sentences.entries()) {
    const open = sentence.block === sentences[index - 1]?.block ? pieces.at(-1) : undefined;
    const hasRoom = open && fits([...open.sentences, sentence], longest);
    const piece = hasRoom ? open : { sentences: [], weight: 0 };
    if (!hasRoom) pieces.push(piece);
    piece.sentences.push(sentence);
    piece.weight = Math.max(piece.weight, weightOf(sentence)) + (terms.get(sentence)?.length ?? 0) * TERM_WEIGHT;
  }
  return pieces;
}

/** The paragraphs that matter most, put together to passages in the order of the text. */
export function passagesOf(digest: Digest, { words, most }: Cut): Passage[] {
  const terms = termsBySentence(digest);
  const paragraphs = paragraphsOf(digest, terms, words);
  let room = words * most;
  const chosen = new Set(byWeight(paragraphs).filter(({ sentences }) => (room -= lengthOf(sentences)) >= 0));

  const passages: Paragraph[] = [];
  for (const { sentences, weight } of paragraphs.filter((paragraph) => chosen.has(paragraph))) {
    const open = passages.at(-1);
    if (open && fits([...open.sentences, ...sentences], words)) {
      open.sentences.push(...sentences);
      open.weight += weight;
    } else passages.push({ sentences: [...sentences], weight });
  }

  const withBoldTerms = (sentence: Sentence) =>
    (terms.get(sentence) ?? []).reduce((text, { term }) => {
      const mention = mentionOf(term, text);
      return mention ? `${mention.before}**${mention.term}**${mention.after}` : text;
    }, sentence.text);

  const textOf = (sentences: Sentence[]) =>
    toPlainText(
      sentences
        .map((sentence, index) => {
          const before = sentences[index - 1];
          // Under its heading, the end of a section would be taken for the whole of it.
          const opensPart = sentence.heading !== digest.sentences[sentence.position - 1]?.heading;
          const heading = sentence.heading && opensPart ? `# ${sentence.heading}\n` : '';
          const gap = index === 0 ? '' : sentence.block === before?.block ? ' ' : '\n';
          return gap + heading + withBoldTerms(sentence);
        })
        .join(''),
    );
  return passages.map((passage) => ({ ...passage, text: shortened(textOf(passage.sentences), MOST_TOKENS) }));
}

/** In the order in which a model is asked about them, which may have no time for all. `place` is the one in the text. */
export const weightiestFirst = (passages: Passage[]) =>
  byWeight(passages.map(({ text, weight }, place) => ({ text, weight, place })));

/** The digest as if its text had nothing but these sentences. */
export function within(digest: Digest, sentences: Sentence[]): Digest {
  const kept = new Set(sentences);
  const places = new Set(sentences.map(({ position }) => position));
  const sections = digest.sections.map((section) => ({
    ...section,
    sentences: section.sentences.filter((sentence) => kept.has(sentence)),
    tables: section.tables.filter(({ position }) => places.has(position)),
  }));
  return { ...digest, sections: sections.filter(({ sentences: own }) => own.length > 0) };
}
