import { useEffect } from 'react';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { inertProps } from '@/platform/input/inert';
import { IconButton } from '@/ui/controls/IconButton';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';

const FADE_MS = 180;

export function ScrollToBottomButton({ visible, onPress }: { visible: boolean; onPress: () => void }) {
  const styles = useStyles();
  const translate = useTranslate();
  const opacity = useSharedValue(0);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  useEffect(() => {
    opacity.set(withTiming(visible ? 1 : 0, { duration: FADE_MS }));
  }, [visible, opacity]);

  function handlePress() {
    void impactAsync(ImpactFeedbackStyle.Light);
    onPress();
  }

  return (
    <Animated.View {...inertProps(!visible)} aria-hidden={!visible} style={[styles.place, fading]}>
      <IconButton
        ph-label="tutor.chat_sheet.scroll_to_bottom_button"
        aria-label={translate('Scroll to bottom')}
        onPress={handlePress}
        style={styles.button}
      >
        <KestovaIcon name="chevron-down" size={ICON_SIZE.small} />
      </IconButton>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  // Placed in the list, so that a composer of several lines can't cover it.
  place: { position: 'absolute', bottom: 28, alignSelf: 'center' },
  button: {
    borderWidth: 1,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceCard,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.15)',
  },
}));
