import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { Dimensions, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import type { AnalyticsContextAttributes } from '@/contract/analyticsContext';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { CARD_MENU_WIDTH, type CardMenuPosition } from '@/features/library/card/cardMenuPosition';
import { ARROW_FOCUS } from '@/platform/input/arrowFocus';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { Backdrop } from '@/ui/controls/Backdrop';
import { Pressable } from '@/ui/controls/Pressable';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { directionSign, isRTL } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export const MENU_FADE_MS = 200;
const PANEL_RADIUS = 14;
const NUDGE = { duration: 100, easing: Easing.out(Easing.quad) };
const NUDGE_BACK = { duration: 150, easing: Easing.out(Easing.back(1.5)) };

type LayerProps = {
  /** False while the layer fades out. */
  isOpen: boolean;
  position: CardMenuPosition;
  context: AnalyticsContextAttributes;
  onClose: () => void;
  onDismiss: () => void;
  children: ReactNode;
};

export function CardMenuLayer({ isOpen, position, context, onClose, onDismiss, children }: LayerProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const { width, height } = useWindowDimensions();
  // Not `right`, which a phone mirrors in a right-to-left layout.
  const end = isRTL ? width - position.right - CARD_MENU_WIDTH : position.right;
  const { top, standsAt } = position;
  const room = { top, end, height: (standsAt ?? height) - top };
  const opensUpward = standsAt !== undefined;
  const progress = useSharedValue(0);

  useEffect(() => {
    progress.set(withTiming(isOpen ? 1 : 0, { duration: MENU_FADE_MS }));
  }, [isOpen, progress]);

  // The position was measured in the old window.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const resizes = isOpen ? Dimensions.addEventListener('change', () => close()) : undefined;
    return () => resizes?.remove();
  }, [isOpen]);

  const fade = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const arrival = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: (opensUpward ? 10 : -10) * (1 - progress.get()) }, { scale: 0.9 + 0.1 * progress.get() }],
  }));

  return (
    <WindowLayer
      transparent
      animationType="none"
      statusBarTranslucent
      aria-label={translate('More actions')}
      onRequestClose={onClose}
      onDismiss={onDismiss}
    >
      <View {...withControlAttributes(context)} style={[styles.layer, !isOpen && styles.closing]}>
        {/* The panel lies above the backdrop but comes before it, so that the focus starts in the panel. */}
        <View style={[styles.room, room, opensUpward && styles.upward, !isOpen && styles.closing]}>
          <Animated.View style={[styles.panel, arrival]}>
            <ScrollView {...ARROW_FOCUS.menu} style={styles.items}>
              {children}
            </ScrollView>
          </Animated.View>
        </View>
        <Animated.View style={[StyleSheet.absoluteFill, styles.scrim, fade]}>
          <Backdrop ph-label="library.study_set_card_menu.backdrop_button" actsOnPressIn onPress={onClose} />
        </Animated.View>
      </View>
    </WindowLayer>
  );
}

type ItemProps = {
  'ph-label': string;
  label: MessageKey;
  icon: IconName;
  disabled?: boolean;
  /** Stands apart from the items above it, in the danger colour. */
  destructive?: boolean;
  onPress: () => void;
};

export function CardMenuItem({ label, icon, disabled = false, destructive = false, ...control }: ItemProps) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const color = destructive ? colors.dangerText : colors.fg;
  const offset = useSharedValue(0);
  const nudge = useAnimatedStyle(() => ({ transform: [{ translateX: 3 * directionSign * offset.get() }] }));

  return (
    <Pressable
      {...control}
      disabled={disabled}
      onPressIn={() => offset.set(withTiming(1, NUDGE))}
      onPressOut={() => offset.set(withTiming(0, NUDGE_BACK))}
      style={[styles.item, destructive && styles.apart]}
    >
      <KestovaIcon name={icon} size={ICON_SIZE.control} color={color} style={disabled && styles.dimmed} />
      <Animated.View style={[styles.labelBox, nudge]}>
        <Text style={[styles.label, { color: disabled ? colors.fgMuted : color }]}>{translate(label)}</Text>
      </Animated.View>
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  layer: { flex: 1 },
  closing: { pointerEvents: 'none' },
  scrim: { backgroundColor: colors.isDark ? 'rgba(0, 0, 0, 0.35)' : 'rgba(20, 12, 8, 0.06)' },
  room: { position: 'absolute', zIndex: 1, width: CARD_MENU_WIDTH, pointerEvents: 'box-none' },
  upward: { justifyContent: 'flex-end' },
  panel: {
    flexShrink: 1,
    borderRadius: PANEL_RADIUS,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.isDark ? colors.lineStrong : colors.line,
    backgroundColor: colors.surfaceCard,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.18)',
  },
  items: { flexGrow: 0, borderRadius: PANEL_RADIUS },
  item: {
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: 14,
    outlineOffset: -4,
  },
  apart: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  dimmed: { opacity: 0.45 },
  labelBox: { flex: 1 },
  label: { fontSize: FONT_SIZE.body, fontWeight: '600' },
}));
