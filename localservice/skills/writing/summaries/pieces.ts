// Writes what each block of a text says, in markdown and in its writer's words.
import { endsInStop, splitSentences } from '../../../ground/language/sentences.ts';
import { wordsOf } from '../../../ground/language/words.ts';
import type { Digest } from '../digest.ts';
import { filledIn } from '../page/blanks.ts';
import type { Block } from '../page/blocks.ts';
import { bareText } from '../page/leftovers.ts';
import { boldWordsIn, CARD, FORMULA, tableOf, toMarkdown, unseal } from '../page/markup.ts';
import type { Sentence } from '../page/page.ts';
import { mentionOf } from '../terms/mention.ts';

/** A sentence of a paragraph, a point, or a table or formula of its own. `said` are its sentences. */
export type Piece = { kind: 'text' | 'point' | 'figure'; said: string[]; depth: number; number?: number };

/** A writer who sets whole sentences bold names nothing by that. */
const MOST_WORDS_OF_TERM = 5;
/** "Three things limit the output of a firm:" */
const MOST_WORDS_OF_LABEL = 8;
/** With fewer bold words, the writer doesn't mark the terms. */
const FEWEST_MARKED = 3;

const ONLY_FORMULAS = new RegExp(`^${FORMULA}(?:[ .,;]+${FORMULA})*[ .,;]*$`, 'u');
const AROUND_CARD = new RegExp(`([.:?？]?) ?${CARD} ?`);
const BOLD = '\ue002';

const isShort = (words: string) => wordsOf(words).length <= MOST_WORDS_OF_TERM;

/** The words that each sentence presents. Most writers set them bold, and where one doesn't, they are those that it explains. */
function boldBySentence({ sentences, facts }: Digest) {
  const shown = new Set<string>();
  const isNew = (block: number) => (words: string) => shown.size < shown.add(`${block} ${words}`).size;
  const bold = new Map(
    sentences.map((sentence) => [sentence, sentence.bold.filter(isShort).filter(isNew(sentence.block))]),
  );
  if ([...bold.values()].flat().length < FEWEST_MARKED)
    for (const fact of facts)
      if (fact.kind === 'definition') bold.get(fact.sentence)?.push(fact.term);
      else if (fact.kind === 'missing' && fact.isPresented) bold.get(fact.sentence)?.push(fact.gap.answer);
  for (const [{ pair }, words] of bold)
    if (pair && wordsOf(pair.term).length <= MOST_WORDS_OF_LABEL) words.push(pair.term);
  return bold;
}

/** With each phrase in bold where it comes first. */
function emphasised(said: string[], phrases: ReadonlySet<string>) {
  const isPart = (phrase: string) => phrases.values().some((other) => other !== phrase && other.includes(phrase));
  const left = new Set(phrases.values().filter((phrase) => !isPart(phrase)));
  return said.map((text) => {
    let marked = text;
    for (const phrase of left) {
      const mention = mentionOf(phrase, marked);
      if (!mention) continue;
      marked = `${mention.before}${BOLD}${mention.term}${BOLD}${mention.after}`;
      left.delete(phrase);
    }
    return toMarkdown(marked).replaceAll(BOLD, '**');
  });
}

const asCell = (text = '') => toMarkdown(text).replaceAll('|', '\\|');

/** For each block, its pieces. `sentences` are those that tell it, and `isAnswer` says that they tell the one above as well. */
export function piecesIn(digest: Digest) {
  const bold = boldBySentence(digest);
  const headings = new Map(
    digest.sections.flatMap(({ heading, sentences }) => sentences.map((sentence) => [sentence, heading])),
  );
  return (block: Exclude<Block, { kind: 'heading' }>, sentences: Sentence[], isAnswer: boolean): Piece[] => {
    if (block.kind === 'table') {
      const rows = block.rows.map((row) => block.rows[0]!.map((_, column) => asCell(row[column])));
      return [{ kind: 'figure', said: [tableOf(rows).join('\n')], depth: 0 }];
    }
    if (ONLY_FORMULAS.test(block.text)) return [{ kind: 'figure', said: [unseal(block.text)], depth: 0 }];
    const isPaired = sentences.some(({ pair }) => pair);
    const isTitled = sentences.some((sentence) => sentence.heading !== headings.get(sentence));
    if (block.kind === 'paragraph' && sentences.length > 1 && !isPaired && !isTitled)
      return sentences.map((each) => ({
        kind: 'text',
        said: emphasised([each.text], new Set(bold.get(each))),
        depth: 0,
      }));
    // A title, a point, and a term with its meaning stay as they stand.
    const phrases = new Set([
      ...boldWordsIn(block.text).filter(isShort),
      ...sentences.flatMap((each) => bold.get(each)!),
    ]);
    const written = bareText(block.text);
    const [front = '', back = ''] = written.split(CARD);
    const text = filledIn(front, back) ?? written.replace(AROUND_CARD, (_, sign: string) => `${sign || ':'} `);
    const said = emphasised(splitSentences(text), phrases);
    if (block.kind === 'point') return [{ kind: 'point', said, depth: block.depth, number: block.number }];
    const isEntry = isPaired && !isAnswer && !/[:：?？]$/.test(text);
    // A list may stand below a term.
    return [{ kind: isEntry ? 'point' : 'text', said, depth: endsInStop(text) ? 0 : -0.5 }];
  };
}
