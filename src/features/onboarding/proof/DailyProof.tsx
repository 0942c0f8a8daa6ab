import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { dailyProofLine } from '@/features/onboarding/answers/payoffCopy';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { StudentFaces } from '@/features/onboarding/proof/StudentFaces';
import { Entering } from '@/features/onboarding/scene/Entering';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';

/** Below this width, six faces would squeeze the sentence into a column so tall that it covers the clock. */
const ROOM_FOR_ALL_FACES = 375;

export function DailyProof({ dailyMinutes }: { dailyMinutes: number }) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { surfaceCard } = useThemeColors();
  const isNarrow = useWindowDimensions().width < ROOM_FOR_ALL_FACES;

  return (
    <Entering delay={950} style={styles.card}>
      <StudentFaces size={32} count={isNarrow ? 3 : undefined} ringColor={surfaceCard} />
      <Text style={styles.line}>{dailyProofLine(translate, dailyMinutes)}</Text>
    </Entering>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(12),
      paddingHorizontal: s(14),
      paddingVertical: s(12),
      ...cardLook(s, colors, { edge: 4, radius: 20 }),
    },
    line: { flex: 1, fontSize: s(14), lineHeight: s(19), fontWeight: '700', color: colors.fg },
  });
}
