// Lists of vocabulary may end each term with a stop: "3. Fiordo. Bahía estrecha que …", "**Delta.** Ebene aus Schlamm …"
import type { Language } from '../../language/languages/language.ts';
import { wordsOf } from '../../language/words.ts';
import type { Block } from './blocks.ts';
import { clarityOf } from './labelledMeanings.ts';
import { BOLD_END, BOLD_START } from './markup.ts';
import { namesSomething } from './proseLabels.ts';
import { splitSentences } from './sentences.ts';

const TERM_THEN_STOP = new RegExp(
  `^${BOLD_START}?(\\p{Lu}[^.:;,?!${BOLD_END}]{2,50})(?:\\.${BOLD_END}?|${BOLD_END}\\.) (?=\\p{Lu}\\p{Ll})`,
  'u',
);
const MOST_WORDS_OF_TERM = 4;
const FEWEST_TERMS = 3;
const TERM_SHARE = 0.6;

function explainsTerm(text: string, language: Language) {
  const [opening = '', term = ''] = TERM_THEN_STOP.exec(text) ?? [];
  const [meaning = ''] = splitSentences(text.slice(opening.length));
  return (
    term !== '' &&
    wordsOf(term).length <= MOST_WORDS_OF_TERM &&
    namesSomething(term, language) &&
    clarityOf(meaning, language) > 0
  );
}

/** The same with a colon behind the term, as other lists have it. */
export function withTermsLabelled(blocks: Block[], language: Language): Block[] {
  const lists: number[][] = [[]];
  for (const [index, { kind, text }] of blocks.entries()) {
    // Of paragraphs, only those that open in bold print make a list.
    const isListed = kind === 'item' || (kind === 'paragraph' && text.startsWith(BOLD_START));
    if (isListed) lists.at(-1)?.push(index);
    // The letters of an alphabet stand between the parts of one list.
    else if (text.length !== 1) lists.push([]);
  }
  const ofTerms = lists.filter((list) => {
    const terms = list.filter((index) => explainsTerm(blocks[index]?.text ?? '', language));
    return terms.length >= Math.max(FEWEST_TERMS, list.length * TERM_SHARE);
  });
  const places = new Set(ofTerms.flat());
  return blocks.map((block, index) =>
    places.has(index) ? { ...block, text: block.text.replace(TERM_THEN_STOP, '$1: ') } : block,
  );
}
