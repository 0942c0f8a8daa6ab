// Copied from a page, what its margin says of a term stands inside the sentence: "made of a codexA book with pages., which".
import { endsInNoun } from '../../language/tagger.ts';
import { wordSet, wordsOf } from '../../language/words.ts';
import { isClause, nounAtEnd, opensWithThing } from './grammar.ts';
import { BOLD_END, BOLD_START, CELL_END, MEANT } from './markup.ts';

/** Right behind the last letter of a word. */
const OPENING = /(?<=\p{Ll}{2}[)”"]?|\(\p{L}{2,8}\))(?=(?:An?|In|Of|The) \p{L}|\p{Lu}\p{Ll}*,? \p{Ll})/gu;
/** The sentence goes on behind the stop of its note. */
const END =
  /(?<=[\p{Ll}\d\u{f0000}-\u{fffff}][)”"]?)(?<! (?:etc|al|vs|ca|approx|e\.g|i\.e))\.(?=[.,;:?)”"—–]| [\p{Ll}(])/u;
/** "PetroChina is …" has but a name with a capital in its midst. */
const IS_NAME = /^\p{Lu}\p{Ll}* (?:are|can|had|has|have|is|was|were|will) |\p{Ll}{2}\p{Lu}\p{Ll}* \p{Ll}/u;
const MOST_LETTERS = 500;
const FEWEST_WORDS = 4;
/** A single one may be a slip. */
const FEWEST_NOTES = 2;

/** "Defined as …", "Also known as …" */
const NAMES_NOTHING = /^(?:Also|Defined|Known|Referred|Tends?) /;

const ASIDE = / ?\([^()]*\)$/;
/** What stands before a noun with all that belongs to it */
const OPENS_NOUN =
  wordSet(`a an the this that these those its their his her our some any many most other each every such is are was were be been being
  has have had called known termed named so-called as use uses using while if when but`);
/** "Return on equity", "checks and balances": behind a noun, such words may belong to the name. */
const JOINS_NOUNS = wordSet(
  'of to in on at by for from with without through between among under over during against and or',
);
const WHOLE_NAME =
  /(?:^| )((?:(?!\p{L}+ing )[\p{L}-]+ )?(?:balance|bills?|center|division|doctrine|freedom|laws?|limits|principle|rate|rights?|rule|separation|theorem|theory|tragedy|writ) (?:of|to) (?:the )?)$/iu;
const LAST_WORD = /(?:^| )(?:concept|form|idea|kind|notion|process|sort|term|type)s? of (?:the )?$/i;

/** The term that ends the words, where it is plain with which word it begins. */
function termBefore(before: string) {
  const bare = before.replace(ASIDE, '').replace(/[”"]$/, '');
  const words = (/[^.,;:()“"—]{0,90}$/.exec(bare)?.[0] ?? '').trim().split(' ');
  const isBound = (word: string) => OPENS_NOUN.has(word.toLowerCase()) || JOINS_NOUNS.has(word.toLowerCase());
  const start = words.findLastIndex(isBound);
  const chunk = words
    .slice(start + 1)
    .join(' ')
    .replace(/^(?:term|word) /, '');
  const term = isClause(chunk) ? nounAtEnd(chunk) : chunk;
  const ahead = `${words.slice(0, start + 1).join(' ')} `;
  const [, opening] = WHOLE_NAME.exec(ahead) ?? [];
  const joint = / of the $/.test(ahead) ? start - 1 : start;
  const mayBelong = JOINS_NOUNS.has(words[joint] ?? '') && endsInNoun(words.slice(0, joint).join(' '));
  const whole = opening ? opening.replace(/^(?:an?|the) /i, '') + term : term;
  const isPlain = whole && (opening || !mayBelong || LAST_WORD.test(ahead));
  return isPlain && !/\p{Ll}\p{Lu}/u.test(whole) && endsInNoun(whole) ? whole : undefined;
}

/** "Of a class of numbers, the …" */
const OF_WHAT = /^(?:In|Of) [^,]+, (?:an?|the) /;

function split(line: string) {
  const notes: { told: string; term?: string }[] = [];
  let text = '';
  let done = 0;
  for (const { index } of line.matchAll(OPENING)) {
    if (index < done) continue;
    const rest = line.slice(index, index + MOST_LETTERS);
    const end = END.exec(rest)?.index;
    const told = rest.slice(0, end);
    if (end === undefined || wordsOf(told).length < FEWEST_WORDS || IS_NAME.test(told)) continue;
    text += line.slice(done, index);
    notes.push({ told, term: termBefore(text.slice(-200)) });
    done = index + end + 1;
  }
  return { text: text + line.slice(done), notes };
}

/** Takes the notes out of their sentences, and puts those whose term is clear below them as lines of a glossary. */
export function withMarginNotes(lines: string[]): string[] {
  const read = lines.map(split);
  if (read.flatMap(({ notes }) => notes).length < FEWEST_NOTES) return lines;
  return read.flatMap(({ text, notes }, index) => {
    const entries = notes.flatMap(({ term, told }) =>
      term && !NAMES_NOTHING.test(told) && (OF_WHAT.test(told) || opensWithThing(told))
        ? `- ${term}${CELL_END}${MEANT}${told}`
        : [],
    );
    return [text, ...(lines[index + 1] ? [] : entries)];
  });
}

const BOLD_LABEL = new RegExp(`^${BOLD_START}([^${BOLD_END}]{2,60})${BOLD_END} ?: `);

const MOST_BESIDE = 8;

/** Read as a line of its own, a note from the margin explains what the paragraph before it sets bold. */
export function standsInMargin(blocks: { kind: string; text: string }[], index: number) {
  const [, term] = BOLD_LABEL.exec(blocks[index]?.text ?? '') ?? [];
  if (term === undefined || blocks[index]?.kind !== 'paragraph') return false;
  const beside = blocks
    .slice(Math.max(0, index - MOST_BESIDE), index)
    .findLast(({ kind, text }) => kind !== 'item' && !BOLD_LABEL.test(text));
  return (
    beside?.kind === 'paragraph' && beside.text.toLowerCase().includes(`${BOLD_START}${term}${BOLD_END}`.toLowerCase())
  );
}
