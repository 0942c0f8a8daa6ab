import { FormattedContent, type FormattedContentProps } from '@/ui/richText/FormattedContent';
import type { Keyword } from '@/ui/richText/markdown/annotations';
import { getStandaloneMathContent, standaloneMathStyle } from '@/ui/richText/markdown/standaloneMath';

type SolveContentProps<Entry extends Keyword> = Omit<FormattedContentProps<Entry>, 'markdownStyle'>;

/** `FormattedContent` for short texts, such as an answer or a card's face: bare equations are drawn large. */
export function SolveContent<Entry extends Keyword>({ content, ...props }: SolveContentProps<Entry>) {
  const { markdown, isMathOnly } = getStandaloneMathContent(content);
  return (
    <FormattedContent {...props} content={markdown} markdownStyle={isMathOnly ? standaloneMathStyle : undefined} />
  );
}
