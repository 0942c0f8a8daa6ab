import type { ProgressMethod } from '@/contract/constants';
import { fillBlank, findBlanks, findUnderscores } from '@/features/study/blank/findBlank';
import { formatMathAnswer, MATH_PLACEHOLDER } from '@/features/study/blank/mathAnswer';
import type { AnswerLabels } from '@/features/study/export/exportOptions';
import type { ItemOf } from '@/features/study/items/itemKinds';
import { KEYPOINT_COLOR } from '@/ui/richText/markdownStyle';

export type AnswerPiece = { text: string; highlighted?: boolean };
export type AnswerLine = { label: string; text: string | AnswerPiece[]; muted?: boolean };

/** Every text is markdown with math. */
export type PrintableStudyItem = { prompt: string; choices?: string[]; answers: AnswerLine[] };

const PRINTED_BLANK = '_'.repeat(10);

export const choiceLetter = (index: number) => String.fromCharCode('A'.charCodeAt(0) + index);

function explanationLines({ explanation }: { explanation?: string }, labels: AnswerLabels): AnswerLine[] {
  return explanation ? [{ label: labels.explanation, text: explanation, muted: true }] : [];
}

/** The sentence as it is asked, and as it stands in the key. With several blanks the key has the answer alone. */
function blankSentence({ text, answer }: ItemOf<'fillInTheBlank'>): { prompt: string; filled: AnswerPiece[] } {
  const free = findBlanks(text);
  const blanks = free.length > 0 ? free : findUnderscores(text, /_/g).filter(({ isInMath }) => !isInMath);
  const highlighted = { text: answer, highlighted: true };
  const [blank] = blanks;
  if (!blank) return { prompt: text, filled: [highlighted] };

  const prompt = fillBlank(text, blank, blank.isInMath ? MATH_PLACEHOLDER : PRINTED_BLANK);
  if (blanks.length > 1) return { prompt, filled: [highlighted] };
  if (blank.isInMath)
    return { prompt, filled: [{ text: fillBlank(text, blank, formatMathAnswer(answer, KEYPOINT_COLOR)) }] };
  const [before, after] = closeBold(text.slice(0, blank.start), text.slice(blank.end));
  return { prompt, filled: [{ text: before }, highlighted, { text: after }] };
}

/** The two halves are read apart, so bold text that runs across the blank has to end in one and begin in the other. */
function closeBold(before: string, after: string): [string, string] {
  const isInBold = before.split('**').length % 2 === 0 && after.includes('**');
  if (!isInBold) return [before, after];
  return [
    before.replace(/\s*$/, '**$&').replace(/\*{4}(\s*)$/, '$1'),
    after.replace(/^\s*/, '$&**').replace(/^(\s*)\*{4}/, '$1'),
  ];
}

const PRINTERS: { [Method in ProgressMethod]: (item: ItemOf<Method>, labels: AnswerLabels) => PrintableStudyItem } = {
  flashcards: ({ front, back }, labels) => ({ prompt: front, answers: [{ label: labels.answer, text: back }] }),
  quiz: (item, labels) => ({
    prompt: item.question,
    choices: item.options.map(({ text }) => text),
    answers: [
      ...item.options.flatMap(({ text, isCorrect }, index) =>
        isCorrect ? [{ label: labels.answer, text: `${choiceLetter(index)}. ${text}` }] : [],
      ),
      ...explanationLines(item, labels),
    ],
  }),
  writtenTests: (item, labels) => ({
    prompt: item.question,
    answers: [{ label: labels.modelAnswer, text: item.modelAnswer }, ...explanationLines(item, labels)],
  }),
  fillInTheBlank(item, labels) {
    const { prompt, filled } = blankSentence(item);
    return { prompt, answers: [{ label: labels.answer, text: filled }, ...explanationLines(item, labels)] };
  },
};

export function buildPrintableStudyItems<Method extends ProgressMethod>(
  { method, items }: { method: Method; items: readonly ItemOf<Method>[] },
  labels: AnswerLabels,
): PrintableStudyItem[] {
  return items.map((item) => PRINTERS[method](item, labels));
}
