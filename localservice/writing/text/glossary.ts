import type { Block } from './blocks.ts';
import { BOLD_END, BOLD_START, withoutBold } from './markup.ts';
import { endsInStop, splitSentences } from './sentences.ts';
import { fold, tally, wordSet, wordsOf } from './words.ts';

/** `rest` holds the sentences of its line that go beyond the meaning. */
export type Entry = { term: string; meaning: string; rest: string[] };

const SEPARATED = /^(.{1,70}?)(?: ?:\ue001? |：| [-–—=→] |(?<=\ue001)[–—])\s*(\S.*)$/;
const BOLD_THEN_MEANING = new RegExp(`^(${BOLD_START}[^${BOLD_END}]{2,60}${BOLD_END}) ((?:an?|the) .+)$`);

/** Words that label a remark, a task or a detail of the document, and name nothing to learn. */
const LABELS = wordSet(`note notes nb tip hint warning caution important remember example examples eg exercise question
  answer solution step source sources credit author authors date due name title email phone tel page chapter section
  figure fig table slide lecture week unit lesson summary conclusion introduction overview definition theorem proof
  remark todo isbn doi url copyright instructor keywords homework see hinweis anmerkung beispiel achtung tipp quelle
  aufgabe lösung abbildung remarque exemple nota ejemplo fuente 注 注意 例 注記 ملاحظة مثال`);
const CLAUSE_WORDS = wordSet(`is are was were has have had do does can will this these that it we you they i there here
  following follows include includes namely ist sind est sont`);

const MAX_TERM_WORDS = 5;
const MAX_MEANING_LENGTH = 400;
const SHORT_MEANING = 160;

function isLabel(term: string) {
  const words = wordsOf(term).map(fold);
  const named = words.filter((word) => !/^(?:\d+|[a-z]|for|key|main|final)$/.test(word));
  return named.length === 0 ? !/^\d{3,4}/.test(term) && words.length > 0 : named.every((word) => LABELS.has(word));
}

function readsLikeTerm(term: string) {
  const words = wordsOf(term).map(fold);
  if (words.length > MAX_TERM_WORDS || /[!?;。、،]|^\(|\([^)]*$|\. /.test(term) || isLabel(term)) return false;
  return words.length === 1 || !words.some((word) => CLAUSE_WORDS.has(word) && word !== 'i');
}

function entryIn({ kind, text }: Block) {
  const [, label, explanation] = (kind !== 'heading' && (BOLD_THEN_MEANING.exec(text) ?? SEPARATED.exec(text))) || [];
  if (!label || !explanation) return undefined;
  const term = withoutBold(label).trim();
  const [first = '', ...rest] = splitSentences(explanation);
  const isShort = explanation.length <= SHORT_MEANING;
  const meaning = withoutBold(isShort ? explanation : first);
  if (!readsLikeTerm(term) || meaning.length > MAX_MEANING_LENGTH || /^(?:https?:|www\.)|[:?]$/.test(meaning))
    return undefined;
  return { term, meaning, rest: isShort ? [] : rest, isBold: label.startsWith(BOLD_START) };
}

/** For each block its entry, if it is a line such as "Term: meaning". */
export function glossaryOf(blocks: Block[]): (Entry | undefined)[] {
  const candidates = blocks.map(entryIn);
  const uses = tally(candidates.map((entry) => entry?.term));
  return candidates.map((entry, index) => {
    // A label that keeps coming back is a speaker or the field of a form.
    if (!entry || (uses.get(entry.term) ?? 0) > 2) return undefined;
    const { isBold, ...found } = entry;
    const hasCompany = [-2, -1, 1, 2].some((step) => candidates[index + step]);
    const isWholeLine =
      found.rest.length === 0 && wordsOf(found.term).length <= 3 && (endsInStop(found.meaning) || blocks.length <= 2);
    const opensLikeMeaning = /^(?:an?|the) /i.test(found.meaning);
    return isBold || hasCompany || (isWholeLine && (opensLikeMeaning || blocks.length <= 2)) ? found : undefined;
  });
}
