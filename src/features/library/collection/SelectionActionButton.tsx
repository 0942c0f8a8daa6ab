import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Pressable } from '@/ui/controls/Pressable';
import type { IconName } from '@/ui/icons/iconMap';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { ON_FILL } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type BulkButtonProps = { visible: boolean; onPress: () => void; disabled?: boolean; 'ph-label': string };
type SelectionActionButtonProps = BulkButtonProps & { icon: IconName; color: string; accessibilityLabel: string };

/** The round button in the bottom corner that runs a selection's action. It springs in and out. */
export function SelectionActionButton({
  visible,
  onPress,
  disabled = false,
  icon,
  color,
  accessibilityLabel,
  'ph-label': analyticsLabel,
}: SelectionActionButtonProps) {
  const { floatingButtonSize: size, floatingButtonBottom, floatingButtonEdgeOffset, actionIconSize } = usePillMetrics();
  const presence = useSharedValue(0);
  const growth = useAnimatedStyle(() => ({ opacity: presence.get(), transform: [{ scale: presence.get() }] }));
  const [isDrawn, setIsDrawn] = useState(visible);
  if (visible && !isDrawn) setIsDrawn(true);

  useEffect(() => {
    presence.set(
      withSpring(visible ? 1 : 0, undefined, (finished) => {
        if (finished && !visible) scheduleOnRN(setIsDrawn, false);
      }),
    );
  }, [visible, presence]);

  if (!isDrawn) return null;

  return (
    <Animated.View style={[styles.place, { bottom: floatingButtonBottom, end: floatingButtonEdgeOffset }, growth]}>
      <Pressable
        ph-label={analyticsLabel}
        aria-label={accessibilityLabel}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [
          styles.circle,
          { width: size, height: size, backgroundColor: color },
          pressed && styles.pressed,
          disabled && styles.disabled,
        ]}
      >
        <KestovaIcon name={icon} size={actionIconSize} tone="on-color" color={ON_FILL} />
      </Pressable>
    </Animated.View>
  );
}

export function MultiDeleteButton(props: BulkButtonProps) {
  const translate = useTranslate();
  const { progressRed } = useThemeColors();
  return <SelectionActionButton {...props} icon="trash" color={progressRed} accessibilityLabel={translate('Delete')} />;
}

const styles = StyleSheet.create({
  place: { position: 'absolute', zIndex: 1 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.25)',
  },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.5 },
});
