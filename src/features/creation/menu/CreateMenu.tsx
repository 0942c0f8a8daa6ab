import { LinearGradient } from 'expo-linear-gradient';
import { use, useEffect, useRef, type ComponentRef } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withSpring, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsContext } from '@/contract/analyticsContext';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { CLOSE_MS, EASE_IN, EASE_OUT, OPEN_DELAY_MS, OPEN_MS, SPRING } from '@/features/creation/menu/menuMotion';
import type { StudySetInputMethod } from '@/features/creation/StudySetCreationProvider';
import { ARROW_FOCUS } from '@/platform/input/arrowFocus';
import { useFocusTrap } from '@/platform/input/focusTrap';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { Backdrop } from '@/ui/controls/Backdrop';
import { Pressable } from '@/ui/controls/Pressable';
import { RecordingActiveContext } from '@/ui/dialogs/recordingActivity';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { directionSign, isRTL, textAlignStart } from '@/ui/layout/direction';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_TEXT_GROWTH, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Option = { id: StudySetInputMethod; label: MessageKey; icon: IconName };

/** From the top; the last one lies nearest to the button. */
const OPTIONS: Option[] = [
  { id: 'record', label: 'Record', icon: 'record-lecture' },
  { id: 'camera', label: 'Camera', icon: 'take-photo' },
  { id: 'photos', label: 'Photos', icon: 'image' },
  { id: 'file', label: 'File upload', icon: 'upload' },
  { id: 'googleDrive', label: 'Google Drive', icon: 'google-drive' },
  { id: 'pasteText', label: 'Text', icon: 'paste-text' },
  { id: 'pasteLink', label: 'Link', icon: 'paste-link' },
];

const MENU_ITEM_SPACING = 60;
const MENU_HEIGHT = OPTIONS.length * MENU_ITEM_SPACING + 20;
const FLY_DISTANCE = 100;

export type CreateMenuProps = {
  isClosing: boolean;
  disabledOptions?: StudySetInputMethod[];
  analyticsId: string;
  onSelect: (method: StudySetInputMethod) => void;
  onDismiss: () => void;
};

/** The open menu on its veil. Its items fly out of the button's place, and back into it. */
export function CreateMenu({ isClosing, disabledOptions = [], analyticsId, onSelect, onDismiss }: CreateMenuProps) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const trapRef = useFocusTrap(!isClosing);
  useBackHandler(!isClosing, onDismiss);

  const bottom = usePillMetrics().createButtonBottom + 5;
  const height = Math.min(MENU_HEIGHT, useWindowDimensions().height - useSafeAreaInsets().top - bottom);

  const opacity = useSharedValue(0);
  const scale = useSharedValue(0.8);
  useEffect(() => {
    const moveTo = (value: number) =>
      isClosing
        ? withTiming(value, { duration: CLOSE_MS, easing: EASE_IN })
        : withDelay(OPEN_DELAY_MS, withTiming(value, { duration: OPEN_MS, easing: EASE_OUT }));
    opacity.set(moveTo(isClosing ? 0 : 1));
    scale.set(moveTo(isClosing ? 0.9 : 1));
  }, [isClosing, opacity, scale]);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  const grow = useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ scale: scale.get() }] }));

  return (
    <View ref={trapRef} style={StyleSheet.absoluteFill}>
      <Animated.View style={[styles.menu, { bottom, height }, grow]}>
        <ScrollView
          ref={scroller}
          scrollEnabled={height < MENU_HEIGHT}
          onContentSizeChange={() => scroller.current?.scrollToEnd({ animated: false })}
        >
          <View role="menu" {...ARROW_FOCUS.menu} aria-label={translate('Create Study Set')} style={styles.items}>
            {OPTIONS.map((option, position) => (
              <MenuItem
                key={option.id}
                option={option}
                position={position}
                isClosing={isClosing}
                disabled={disabledOptions.includes(option.id)}
                analyticsId={analyticsId}
                onSelect={onSelect}
              />
            ))}
          </View>
        </ScrollView>
      </Animated.View>

      <Animated.View style={[StyleSheet.absoluteFill, fade]}>
        <LinearGradient
          colors={[withAlpha(colors.light, 0.67), withAlpha(colors.light, 0.97), colors.light]}
          start={{ x: isRTL ? 1 : 0, y: 0 }}
          end={{ x: isRTL ? 0 : 1, y: 0 }}
          style={StyleSheet.absoluteFill}
        />
        <Backdrop ph-label={`${analyticsId}.backdrop_button`} tabIndex={0} actsOnPressIn onPress={onDismiss} />
      </Animated.View>
    </View>
  );
}

