import { fillBlank, findBlanks } from '@/features/study/blank/findBlank';
import { formatMathAnswer, MATH_PLACEHOLDER } from '@/features/study/blank/mathAnswer';
import { annotateMarkdown } from '@/ui/richText/markdown/annotateMarkdown';

const PLAIN_PLACEHOLDER = '\\_'.repeat(11);

type BlankOptions = {
  /** Absent until the verdict. */
  answer?: string;
  mathAnswerColor?: string;
};

function filling(isInMath: boolean, { answer, mathAnswerColor }: BlankOptions): string {
  if (answer === undefined) return isInMath ? MATH_PLACEHOLDER : PLAIN_PLACEHOLDER;
  if (isInMath) return formatMathAnswer(answer, mathAnswerColor);
  return annotateMarkdown(answer, { highlightText: answer }).replace(/\n$/, '');
}

/** The item's markdown with its first blank as a line to fill in, or with the highlighted answer in its place. */
export function formatFillInTheBlankContent(text: string, options: BlankOptions = {}): string {
  const [blank] = findBlanks(text);
  return blank ? fillBlank(text, blank, filling(blank.isInMath, options)) : text;
}
