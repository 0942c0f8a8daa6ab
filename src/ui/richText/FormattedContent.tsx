import { View, type StyleProp, type ViewStyle } from 'react-native';
import { openLink } from '@/platform/otherApps/links';
import { annotateMarkdown, type AnnotationOptions } from '@/ui/richText/markdown/annotateMarkdown';
import { getKeywordForAnnotation, opensOutside, type Keyword } from '@/ui/richText/markdown/annotations';
import { normalizeDisplayMath } from '@/ui/richText/markdown/displayMath';
import { createEnrichedMarkdownStyle, type MarkdownStyleOptions } from '@/ui/richText/markdownStyle';
import type { LinkAction } from '@/ui/richText/view/markdownContext';
import { MarkdownView } from '@/ui/richText/view/MarkdownView';
import { useThemeColors } from '@/ui/theme/useTheme';

export type FormattedContentProps<Entry extends Keyword = Keyword> = MarkdownStyleOptions & {
  content: string;
  /** The outer box. */
  style?: StyleProp<ViewStyle>;
  gfm?: boolean;
  math?: boolean;
  keywords?: readonly Entry[];
  onKeywordPress?: (keyword: Entry) => void;
  keypoints?: readonly string[];
  /** Counts only together with `highlightStyle`. */
  highlightText?: string;
  selectable?: boolean;
};

function markdownToShow(content: string, options: AnnotationOptions): string {
  const annotated = annotateMarkdown(content, options);
  return options.math && annotated === content ? normalizeDisplayMath(content, options.gfm) : annotated;
}

/** Markdown with TeX math, as the service writes it. When `content` grows, only the blocks that changed redraw. */
export function FormattedContent<Entry extends Keyword>({
  content,
  style,
  gfm = true,
  math = true,
  textAlign,
  textColor,
  textSize,
  markdownStyle,
  keywords,
  onKeywordPress,
  keypoints,
  highlightText,
  highlightStyle,
  selectable = false,
}: FormattedContentProps<Entry>) {
  const colors = useThemeColors();
  if (!content.trim()) return null;

  const styles = createEnrichedMarkdownStyle(colors, {
    textAlign,
    textColor,
    textSize,
    highlightStyle,
    markdownStyle,
  });
  const markdown = markdownToShow(content, {
    keywords,
    keypoints,
    highlightText: highlightStyle && highlightText,
    math,
    gfm,
  });

  const linkAction: LinkAction = (url) => {
    if (opensOutside(url)) return () => void openLink(url).catch(() => {});
    const keyword = getKeywordForAnnotation(url, keywords ?? []);
    return keyword && onKeywordPress && (() => onKeywordPress(keyword));
  };

  return (
    <View style={[{ width: '100%' }, style]}>
      <MarkdownView {...{ markdown, gfm, math, styles, selectable, linkAction }} />
    </View>
  );
}

export const FormattedContentCompact = FormattedContent;
