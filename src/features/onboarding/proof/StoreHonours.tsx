import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { FiveStars } from '@/features/onboarding/proof/FiveStars';
import { LaurelBranch } from '@/features/onboarding/proof/LaurelBranch';
import { STORE_RANK_DISPLAY, STORE_RATING_DISPLAY } from '@/features/onboarding/proof/sampleContent';
import { AppleIcon } from '@/ui/brand/AppleIcon';
import type { ThemeColors } from '@/ui/theme/palette';
import { MAX_TEXT_GROWTH } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** A name, so never translated. */
const STORE = 'App Store';

export function StoreHonours() {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();

  return (
    <View style={styles.honours}>
      <LaurelBadge figure={STORE_RANK_DISPLAY} source={STORE}>
        <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={[styles.small, styles.category]}>
          {translate('Study app')}
        </Text>
      </LaurelBadge>
      <LaurelBadge figure={STORE_RATING_DISPLAY} source={translate('App Store rating')}>
        <FiveStars size={11} />
      </LaurelBadge>
    </View>
  );
}

function LaurelBadge({ figure, source, children }: { figure: string; source: string; children: ReactNode }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const { fgMuted } = useThemeColors();

  return (
    <View accessible style={styles.badge}>
      <LaurelBranch color={fgMuted} />
      <View style={styles.honour}>
        <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={styles.figure}>
          {figure}
        </Text>
        <View style={styles.middle}>{children}</View>
        <View style={styles.source}>
          <AppleIcon size={s(11)} color={fgMuted} />
          <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={styles.small}>
            {source}
          </Text>
        </View>
      </View>
      <LaurelBranch color={fgMuted} isMirrored />
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    honours: { flexDirection: 'row', justifyContent: 'space-evenly', gap: s(8) },
    badge: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: s(6) },
    honour: { flexShrink: 1, alignItems: 'center', gap: s(1) },
    figure: { fontSize: s(24), lineHeight: s(28), fontWeight: '800', color: colors.fg },
    middle: { justifyContent: 'center', minHeight: s(15), maxWidth: '100%' },
    source: { flexDirection: 'row', alignItems: 'center', gap: s(3), maxWidth: '100%' },
    small: { flexShrink: 1, fontSize: s(11), lineHeight: s(15), textAlign: 'center', color: colors.fgMuted },
    category: { fontWeight: '700' },
  });
}
