/*
 * Draws the card that fills the gap before an answer: a title types itself, then status lines are
 * typed and erased in turn. The words come from a generator stepped by a chain of timeouts, while
 * entry, exit, cursor and shimmer run on shared values that need no render. Setting `exiting`
 * starts the way out, and EXIT_MS later `onExitComplete` is called. The typing doesn't stop for
 * the exit; it ends when the card unmounts.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { msg } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { loadingFrames, type LoadingFrame } from '@/features/solve/answer/loadingTimeline';
import { Picture } from '@/platform/media/Picture';
import { Spinner } from '@/ui/feedback/Spinner';
import { directionSign } from '@/ui/layout/direction';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';
import logo from '@assets/kestova-branding/logo_white_small.png';

const STATUS_LINES = [
  msg('Working on it'),
  msg('Analyzing your question'),
  msg('Arriving shortly'),
  msg('Almost there'),
  msg('Piecing it together'),
];

const ENTRY_SPRING = { damping: 20, stiffness: 200, mass: 0.8 };
/**
 * Both the length of the exit movement and the wait before it is reported. If the wait were
 * shorter, the card could be removed in mid-slide.
 */
const EXIT_MS = 300;
/**
 * The streak in the 360 wide band lies between 40% and 60%, at 144 to 216. Shifted by 240 it waits
 * at -96 to -24, outside the title, whose line clips it. The sign turns the shift round with the
 * layout direction, since `translateX` isn't mirrored by itself.
 */
const SHIMMER_START = -240 * directionSign;

type Props = { accentColor: string; exiting: boolean; onExitComplete: () => void };

/** Stands where an answer will appear, until its first words have come. */
export function SolveLoadingView({ accentColor, exiting, onExitComplete }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const { title, isTitleDone, status } = useLoadingFrame();
  const motion = useCardMotion(exiting, onExitComplete);

  // Screen readers get one fixed label. The rows inside are hidden from them, as their text
  // changes with every letter typed.
  return (
    <Animated.View accessible role="progressbar" aria-label={translate('Working on it')} style={[styles.card, motion]}>
      <View aria-hidden style={styles.head}>
        <View style={styles.logoTile}>
          <Picture source={logo} contentFit="contain" style={styles.logo} />
        </View>
        <View style={styles.titleLine}>
          <Text style={styles.title}>{title}</Text>
          {isTitleDone ? <Shimmer /> : <Cursor color={accentColor} />}
        </View>
      </View>
      <View aria-hidden style={styles.statusRow}>
        {status !== undefined && (
          <>
            <Spinner size={14} thickness={2} color={colors.fg} />
            <Text numberOfLines={1} style={styles.status}>
              {status}
            </Text>
          </>
        )}
      </View>
    </Animated.View>
  );
}

function useLoadingFrame() {
  const translate = useTranslate();
  const [frame, setFrame] = useState<LoadingFrame>({ title: '', isTitleDone: false, lasts: 0 });
  // An effect event, so the effect below reads the current `translate` without depending on it; as
  // a dependency, a new `translate` would start the typing over.
  const start = useEffectEvent(() =>
    loadingFrames(
      translate('Kestova AI'),
      STATUS_LINES.map((line) => translate(line)),
    ),
  );

  useEffect(() => {
    const frames = start();
    let timer = setTimeout(function showNext() {
      const { value } = frames.next();
      setFrame(value);
      timer = setTimeout(showNext, value.lasts);
    });
    // `timer` is replaced at each step and read when the cleanup runs, so this stops the pending
    // timeout and with it the whole chain.
    return () => clearTimeout(timer);
  }, []);

  return frame;
}

function useCardMotion(exiting: boolean, onExitComplete: () => void) {
  const opacity = useSharedValue(0);
  const offset = useSharedValue(20);
  const scale = useSharedValue(0.97);
  // Callers may pass a new function with each render. As a dependency it would restart the exit
  // and its timer; this way the latest one is called at the end.
  const reportExit = useEffectEvent(onExitComplete);

  useEffect(() => {
    if (!exiting) {
      opacity.set(withTiming(1, { duration: 350 }));
      offset.set(withSpring(0, ENTRY_SPRING));
      scale.set(withSpring(1, ENTRY_SPRING));
      return;
    }
    opacity.set(withTiming(0, { duration: 250 }));
    offset.set(withTiming(-16, { duration: EXIT_MS, easing: Easing.in(Easing.cubic) }));
    scale.set(withTiming(0.95, { duration: EXIT_MS }));
    // By the clock: the answer waits for this, and a hidden screen plays no animation.
    const timer = setTimeout(() => reportExit(), EXIT_MS);
    // An unmount, or `exiting` going back to false, cancels the report.
    return () => clearTimeout(timer);
  }, [exiting, opacity, offset, scale]);

  return useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: offset.get() }, { scale: scale.get() }],
  }));
}

function Cursor({ color }: { color: string }) {
  const styles = useStyles();
  const opacity = useSharedValue(1);
  const blinking = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  useEffect(() => {
    opacity.set(withRepeat(withTiming(0, { duration: 400 }), -1, true));
    return () => cancelAnimation(opacity);
  }, [opacity]);

  return <Animated.Text style={[styles.title, { color }, blinking]}>|</Animated.Text>;
}

/** A veil in the card's own colour shows only on the letters, which spares a mask. */
function Shimmer() {
  const styles = useStyles();
  const { surfaceCard, isDark } = useThemeColors();
  const offset = useSharedValue(SHIMMER_START);
  const moving = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  useEffect(() => {
    const sweep = withTiming(0, { duration: 1800, easing: Easing.inOut(Easing.ease) });
    // One round is 1800 ms of sweep, 2000 ms of rest and a jump back in no time, so the streak is
    // seen to cross in one direction.
    offset.set(withRepeat(withSequence(sweep, withDelay(2000, withTiming(SHIMMER_START, { duration: 0 }))), -1));
    return () => cancelAnimation(offset);
  }, [offset]);

  // The card's colour at alpha 0, not `transparent`, which some gradients blend as black and so
  // darken the edges.
  const clear = withAlpha(surfaceCard, 0);
  return (
    <Animated.View style={[styles.band, moving]}>
      <LinearGradient
        colors={[clear, withAlpha(surfaceCard, isDark ? 0.26 : 0.55), clear]}
        locations={[0.4, 0.5, 0.6]}
        start={[0, 0]}
        end={[1, 0]}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  );
}

/**
 * `titleLine` clips the part of the shimmer band that lies outside the title. `statusRow` keeps
 * 20, the line height of `status`, so the card doesn't grow when the first status appears.
 */
const useStyles = themedStyles((colors) => ({
  card: {
    gap: SPACE.md,
    padding: SPACE.xl,
    borderRadius: 18,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md },
  // The logo is white.
  logoTile: { padding: 3, borderRadius: RADIUS.md, backgroundColor: colors.brand },
  logo: { width: 34, height: 34 },
  titleLine: { flexDirection: 'row', overflow: 'hidden' },
  title: { fontSize: FONT_SIZE.lead, lineHeight: 24, fontWeight: '700', color: colors.fg },
  band: { position: 'absolute', top: 0, bottom: 0, start: 0, width: 360 },
  statusRow: { minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: SPACE.sm },
  status: { flex: 1, fontSize: FONT_SIZE.label, lineHeight: 20, fontStyle: 'italic', color: colors.fgMuted },
}));
