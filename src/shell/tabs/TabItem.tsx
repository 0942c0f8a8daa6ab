import { Text } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { useFitText } from '@/platform/view/fitText';
import type { PillStyles } from '@/shell/tabs/pillStyles';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import type { IconName } from '@/ui/icons/iconMap';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { directionSign } from '@/ui/layout/direction';
import { MAX_TEXT_GROWTH } from '@/ui/theme/tokens';

const PRESS_SPRING = { damping: 15, stiffness: 400, mass: 1 };
const MIN_LABEL_SCALE = 0.6;

type Props = ControlAttributes & {
  icon: IconName;
  iconSize: number;
  label: string;
  isFocused: boolean;
  disabled: boolean;
  contentOffsetX: number;
  styles: PillStyles;
  onPress: () => void;
  onLongPress: () => void;
};

export function TabItem({ icon, iconSize, label, isFocused, contentOffsetX, styles, ...control }: Props) {
  const scale = useSharedValue(1);
  const motion = useAnimatedStyle(() => ({
    transform: [{ translateX: contentOffsetX * directionSign }, { scale: scale.get() }],
  }));

  function handlePressIn() {
    void impactAsync(ImpactFeedbackStyle.Light);
    scale.set(withSpring(0.88, PRESS_SPRING));
  }

  const fitted = useFitText(label, MIN_LABEL_SCALE);
  const canWrap = label.includes(' ');

  return (
    <Pressable
      {...control}
      role="tab"
      aria-selected={isFocused}
      aria-label={label}
      onPressIn={handlePressIn}
      onPressOut={() => scale.set(withSpring(1, PRESS_SPRING))}
      style={styles.tab}
    >
      <Animated.View style={[styles.tabContent, motion]}>
        <KestovaIcon name={icon} size={iconSize} style={isFocused ? undefined : styles.dimmedIcon} />
        <Text
          {...(canWrap ? { numberOfLines: 2 } : fitted)}
          maxFontSizeMultiplier={MAX_TEXT_GROWTH}
          style={[styles.label, canWrap && styles.wrappingLabel, !isFocused && styles.dimmedLabel]}
        >
          {label}
        </Text>
      </Animated.View>
    </Pressable>
  );
}
