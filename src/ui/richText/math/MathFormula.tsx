import { StyleSheet, Text, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { belowBaseline, MONOSPACE_FONT } from '@/platform/view/inlineText';
import { FORMULA_BLEED, type Formula } from '@/ui/richText/math/formula';
import { guessSymbolCount } from '@/ui/richText/math/guessSymbolCount';
import { useFormula } from '@/ui/richText/math/useFormula';
import { SideScroll } from '@/ui/richText/view/SideScroll';
import { useThemeColors } from '@/ui/theme/useTheme';

/** TeX's small letters are lower than those of the system font. */
const MATCH_TEXT_HEIGHT = 1.1;

/** A term that is wider than its line shrinks to this share of its size at most, and scrolls from there. */
const SMALLEST_SCALE = 0.7;
/** In em: so short a term needs no scrolling in any line. */
const ALWAYS_FITS = 10;
/** In em above the baseline: the height of a minus sign and of a fraction's bar. */
const AXIS = 0.25;

/** In an Arabic line, pictures would follow each other leftwards. */
const [LEFT_TO_RIGHT, AS_BEFORE] = ['\u2066', '\u2069'];

type MathFormulaProps = {
  tex: string;
  /** Set with room for tall fractions and for limits above and below. */
  display: boolean;
  /** Sits on the baseline of the `Text` around it. */
  inLine?: boolean;
  fontSize: number;
  color: string;
};

/** For a `Text` or a row that wraps: where that is full, a long formula goes on in the next line. */
export function MathFormula({ tex, display, inLine = false, fontSize, color }: MathFormulaProps) {
  const terms = useFormula(tex, display);
  const colors = useThemeColors();
  const em = fontSize * useWindowDimensions().fontScale * MATCH_TEXT_HEIGHT;

  // The source still tells a student more than an error would.
  if (terms === 'unavailable') {
    return <Text style={{ color, fontFamily: MONOSPACE_FONT, fontSize: fontSize * 0.85 }}>{tex}</Text>;
  }
  if (terms === 'loading') {
    const size = { width: Math.min(guessSymbolCount(tex) * 0.6, 12) * em, height: (inLine ? 0.7 : 2) * em };
    return (
      <View role="img" aria-label={tex} aria-busy style={[size, { borderRadius: 4, backgroundColor: colors.line }]} />
    );
  }

  const pictures = terms.map((formula, index) => {
    const { width, height, depth } = formula;
    if (width <= 0 || height <= 0) return <View key={index} style={{ width: Math.max(width, 0) * em }} />;

    // The first speaks for the whole formula.
    const picture = { formula, label: index === 0 ? tex : undefined, color };
    const place = [styles.term, { width: width * em }, inLine ? belowBaseline(depth * em) : axisInMiddle(formula, em)];
    if (width <= ALWAYS_FITS) return <Picture key={index} {...picture} style={place} />;
    return (
      <SideScroll key={index} style={place} contentStyle={styles.scrolled}>
        <Picture {...picture} style={{ width: SMALLEST_SCALE * width * em, flexGrow: 1 }} />
      </SideScroll>
    );
  });
  return inLine && terms.length > 1 ? [LEFT_TO_RIGHT, ...pictures, AS_BEFORE] : pictures;
}

function axisInMiddle({ height, depth }: Formula, em: number): ViewStyle {
  const moreAbove = (height - 2 * (depth + AXIS)) * em;
  return moreAbove > 0 ? { marginBottom: moreAbove } : { marginTop: -moreAbove };
}

type PictureProps = { formula: Formula; label?: string; color: string; style: StyleProp<ViewStyle> };

/** Takes its width from `style`, and its height from that. */
function Picture({ formula: { svg, width, height }, label, color, style }: PictureProps) {
  const across = `${(-100 * FORMULA_BLEED) / width}%` as const;
  const down = `${(-100 * FORMULA_BLEED) / height}%` as const;
  const meaning = label ? ({ role: 'img', 'aria-label': label } as const) : { 'aria-hidden': true };
  return (
    <View {...meaning} style={[style, { aspectRatio: width / height }]}>
      <View style={[styles.bleed, { left: across, right: across, top: down, bottom: down }]}>
        <SvgXml xml={svg} width="100%" height="100%" color={color} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  term: { maxWidth: '100%' },
  // The bleed is nothing to scroll to.
  scrolled: { alignItems: 'flex-end', overflow: 'hidden' },
  bleed: { position: 'absolute', pointerEvents: 'none' },
});
