import { useRef, useState, type ComponentRef } from 'react';
import { Text, useWindowDimensions, type View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Backdrop } from '@/ui/controls/Backdrop';
import { Pressable } from '@/ui/controls/Pressable';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { isRTL } from '@/ui/layout/direction';
import { MenuPanel, type MenuActionItem } from '@/ui/menus/MenuPanel';
import { headerMenuPosition, positionBesideTrigger, type MenuPosition } from '@/ui/menus/menuPlacement';
import { useModalHandoff } from '@/ui/menus/useModalHandoff';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export type MethodActionsMenuProps = {
  analyticsId: string;
  items: readonly MenuActionItem[];
  triggerDisabled?: boolean;
  showItemDividers?: boolean;
  triggerIcon?: IconName;
  /** Turns the trigger into a pill with this label. */
  triggerLabel?: string;
  accessibilityLabel?: string;
  backgroundColor?: string;
  placement?: 'header' | 'trigger';
};

/** A button that opens a small menu, under the screen's header or beside itself. */
export function MethodActionsMenu({
  analyticsId,
  items,
  triggerDisabled = false,
  showItemDividers = true,
  triggerIcon = 'more',
  triggerLabel,
  accessibilityLabel,
  backgroundColor,
  placement = 'header',
}: MethodActionsMenuProps) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const trigger = useRef<ComponentRef<typeof View>>(null);
  const [position, setPosition] = useState<MenuPosition | null>(null);
  const expanded = position !== null;
  const collapse = () => setPosition(null);
  const { dismissThenRun, handleDismiss } = useModalHandoff(expanded, collapse);
  const name = accessibilityLabel ?? triggerLabel ?? translate('More actions');

  function openBesideTrigger() {
    trigger.current?.measureInWindow((x, y, triggerWidth, triggerHeight) => {
      const rectangle = { x, y, width: triggerWidth, height: triggerHeight };
      setPosition(positionBesideTrigger(rectangle, { width, height, isRTL }, items.length));
    });
  }

  function handleTriggerPress() {
    void impactAsync(ImpactFeedbackStyle.Light);
    if (placement === 'trigger') openBesideTrigger();
    else setPosition(headerMenuPosition(insets.top));
  }

  function handleItemPress(item: MenuActionItem) {
    void impactAsync(ImpactFeedbackStyle.Light);
    dismissThenRun(item.onPress);
  }

  return (
    <>
      <Pressable
        ref={trigger}
        ph-label={analyticsLabel(analyticsId, 'trigger_button')}
        aria-label={name}
        aria-expanded={expanded}
        disabled={triggerDisabled || items.length === 0}
        onPress={handleTriggerPress}
        style={({ pressed }) => [
          styles.trigger,
          triggerLabel !== undefined && styles.pill,
          pressed && styles.pressed,
          triggerDisabled && styles.dimmed,
        ]}
      >
        <KestovaIcon name={triggerIcon} size={ICON_SIZE.control} color={triggerDisabled ? colors.fgMuted : colors.fg} />
        {triggerLabel !== undefined && (
          <Text numberOfLines={1} style={styles.triggerLabel}>
            {triggerLabel}
          </Text>
        )}
      </Pressable>
      <WindowLayer
        visible={expanded}
        aria-label={name}
        transparent
        animationType="none"
        statusBarTranslucent
        onRequestClose={collapse}
        onDismiss={handleDismiss}
      >
        <Backdrop ph-label={analyticsLabel(analyticsId, 'backdrop_button')} onPress={collapse} />
        {position && (
          <MenuPanel
            analyticsId={analyticsId}
            items={items}
            position={position}
            showItemDividers={showItemDividers}
            backgroundColor={backgroundColor ?? colors.surfaceCard}
            onItemPress={handleItemPress}
          />
        )}
      </WindowLayer>
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  trigger: {
    minWidth: MIN_TOUCH_SIZE,
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
  },
  pill: {
    flexShrink: 1,
    gap: 6,
    paddingStart: SPACE.md,
    paddingEnd: SPACE.lg,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  pressed: { backgroundColor: colors.surfaceSunken },
  dimmed: { opacity: 0.4 },
  triggerLabel: { flexShrink: 1, fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.fgMuted },
}));
