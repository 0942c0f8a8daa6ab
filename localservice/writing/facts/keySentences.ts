import { tally } from '../../language/words.ts';
import { DISPLAY_FORMULA } from '../text/markup.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { asksQuestion } from '../text/sentences.ts';
import { inFull } from './inFull.ts';
import { isSelfContained, isStatement } from './standalone.ts';

/** `text` is the sentence as it reads on its own. */
export type KeySentence = { sentence: Sentence; text: string; weight: number };

const OPENS_SECTION = 0.35;
const OPENS_PARAGRAPH = 0.2;
const WITH_FORMULA = 1;
const SETS_OFF_FORMULA = new RegExp(DISPLAY_FORMULA, 'u');
const COMFORTABLE_WORDS = 30;

/** The statements that stand on their own. Those weigh most that use the text's recurring words, or open a paragraph. */
export function keySentences(outline: Outline): KeySentence[] {
  const { sections, language } = outline;
  const uses = tally(sections.flatMap(({ sentences }) => sentences.flatMap(({ contentWords }) => contentWords)));
  const most = Math.log(1 + uses.values().reduce((a, b) => Math.max(a, b), 1));

  // "1. Ann sells 3 pens. What does she earn?"
  const tasks = new Set(
    outline.sentences.flatMap(({ text, block, isListed }) => (isListed && asksQuestion(text) ? block : [])),
  );

  return sections.flatMap(({ sentences }) =>
    sentences.flatMap((sentence, index) => {
      if (tasks.has(sentence.block)) return [];
      const text = inFull(sentence, outline);
      if (sentence.entry || sentence.isStep || !isStatement(text, language) || !isSelfContained(text, language))
        return [];
      const words = [...new Set(sentence.contentWords)];
      if (words.length < 4) return [];
      const recurrence =
        words.reduce((sum, word) => sum + Math.log(uses.get(word) ?? 1), 0) / (words.length + 3) / most;
      const place = index === 0 ? OPENS_SECTION : sentences[index - 1]?.block === sentence.block ? 0 : OPENS_PARAGRAPH;
      const wordiness = Math.max(0, sentence.words.length / COMFORTABLE_WORDS - 1);
      const formula = SETS_OFF_FORMULA.test(text) ? WITH_FORMULA : 0;
      return { sentence, text, weight: 2 * recurrence + place + formula - wordiness / 2 };
    }),
  );
}
