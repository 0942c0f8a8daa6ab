import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { toy } from '@/features/onboarding/controls/ScaledIcon';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { useFadeIn, useOneShot, useReveal } from '@/features/onboarding/steps/goalPayoff/useOneShot';
import { ChevronForward } from '@/ui/icons/directional';
import type { ZubPoseName } from '@/ui/mascot/poses';
import { ZubPose } from '@/ui/mascot/ZubPose';
import type { ThemeColors } from '@/ui/theme/palette';

type Props = { before: ZubPoseName; after: ZubPoseName; beforeLabel: MessageKey; afterLabel: MessageKey };

export function ZubBeforeAfter({ before, after, beforeLabel, afterLabel }: Props) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const arrow = useFadeIn(useOneShot());
  const revealed = useReveal(570);

  return (
    <View style={styles.row}>
      <View style={styles.card}>
        <ZubPose pose={before} size={s(104)} />
        <Text style={styles.label}>{translate(beforeLabel)}</Text>
      </View>
      <Animated.View style={[styles.arrow, arrow]}>
        <ChevronForward size={s(28)} />
      </Animated.View>
      <Animated.View style={[styles.card, styles.afterCard, revealed]}>
        <ZubPose pose={after} size={s(104)} />
        <View style={styles.outcome}>
          {toy('done-badge', 18)}
          <Text style={[styles.label, styles.afterLabel]}>{translate(afterLabel)}</Text>
        </View>
      </Animated.View>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    row: { flexDirection: 'row', gap: s(6) },
    arrow: { alignSelf: 'center' },
    card: {
      ...cardLook(s, colors, { border: 2 }),
      flex: 1,
      alignItems: 'center',
      gap: s(8),
      paddingVertical: s(14),
      paddingHorizontal: s(6),
    },
    afterCard: { borderColor: colors.correct },
    outcome: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: s(5) },
    label: { flexShrink: 1, fontSize: s(15), fontWeight: '700', textAlign: 'center', color: colors.fgMuted },
    afterLabel: { color: colors.fg },
  });
}
