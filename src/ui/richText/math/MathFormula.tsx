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

/** A formula that is wider than its line shrinks to this share of its size at most, and scrolls from there. */
const SMALLEST_SCALE = 0.7;
/** In em: so short a formula needs no scrolling in any line. */
const ALWAYS_FITS = 10;
/** In em above the baseline: the height of a minus sign and of a fraction's bar. */
const AXIS = 0.25;

type MathFormulaProps = {
  tex: string;
  /** Set with room for tall fractions and for limits above and below. */
  display: boolean;
  /** Sits on the baseline of the `Text` around it. */
  inLine?: boolean;
  /** One of the terms in a row that wraps and centres them. */
  isTerm?: boolean;
  fontSize: number;
  color: string;
};

export function MathFormula({ tex, display, inLine = false, isTerm = false, fontSize, color }: MathFormulaProps) {
  const formula = useFormula(tex, display);
  const colors = useThemeColors();
  const em = fontSize * useWindowDimensions().fontScale * MATCH_TEXT_HEIGHT;

  // The source still tells a student more than an error would.
  if (formula === 'unavailable') {
    return <Text style={{ color, fontFamily: MONOSPACE_FONT, fontSize: fontSize * 0.85 }}>{tex}</Text>;
  }
  if (formula === 'loading') {
    const size = { width: Math.min(guessSymbolCount(tex) * 0.6, 12) * em, height: (inLine ? 0.7 : 2) * em };
    return (
      <View role="img" aria-label={tex} aria-busy style={[size, { borderRadius: 4, backgroundColor: colors.line }]} />
    );
  }

  const { width, height, depth } = formula;
  if (width <= 0 || height <= 0) return <View style={{ width: Math.max(width, 0) * em }} />;

  const picture = { formula, label: tex.replace(/^{}/, ''), color };
  const fullSize = { width: width * em };
  if (!inLine && !isTerm) return <Picture {...picture} style={fullSize} />;

  const inText = [fullSize, styles.inText, isTerm ? axisInMiddle(formula, em) : belowBaseline(depth * em)];
  if (width <= ALWAYS_FITS) return <Picture {...picture} style={inText} />;
  return (
    <SideScroll style={inText} contentStyle={styles.scrolled}>
      <Picture {...picture} style={{ width: SMALLEST_SCALE * width * em, flexGrow: 1 }} />
    </SideScroll>
  );
}

function axisInMiddle({ height, depth }: Formula, em: number): ViewStyle {
  const moreAbove = (height - 2 * (depth + AXIS)) * em;
  return moreAbove > 0 ? { marginBottom: moreAbove } : { marginTop: -moreAbove };
}

type PictureProps = { formula: Formula; label: string; color: string; style: StyleProp<ViewStyle> };

/** Takes its width from `style`, and its height from that. */
function Picture({ formula: { svg, width, height }, label, color, style }: PictureProps) {
  const across = `${(-100 * FORMULA_BLEED) / width}%` as const;
  const down = `${(-100 * FORMULA_BLEED) / height}%` as const;
  return (
    <View role="img" aria-label={label} style={[style, { aspectRatio: width / height }]}>
      <View style={[styles.bleed, { left: across, right: across, top: down, bottom: down }]}>
        <SvgXml xml={svg} width="100%" height="100%" color={color} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  inText: { maxWidth: '100%' },
  // The bleed is nothing to scroll to.
  scrolled: { alignItems: 'flex-end', overflow: 'hidden' },
  bleed: { position: 'absolute', pointerEvents: 'none' },
});
