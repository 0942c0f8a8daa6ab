import type { TextStyle } from 'react-native';
import { ANNOTATION_URL_PREFIX, type AnnotationKind } from '@/ui/richText/markdown/annotations';
import { tintOver } from '@/ui/theme/color';
import type { ThemeColors } from '@/ui/theme/palette';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** Reads well on dark surfaces only: `keypointColor` gives the shade for the theme. */
export const KEYPOINT_COLOR = '#59a8fb';

/** A light theme's text colour, deep enough for the grey of quotes and table headers. */
const deepened = (color: string) => tintOver('#000000', 0.1, color);

export function keypointColor(colors: ThemeColors): string {
  return colors.isDark ? KEYPOINT_COLOR : deepened(colors.skyText);
}

type TextAlign = 'left' | 'center' | 'right' | 'auto' | 'justify';
type HighlightStyle = Pick<TextStyle, 'color' | 'backgroundColor' | 'fontWeight'>;

export type Margins = { marginTop: number; marginBottom: number };
type BodyStyle = { color: string; fontSize: number; lineHeight: number; textAlign?: TextAlign };
type HeadingStyle = Margins & Omit<BodyStyle, 'lineHeight'> & Pick<TextStyle, 'fontWeight'>;
type Box = { backgroundColor: string; padding: number; borderRadius: number };
type LinkStyle = { color: string; underline: boolean; backgroundColor?: string } & Pick<TextStyle, 'fontWeight'>;

export type MarkdownStyle = Record<`h${1 | 2 | 3 | 4 | 5 | 6}`, HeadingStyle> & {
  paragraph: BodyStyle & Margins;
  list: BodyStyle & Margins & { markerColor: string; marginLeft: number; markerGap: number };
  strong: { color: string };
  em: { color: string };
  link: LinkStyle;
  /** Styles that stand in for `link`, by a regular expression over the address. */
  linkVariants: Record<string, LinkStyle>;
  blockquote: BodyStyle & Margins & Box & { borderColor: string; borderWidth: number; gap: number };
  code: { color: string; fontSize: number; backgroundColor: string };
  codeBlock: Margins & Box & { color: string; fontSize: number };
  math: Margins & Omit<Box, 'borderRadius'> & { color: string; fontSize: number; textAlign: TextAlign };
  inlineMath: { color: string };
  image: Margins & { aspectRatio: number; contentFit: 'contain' | 'cover'; borderRadius: number };
  thematicBreak: Margins & { color: string; height: number };
  table: BodyStyle & {
    borderColor: string;
    headerBackgroundColor: string;
    headerTextColor: string;
    evenRowBackgroundColor: string;
    oddRowBackgroundColor: string;
  };
};

export type MarkdownStyleOverrides = { [Element in keyof MarkdownStyle]?: Partial<MarkdownStyle[Element]> };

export type MarkdownStyleOptions = {
  textColor?: string;
  textSize?: number;
  textAlign?: TextAlign;
  highlightStyle?: HighlightStyle;
  /** Laid over the defaults, field by field within each element. */
  markdownStyle?: MarkdownStyleOverrides;
};

const margins = (space: number): Margins => ({ marginTop: space, marginBottom: space });
const variant = (kind: AnnotationKind) => `^${ANNOTATION_URL_PREFIX}${kind}/`;
const textOr = (value: unknown, fallback: string) => (typeof value === 'string' ? value : fallback);

function defaultStyle(colors: ThemeColors, options: MarkdownStyleOptions): MarkdownStyle {
  const { textColor: color = colors.dark, textSize, textAlign, highlightStyle } = options;
  const fontSize = textSize ?? FONT_SIZE.heading;
  const body = { color, fontSize, lineHeight: 1.6 * fontSize };
  const code = { color, fontSize: textSize ?? FONT_SIZE.control, backgroundColor: colors.grey1 };
  const box = { backgroundColor: colors.grey1, padding: SPACE.sm, borderRadius: RADIUS.sm, ...margins(SPACE.sm) };
  const heading = (aboveTextSize: number, defaultSize: number): HeadingStyle => ({
    color,
    textAlign,
    fontWeight: 'bold',
    fontSize: textSize === undefined ? defaultSize : textSize + aboveTextSize,
    ...margins(SPACE.md),
  });

  return {
    paragraph: { ...body, textAlign, ...margins(0) },
    h1: heading(6, 28),
    h2: heading(4, 24),
    h3: heading(2, 21),
    h4: heading(1, 19),
    h5: heading(0, 18),
    h6: heading(0, 17),
    list: { ...body, markerColor: color, marginLeft: 0, markerGap: SPACE.sm, ...margins(SPACE.xs) },
    strong: { color },
    em: { color },
    link: { color: colors.isDark ? colors.brandText : deepened(colors.brandText), underline: true },
    linkVariants: {
      [variant('keyword')]: { color: keypointColor(colors), underline: false, fontWeight: '600' },
      [variant('keypoint')]: { color: keypointColor(colors), underline: false, fontWeight: '700' },
      [variant('answer')]: {
        color: textOr(highlightStyle?.color, color),
        backgroundColor: textOr(highlightStyle?.backgroundColor, 'transparent'),
        underline: false,
        fontWeight: String(highlightStyle?.fontWeight ?? 'normal') as TextStyle['fontWeight'],
      },
    },
    blockquote: { ...body, ...box, borderColor: colors.primary, borderWidth: 4, gap: SPACE.lg },
    code,
    codeBlock: { ...code, ...box },
    math: {
      color,
      fontSize,
      backgroundColor: 'transparent',
      padding: 0,
      textAlign: textAlign ?? 'left',
      ...margins(SPACE.sm),
    },
    inlineMath: { color },
    image: { aspectRatio: 16 / 9, contentFit: 'contain', borderRadius: RADIUS.sm, ...margins(SPACE.md) },
    thematicBreak: { color: colors.grey1, height: 1, ...margins(SPACE.xxl) },
    table: {
      ...body,
      textAlign,
      borderColor: colors.border,
      headerBackgroundColor: colors.grey1,
      headerTextColor: color,
      evenRowBackgroundColor: colors.light,
      oddRowBackgroundColor: colors.background,
    },
  };
}

export function createEnrichedMarkdownStyle(colors: ThemeColors, options: MarkdownStyleOptions = {}): MarkdownStyle {
  const style: Record<string, object> = defaultStyle(colors, options);
  for (const [element, override] of Object.entries(options.markdownStyle ?? {})) {
    style[element] = { ...style[element], ...override };
  }
  return style as MarkdownStyle;
}
