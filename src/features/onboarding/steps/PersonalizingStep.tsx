import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  interpolate,
  ReduceMotion,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
  ZoomIn,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { formatPercent } from '@/core/localisation/numbers';
import type { MessageKey, Translate } from '@/core/localisation/translate';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Entering, staggerDelay } from '@/features/onboarding/scene/Entering';
import { useFitText } from '@/platform/view/fitText';
import { notificationAsync, NotificationFeedbackType, selectionAsync } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { ON_FILL, type ThemeColors } from '@/ui/theme/palette';
import { MAX_TEXT_GROWTH } from '@/ui/theme/tokens';

// The wait is the step's content, not its decoration, so reduced motion does not shorten it.
const BUILD_UP = { duration: 8500, easing: Easing.linear, reduceMotion: ReduceMotion.Never };
const LINGER_MS = 1100;
const BUILD_TIME = [0, 0.3, 0.55, 0.75, 0.9, 1];
const BUILD_PROGRESS = [0, 0.5, 0.75, 0.88, 0.96, 1];

const BADGE_ZOOM = ZoomIn.duration(260);
const TICK_ZOOM = ZoomIn.duration(220);

/** One for each fifth of the way. */
const STATUSES: MessageKey[] = [
  'Customizing learning tools...',
  'Setting up your study environment...',
  'Personalizing content recommendations...',
  'Optimizing for your learning style...',
  'Finalizing your experience...',
];

function statusFor(percent: number, t: Translate) {
  return t(STATUSES[Math.floor(percent / 20)] ?? 'Your study profile is ready!');
}

function checklist({ subject, dailyMinutes }: OnboardingAnswers, t: Translate) {
  return [
    {
      readyAt: 18,
      text: subject ? t('Tailoring Kestova to {subject}', { subject }) : t('Tailoring Kestova to your goals'),
    },
    { readyAt: 38, text: t('Smart flashcards and quizzes') },
    {
      readyAt: 58,
      text: dailyMinutes
        ? t('A {count}-minute daily study plan', { count: dailyMinutes })
        : t('A study plan you can keep up'),
    },
    { readyAt: 78, text: t('Your personal AI tutor') },
    { readyAt: 96, text: t('Instant help with Solve') },
  ];
}

function useBuildUp(onDone: () => void) {
  const [percent, setPercent] = useState(0);
  const [hasEnded, setHasEnded] = useState(false);
  const elapsed = useSharedValue(0);
  const progress = useDerivedValue(() => interpolate(elapsed.get(), BUILD_TIME, BUILD_PROGRESS));

  useEffect(() => {
    elapsed.set(
      withTiming(1, BUILD_UP, (isFinished) => {
        'worklet';
        if (isFinished) scheduleOnRN(setHasEnded, true);
      }),
    );
    return () => cancelAnimation(elapsed);
  }, [elapsed]);

  useAnimatedReaction(
    () => Math.round(progress.get() * 100),
    (now, before) => {
      if (now !== before) scheduleOnRN(setPercent, now);
    },
  );

  const moveOn = useEffectEvent(onDone);
  useEffect(() => {
    if (!hasEnded) return;
    void notificationAsync(NotificationFeedbackType.Success);
    const timer = setTimeout(() => moveOn(), LINGER_MS);
    return () => clearTimeout(timer);
  }, [hasEnded]);

  return { percent, progress };
}

type Props = { answers: OnboardingAnswers; accent: string; onDone: () => void };

export function PersonalizingStep({ answers, accent, onDone }: Props) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const locale = useLocale();
  const { percent, progress } = useBuildUp(onDone);
  const status = statusFor(percent, translate);
  const fitStatus = useFitText(status, 0.75);
  const filled = useAnimatedStyle(() => ({ width: `${progress.get() * 100}%` }));

  const items = checklist(answers, translate);
  const readyCount = items.filter(({ readyAt }) => percent >= readyAt).length;
  useEffect(() => {
    if (readyCount > 0) void selectionAsync();
  }, [readyCount]);

  return (
    <View style={styles.column}>
      <Entering delay={120} style={styles.meter}>
        <View style={styles.badgeArea}>
          {percent < 100 ? (
            <Text style={[styles.percent, { color: accent }]}>{formatPercent(percent, locale)}</Text>
          ) : (
            <Animated.View entering={BADGE_ZOOM} accessible role="img" aria-label={status} style={styles.badge}>
              <Tick size={ICON_SIZE.feature} />
            </Animated.View>
          )}
        </View>
        <Text {...fitStatus} maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={styles.status}>
          {status}
        </Text>
        <View
          accessible
          role="progressbar"
          aria-label={status}
          aria-valuemin={0}
          aria-valuemax={100}
          aria-valuenow={percent}
          style={styles.track}
        >
          <Animated.View style={[styles.fill, { backgroundColor: accent }, filled]} />
        </View>
      </Entering>

      <Entering delay={200} style={styles.card}>
        {items.map(({ text }, index) => (
          <Entering key={text} delay={240 + staggerDelay(index)}>
            <ChecklistRow isReady={index < readyCount} accent={accent}>
              {text}
            </ChecklistRow>
          </Entering>
        ))}
      </Entering>
    </View>
  );
}

function ChecklistRow({ isReady, accent, children }: { isReady: boolean; accent: string; children: ReactNode }) {
  const styles = useTabletStyles(describeStyles);

  return (
    <View style={styles.row}>
      <View style={[styles.check, isReady && { borderColor: accent, backgroundColor: accent }]}>
        {isReady && (
          <Animated.View entering={TICK_ZOOM}>
            <Tick size={ICON_SIZE.inline} />
          </Animated.View>
        )}
      </View>
      <Text style={[styles.item, isReady && styles.readyItem]}>{children}</Text>
    </View>
  );
}

function Tick({ size }: { size: number }) {
  return <KestovaIcon name="done" size={useTabletSize()(size)} tone="on-color" color={ON_FILL} />;
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  const centred = { alignItems: 'center', justifyContent: 'center' } as const;
  return StyleSheet.create({
    column: { gap: s(18) },
    meter: { gap: s(12) },
    badgeArea: { ...centred, minHeight: s(88) },
    percent: { fontSize: s(52), fontWeight: '800', fontVariant: ['tabular-nums'] },
    badge: { ...centred, width: s(88), height: s(88), borderRadius: s(44), backgroundColor: colors.correct },
    status: { fontSize: s(15), lineHeight: s(20), fontWeight: '600', textAlign: 'center', color: colors.fgMuted },
    track: { height: s(14), borderRadius: s(7), overflow: 'hidden', backgroundColor: colors.line },
    fill: { height: '100%', borderRadius: s(7) },
    card: { ...cardLook(s, colors), gap: s(14), padding: s(18) },
    row: { flexDirection: 'row', alignItems: 'center', gap: s(12) },
    check: { ...centred, width: s(26), height: s(26), borderRadius: s(13), borderWidth: 2, borderColor: colors.line },
    item: {
      flex: 1,
      minWidth: 0,
      fontSize: s(15),
      textAlign: textAlignStart,
      lineHeight: s(20),
      fontWeight: '500',
      color: colors.fgMuted,
    },
    readyItem: { fontWeight: '600', color: colors.fg },
  });
}
