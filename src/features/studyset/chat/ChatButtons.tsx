import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { inertProps } from '@/platform/input/inert';
import { IconButton } from '@/ui/controls/IconButton';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { tensionSpring } from '@/ui/theme/springs';
import { SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const SLIDE_DISTANCE = 40;
const SLIDE_SPRING = tensionSpring({ tension: 100, friction: 8 });
const FADE_MS = 200;

export function HeaderChatButton({ onPress }: { onPress: () => void }) {
  const translate = useTranslate();
  return (
    <IconButton ph-label="study_set.header.chat_button" aria-label={translate('Chat')} onPress={onPress}>
      <KestovaIcon name="chat-bubble" size={ICON_SIZE.control} />
    </IconButton>
  );
}

/** Floats over the tutor lesson. */
export function LessonChatButton({ visible, onPress }: { visible: boolean; onPress: () => void }) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const opacity = useSharedValue(0);
  const drop = useSharedValue(SLIDE_DISTANCE);

  useEffect(() => {
    opacity.set(withTiming(visible ? 1 : 0, { duration: FADE_MS }));
    drop.set(withSpring(visible ? 0 : SLIDE_DISTANCE, SLIDE_SPRING));
  }, [visible, opacity, drop]);

  const motion = useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ translateY: drop.get() }] }));

  return (
    <Animated.View {...inertProps(!visible)} aria-hidden={!visible} style={[styles.corner, motion]}>
      <IconButton
        ph-label="tutor.lesson.chat_button"
        aria-label={translate('Chat')}
        onPress={onPress}
        style={[styles.floating, { backgroundColor: colors.brand }]}
      >
        <KestovaIcon name="chat-bubble" size={ICON_SIZE.row} tone="on-color" />
      </IconButton>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', end: SPACE.xl, bottom: 30 },
  floating: { width: 56, height: 56, outlineOffset: 2, boxShadow: '0 4px 12px rgba(0, 0, 0, 0.22)' },
});
