import { Fragment, useEffect } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { ARROW_FOCUS } from '@/platform/input/arrowFocus';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { Pressable } from '@/ui/controls/Pressable';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { MENU_MARGIN, type MenuPosition } from '@/ui/menus/menuPlacement';
import { tensionSpring } from '@/ui/theme/springs';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export type MenuActionItem = {
  /** The item's identity, and its action in analytics. */
  key: string;
  label: string;
  icon: IconName;
  /** Runs once the menu has closed. */
  onPress: () => unknown;
  disabled?: boolean;
  destructive?: boolean;
  /** Given as true or false, it makes the item a radio button. */
  selected?: boolean;
  helperText?: string;
  separatorBefore?: boolean;
};

type MenuPanelProps = {
  analyticsId: string;
  items: readonly MenuActionItem[];
  position: MenuPosition;
  showItemDividers: boolean;
  backgroundColor: string;
  onItemPress: (item: MenuActionItem) => void;
};

const MIN_WIDTH = 220;
const MAX_WIDTH = 320;
const FADE_MS = 160;
const OPEN_SPRING = tensionSpring({ tension: 220, friction: 18 });

export function MenuPanel({
  analyticsId,
  items,
  position,
  showItemDividers,
  backgroundColor,
  onItemPress,
}: MenuPanelProps) {
  const styles = useStyles();
  const { width, height } = useWindowDimensions();
  const opacity = useSharedValue(0);
  const arrival = useSharedValue(0);

  useEffect(() => {
    opacity.set(withTiming(1, { duration: FADE_MS }));
    arrival.set(withSpring(1, OPEN_SPRING));
  }, [opacity, arrival]);

  const entrance = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: -8 * (1 - arrival.get()) }, { scale: 0.92 + 0.08 * arrival.get() }],
  }));

  // Beside a trigger near the start edge, or with more items than room, the menu still stays inside the window.
  const end = Math.min(position.end, width - MIN_WIDTH - MENU_MARGIN);
  const bounds = {
    top: position.top,
    end,
    maxWidth: Math.min(MAX_WIDTH, width - end - MENU_MARGIN),
    maxHeight: height - position.top - MENU_MARGIN,
  };

  return (
    <Animated.View
      {...withControlAttributes({ 'ph-label': analyticsLabel(analyticsId, 'panel') })}
      style={[styles.panel, bounds, { backgroundColor }, entrance]}
    >
      <ScrollView {...ARROW_FOCUS.menu} contentContainerStyle={styles.items}>
        {items.map((item, index) => (
          <Fragment key={item.key}>
            {item.separatorBefore && <View style={styles.divider} />}
            <MenuItem item={item} analyticsId={analyticsId} onPress={() => onItemPress(item)} />
            {showItemDividers && index < items.length - 1 && <View style={styles.divider} />}
          </Fragment>
        ))}
      </ScrollView>
    </Animated.View>
  );
}

function MenuItem({ item, analyticsId, onPress }: { item: MenuActionItem; analyticsId: string; onPress: () => void }) {
  const colors = useThemeColors();
  const styles = useStyles();
  const { key, label, icon, disabled = false, destructive, selected, helperText } = item;
  const plainColor = disabled ? colors.fgMuted : colors.fg;
  const color = destructive ? colors.dangerText : plainColor;

  return (
    <Pressable
      ph-label={analyticsLabel(analyticsId, 'action_item')}
      {...analyticsContext({ action: key, selected })}
      role={selected === undefined ? 'button' : 'radio'}
      aria-checked={selected}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.item, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <KestovaIcon name={icon} size={ICON_SIZE.control} color={color} />
      <View style={styles.texts}>
        <Text style={[styles.label, { color }, disabled && styles.disabledLabel]}>{label}</Text>
        {helperText ? <Text style={styles.helper}>{helperText}</Text> : null}
      </View>
      {selected && <KestovaIcon name="done" size={ICON_SIZE.small} />}
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  panel: {
    position: 'absolute',
    minWidth: MIN_WIDTH,
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    boxShadow: '0 8px 16px rgba(0, 0, 0, 0.18)',
  },
  items: { padding: SPACE.xs },
  divider: { height: StyleSheet.hairlineWidth, marginHorizontal: -SPACE.xs, backgroundColor: colors.line },
  item: {
    minHeight: 49,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.md,
    paddingVertical: SPACE.sm,
    borderRadius: 10,
    // Inside the item, where the panel's edge can't cut it off.
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.surfaceSunken },
  disabled: { opacity: 0.5 },
  texts: { flexGrow: 1, flexShrink: 1, gap: SPACE.xxs },
  label: { fontSize: FONT_SIZE.body, textAlign: textAlignStart, fontWeight: '600' },
  disabledLabel: { fontWeight: '500' },
  helper: { fontSize: FONT_SIZE.caption, textAlign: textAlignStart, color: colors.fgMuted },
}));
