import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { getMessageText } from '@/features/studyset/chat/conversation/messages';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import { UserMessageCopy } from '@/features/studyset/chat/list/UserMessage';
import { MENU_WIDTH, menuPosition, type MenuTarget } from '@/features/studyset/chat/menu/menuPosition';
import { Backdrop } from '@/ui/controls/Backdrop';
import { Pressable } from '@/ui/controls/Pressable';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

const FADE_IN_MS = 160;
const FADE_OUT_MS = 130;
/** A speed of 24 with a bounciness of 8. */
const OPEN_SPRING = { stiffness: 597, damping: 32, mass: 1 };

type Props = {
  target: MenuTarget;
  onEdit: (row: ChatRow) => void;
  onCopy: (row: ChatRow) => unknown;
  /** It has faded out, after a choice or without one. */
  onHidden: () => void;
};

/** The menu of one of the student's messages, over the dimmed chat. */
export function ChatContextMenuOverlay({ target: { row, layout }, onEdit, onCopy, onHidden }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const room = useWindowDimensions();
  const [isOpen, setIsOpen] = useState(true);
  const opacity = useSharedValue(0);
  const scale = useSharedValue(0.92);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  const growing = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  const handleHidden = useEffectEvent(onHidden);
  useEffect(() => {
    scale.set(withSpring(1, OPEN_SPRING));
    opacity.set(withTiming(isOpen ? 1 : 0, { duration: isOpen ? FADE_IN_MS : FADE_OUT_MS }));
    if (isOpen) return;
    const timer = setTimeout(() => handleHidden(), FADE_OUT_MS);
    return () => clearTimeout(timer);
  }, [isOpen, opacity, scale]);

  const dismiss = () => setIsOpen(false);

  function choose(action: (row: ChatRow) => unknown) {
    if (isOpen) action(row);
    dismiss();
  }

  return (
    <WindowLayer
      aria-label={translate('More actions')}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={dismiss}
    >
      <Animated.View style={[StyleSheet.absoluteFill, fading]}>
        <Backdrop ph-label="tutor.chat_sheet.context_menu.backdrop_button" onPress={dismiss} style={styles.backdrop} />
        <View aria-hidden style={[styles.message, { left: layout.pageX, top: layout.pageY, width: layout.width }]}>
          <UserMessageCopy row={row} />
        </View>
        <Animated.View style={[styles.menu, menuPosition(layout, room), growing]}>
          <MenuItem name="edit" icon="pen-edit" label={translate('Edit')} onPress={() => choose(onEdit)} />
          {!!getMessageText(row.message).trim() && (
            <>
              <View style={styles.separator} />
              <MenuItem name="copy" icon="copy-pages" label={translate('Copy')} onPress={() => choose(onCopy)} />
            </>
          )}
        </Animated.View>
      </Animated.View>
    </WindowLayer>
  );
}

type ItemProps = { name: string; icon: IconName; label: string; onPress: () => void };

function MenuItem({ name, icon, label, onPress }: ItemProps) {
  const styles = useStyles();
  return (
    <Pressable
      ph-label={`tutor.chat_sheet.context_menu.${name}_item`}
      onPress={onPress}
      style={({ pressed }) => [styles.item, pressed && styles.pressed]}
    >
      <KestovaIcon name={icon} size={ICON_SIZE.control} />
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.55)' },
  message: { position: 'absolute', pointerEvents: 'none' },
  menu: {
    position: 'absolute',
    width: MENU_WIDTH,
    overflow: 'hidden',
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.25)',
  },
  item: {
    minHeight: 49,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.lg,
    outlineOffset: -4,
  },
  pressed: { backgroundColor: colors.surfaceSunken },
  label: { flexShrink: 1, fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fg },
  separator: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
}));
