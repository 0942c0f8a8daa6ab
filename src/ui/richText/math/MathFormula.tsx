import { Text, useWindowDimensions, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { belowBaseline, MONOSPACE_FONT } from '@/platform/view/inlineText';
import { guessSymbolCount } from '@/ui/richText/math/guessSymbolCount';
import { useFormula } from '@/ui/richText/math/useFormula';
import { useThemeColors } from '@/ui/theme/useTheme';

/** TeX's small letters are lower than those of the system font. */
const MATCH_TEXT_HEIGHT = 1.1;

type MathFormulaProps = {
  tex: string;
  /** Set with room for tall fractions and for limits above and below. */
  display: boolean;
  /** Sits on the baseline of the `Text` around it, and shrinks when it is wider than a line. */
  inLine?: boolean;
  fontSize: number;
  color: string;
};

export function MathFormula({ tex, display, inLine = false, fontSize, color }: MathFormulaProps) {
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

  const { svg, width, height, depth } = formula;
  if (width <= 0 || height <= 0) return <View style={{ width: Math.max(width, 0) * em }} />;
  return (
    <View
      role="img"
      aria-label={tex}
      style={[
        { width: width * em, aspectRatio: width / height },
        inLine && [{ maxWidth: '100%' }, belowBaseline(depth * em)],
      ]}
    >
      <SvgXml
        xml={svg}
        width="100%"
        height="100%"
        color={color}
        style={{ position: 'absolute', overflow: 'visible' }}
      />
    </View>
  );
}
