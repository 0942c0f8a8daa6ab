import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TranslatedText } from '@/core/localisation/TranslatedText';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { STORE_RATING_DISPLAY, STUDENT_COUNT_SHORT } from '@/features/onboarding/proof/sampleContent';
import { StudentFaces } from '@/features/onboarding/proof/StudentFaces';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import type { ThemeColors } from '@/ui/theme/palette';
import { MAX_TEXT_GROWTH } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export function TrustLine({ style }: { style?: StyleProp<ViewStyle> }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const colors = useThemeColors();

  return (
    <View style={[styles.row, style]}>
      <StudentFaces size={26} count={4} ringColor={colors.surfacePage} />
      <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} {...BALANCED_LINES_PROPS} style={styles.sentence}>
        <TranslatedText
          message="Trusted by <strong>{count}+</strong> students"
          values={{ count: STUDENT_COUNT_SHORT }}
          components={{ strong: <Text style={styles.strong} /> }}
        />
      </Text>
      <View style={styles.divider} />
      <View style={styles.rating}>
        <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={styles.strong}>
          {STORE_RATING_DISPLAY}
        </Text>
        <KestovaIcon name="gold-star" size={s(ICON_SIZE.inline)} />
      </View>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: s(7) },
    sentence: { flexShrink: 1, fontSize: s(13), lineHeight: s(17), textAlign: textAlignStart, color: colors.fgMuted },
    strong: { fontSize: s(13), fontWeight: '700', color: colors.fg },
    divider: { width: 1, height: s(16), backgroundColor: colors.line },
    rating: { flexDirection: 'row', alignItems: 'center', gap: s(3) },
  });
}