type MenuItemProps = Pick<CreateMenuProps, 'isClosing' | 'analyticsId' | 'onSelect'> & {
  option: Option;
  position: number;
  disabled: boolean;
};

function MenuItem({
  option: { id, label, icon },
  position,
  isClosing,
  disabled,
  analyticsId,
  onSelect,
}: MenuItemProps) {
  const translate = useTranslate();
  const styles = useStyles();
  const isRecording = use(RecordingActiveContext) && id === 'record';
  const { style, scaleTo } = useMenuItemAnimation(position, isClosing);

  return (
    <Animated.View style={[styles.place, { top: position * MENU_ITEM_SPACING }, style]}>
      <Pressable
        ph-label={`${analyticsId}.option_item`}
        {...analyticsContext({ option: id, disabled })}
        role="menuitem"
        disabled={disabled}
        onPressIn={() => scaleTo(0.98)}
        onPressOut={() => scaleTo(1)}
        onPress={() => onSelect(id)}
        style={[styles.item, disabled && styles.dimmed]}
      >
        <View style={styles.plate}>
          <KestovaIcon name={icon} size={ICON_SIZE.row} />
        </View>
        <Text numberOfLines={2} maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={styles.label}>
          {translate(isRecording ? 'Recording' : label)}
        </Text>
      </Pressable>
    </Animated.View>
  );
}

/** The top item is the first to fly in and the last to leave. */
function useMenuItemAnimation(position: number, isClosing: boolean) {
  /** 1 at the button, 0 in the item's own place. */
  const away = useSharedValue(1);
  const opacity = useSharedValue(0);
  const scale = useSharedValue(1);
  const drop = (OPTIONS.length - position) * MENU_ITEM_SPACING;

  useEffect(() => {
    if (isClosing) {
      const delay = (OPTIONS.length - 1 - position) * 15;
      away.set(withDelay(delay, withTiming(1, { duration: 200, easing: EASE_IN })));
      opacity.set(withDelay(delay, withTiming(0, { duration: 150 })));
    } else {
      const delay = OPEN_DELAY_MS + position * 30;
      away.set(withDelay(delay, withTiming(0, { duration: 250, easing: EASE_OUT })));
      opacity.set(withDelay(delay, withTiming(1, { duration: 180 })));
    }
  }, [isClosing, position, away, opacity]);

  const style = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [
      { translateX: away.get() * FLY_DISTANCE * directionSign },
      { translateY: away.get() * drop },
      { scale: scale.get() },
    ],
  }));

  return { style, scaleTo: (value: number) => scale.set(withSpring(value, SPRING)) };
}

const useStyles = themedStyles((colors) => ({
  // The menu lies above the veil but comes before it, so that the focus starts at its first item.
  menu: { position: 'absolute', zIndex: 1, end: 0, width: 210 },
  items: { height: MENU_HEIGHT, overflow: 'hidden' },
  place: { position: 'absolute', start: 0, end: 0 },
  item: {
    height: MENU_ITEM_SPACING,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.sm,
    borderRadius: RADIUS.pill,
    outlineOffset: -2,
  },
  dimmed: { opacity: 0.4 },
  plate: {
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
  },
  label: { flex: 1, fontSize: FONT_SIZE.lead, textAlign: textAlignStart, fontWeight: '600', color: colors.fg },
}));
