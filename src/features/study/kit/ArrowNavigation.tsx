import { Text, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useArrowNavigationLayout } from '@/features/study/kit/layout';
import { PressableScale } from '@/ui/controls/PressableScale';
import { ChevronBack, ChevronForward } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { directionSign } from '@/ui/layout/direction';
import { sprung } from '@/ui/theme/motions';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const MAX_ARROW_SPAN = 976;
const FACE_SPRING = sprung({ friction: 5, tension: 100 });
const PRESS = { scale: 0.97, sink: FACE_SPRING, rise: FACE_SPRING };
const nudge = sprung({ friction: 5, tension: 120 });

const ARROWS = {
  previous: { Chevron: ChevronBack, name: 'Previous page', outward: -3 * directionSign },
  next: { Chevron: ChevronForward, name: 'Next page', outward: 3 * directionSign },
} as const;

type Props = {
  currentIndex: number;
  totalItems: number;
  onPrevious: () => void;
  onNext: () => void;
  disabled?: boolean;
};

/** The footer of a session. What its arrows do at the ends of the list is up to the caller. */
export function ArrowNavigation({ currentIndex, totalItems, onPrevious, onNext, disabled = false }: Props) {
  const styles = useStyles();
  const { verticalPadding, buttonSize, bottomMargin } = useArrowNavigationLayout();
  // In a wide window the arrows stay within reach of the card.
  const paddingHorizontal = Math.max(SPACE.xxl, (useWindowDimensions().width - MAX_ARROW_SPAN) / 2);

  return (
    <View style={[styles.footer, { paddingHorizontal, paddingVertical: verticalPadding, marginBottom: bottomMargin }]}>
      <Arrow way="previous" size={buttonSize} disabled={disabled} onPress={onPrevious} />
      <Text aria-live="polite" style={styles.counter}>{`${currentIndex + 1} / ${totalItems}`}</Text>
      <Arrow way="next" size={buttonSize} disabled={disabled} onPress={onNext} />
    </View>
  );
}

type ArrowProps = { way: keyof typeof ARROWS; size: number; disabled: boolean; onPress: () => void };

function Arrow({ way, size, disabled, onPress }: ArrowProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const { Chevron, name, outward } = ARROWS[way];
  const shift = useSharedValue(0);
  const shifted = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }));

  return (
    <PressableScale
      ph-label={`study_set.method_footer.${way}_button`}
      aria-label={translate(name)}
      disabled={disabled}
      feel={PRESS}
      actsOnPressIn
      onPress={onPress}
      onPressIn={() => shift.set(nudge(outward))}
      onPressOut={() => shift.set(nudge(0))}
      targetStyle={[styles.target, disabled && styles.disabled]}
      style={[styles.face, { width: size, height: size }]}
    >
      <Animated.View style={shifted}>
        <Chevron size={ICON_SIZE.control} />
      </Animated.View>
    </PressableScale>
  );
}

const useStyles = themedStyles((colors) => ({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: SPACE.lg,
    borderTopWidth: 1,
    borderTopColor: colors.grey1,
    backgroundColor: colors.background,
  },
  counter: { fontSize: FONT_SIZE.control, fontWeight: '500', fontVariant: ['tabular-nums'], color: colors.fg },
  target: { borderRadius: RADIUS.pill, outlineOffset: -2 },
  disabled: { opacity: 0.5 },
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    backgroundColor: colors.grey1,
    boxShadow: '0 1px 2px rgba(0, 0, 0, 0.08)',
  },
}));
