import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { ramp } from '@/features/onboarding/intro/deck/deckMotion';
import { ACCENT, BORDER_WIDTH, DeckText, type PreviewProps } from '@/features/onboarding/intro/deck/previewParts';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { withAlpha } from '@/ui/theme/color';
import type { ThemeColors } from '@/ui/theme/palette';

export function QuizPreview({ local }: PreviewProps) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();

  return (
    <View style={styles.quiz}>
      <DeckText numberOfLines={2} {...BALANCED_LINES_PROPS} style={styles.question}>
        {translate('Which part of the cell makes energy?')}
      </DeckText>
      <QuizOption label={translate('Nucleus')} />
      <QuizOption label={translate('Mitochondria')}>
        <Verdict local={local} />
      </QuizOption>
      <QuizOption label={translate('Ribosome')} />
    </View>
  );
}

function QuizOption({ label, children }: { label: string; children?: ReactNode }) {
  const styles = useTabletStyles(describeStyles);

  return (
    <View style={styles.option}>
      <View style={styles.outline} />
      {children}
      <DeckText numberOfLines={1} style={styles.label}>
        {label}
      </DeckText>
    </View>
  );
}

/** The option is picked, then confirmed. Each colour is a layer that fades in, which is cheaper than repainting one. */
function Verdict({ local }: Pick<PreviewProps, 'local'>) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);

  // Left under the confirmed outline, the picked one would show at the corners.
  const picked = useAnimatedStyle(() => ({ opacity: local.get() < 0.58 ? ramp(local.get(), 0.3, 0.36) : 0 }));
  const confirmed = useAnimatedStyle(() => ({ opacity: ramp(local.get(), 0.52, 0.58) }));
  const grown = useAnimatedStyle(() => ({ transform: [{ scale: 0.6 + 0.4 * ramp(local.get(), 0.52, 0.6) }] }));

  return (
    <>
      <Animated.View style={[styles.outline, styles.picked, picked]} />
      <Animated.View style={[styles.outline, styles.confirmed, confirmed]}>
        <Animated.View style={[styles.badge, grown]}>
          <KestovaIcon name="done-badge" size={s(18)} />
        </Animated.View>
      </Animated.View>
    </>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    quiz: { gap: s(6) },
    question: { marginBottom: s(2), fontSize: s(14), lineHeight: s(19), fontWeight: '800' },
    option: { height: s(34), justifyContent: 'center' },
    outline: {
      position: 'absolute',
      inset: 0,
      justifyContent: 'center',
      borderRadius: s(12),
      borderWidth: BORDER_WIDTH,
      borderColor: colors.line,
    },
    picked: { borderColor: ACCENT },
    confirmed: { borderColor: colors.correct, backgroundColor: withAlpha(colors.correct, 0.12) },
    label: { marginStart: s(12), marginEnd: s(34), fontSize: s(14), fontWeight: '600' },
    badge: { alignSelf: 'flex-end', marginEnd: s(8) },
  });
}
