import type { ComponentProps, ReactNode } from 'react';
import { Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { PressableScale } from '@/ui/controls/PressableScale';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { timed } from '@/ui/theme/motions';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const PRESS = { scale: 0.95, sink: timed(100), rise: timed(100) };
const STILL = { ...PRESS, scale: 1 };
const TURN = { duration: 200 };
const TURN_HOLD_MS = 300;

type PanelProps = { icon: IconName; title: string; subtitle?: string; children?: ReactNode };

/** Says why there are no items, in a study mode or an editor. */
export function EmptyPanel({ icon, title, subtitle, children }: PanelProps) {
  const styles = useStyles();
  return (
    <View style={styles.area}>
      <View style={styles.badge}>
        <KestovaIcon name={icon} size={ICON_SIZE.hero} />
      </View>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      {children}
    </View>
  );
}

export type IconMotion = ComponentProps<typeof Animated.View>['style'];

type ButtonProps = ControlAttributes & {
  label: string;
  onPress: () => void;
  actsOnPressIn?: boolean;
  disabled?: boolean;
  /** Takes the place of the button's own pulse and turn. */
  iconMotion?: IconMotion;
};

export function EmptyPanelAddButton({ label, onPress, iconMotion, ...props }: ButtonProps) {
  const styles = useStyles();
  const degrees = useSharedValue(0);
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${degrees.get()}deg` }] }));

  function add() {
    degrees.set(withSequence(withTiming(90, TURN), withDelay(TURN_HOLD_MS, withTiming(0, TURN))));
    onPress();
  }

  return (
    <PressableScale
      {...props}
      feel={iconMotion ? STILL : PRESS}
      onPress={add}
      targetStyle={styles.target}
      style={styles.button}
    >
      <Animated.View style={iconMotion ?? turned}>
        <KestovaIcon name="add" size={ICON_SIZE.control} tone="on-color" color={ON_FILL} />
      </Animated.View>
      <Text style={styles.label}>{label}</Text>
    </PressableScale>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACE.xxxl, paddingBottom: 80 },
  badge: {
    width: 120,
    height: 120,
    marginBottom: SPACE.xxl,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.grey1,
  },
  title: { maxWidth: 420, fontSize: 22, lineHeight: 28, fontWeight: '700', textAlign: 'center', color: colors.fg },
  subtitle: {
    maxWidth: 340,
    marginTop: SPACE.sm,
    fontSize: FONT_SIZE.control,
    lineHeight: 23,
    textAlign: 'center',
    color: colors.fgMuted,
  },
  target: { maxWidth: '100%', marginTop: SPACE.xxl, borderRadius: RADIUS.md },
  button: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingStart: SPACE.xl,
    paddingEnd: SPACE.xxl,
    borderRadius: RADIUS.md,
    backgroundColor: FILLS.action.face,
  },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', color: ON_FILL },
}));
