import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { StepBackdrop } from '@/features/solve/conversation/StepBackdrop';
import type { Mode } from '@/features/solve/home/homeState';
import { ModeSwitch } from '@/features/solve/home/ModeSwitch';
import { isPressWithoutPointer } from '@/platform/input/pressIn';
import { IconButton } from '@/ui/controls/IconButton';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { directionSign } from '@/ui/layout/direction';
import type { SidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const HISTORY_REACH = { top: 10, bottom: 14, left: 10, right: 34 };

type Props = {
  mode: Mode;
  /** 0 at the camera, 1 at the conversation. */
  slide: SharedValue<number>;
  conversation: Conversation;
  drawer: SidePanelMotion;
  onSwitch: (mode: Mode) => void;
  onNewChat: () => void;
};

export function SolveHeader({ mode, slide, conversation, drawer, onSwitch, onNewChat }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const { top } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const withConversation = useAnimatedStyle(() => ({
    transform: [{ translateX: (1 - slide.get()) * width * directionSign }],
  }));

  return (
    <View style={[styles.header, { paddingTop: top + SPACE.sm }]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.fill, withConversation]}>
        <StepBackdrop conversation={conversation} />
      </Animated.View>

      {/* A finger opens the drawer through the gesture; the press is for keyboards and screen readers. */}
      <GestureDetector gesture={drawer.gestures.openTap}>
        <IconButton
          ph-label="solve.header.history_button"
          aria-label={translate('Solve history')}
          hitSlop={HISTORY_REACH}
          onPress={(event) => isPressWithoutPointer(event) && drawer.open()}
        >
          <KestovaIcon name="menu" size={ICON_SIZE.control} color={mode === 'camera' ? ON_FILL : colors.dark} />
        </IconButton>
      </GestureDetector>

      <ModeSwitch mode={mode} onSwitch={onSwitch} />

      <View style={styles.end}>
        {mode === 'chat' && (
          <IconButton ph-label="solve.header.new_chat_button" aria-label={translate('Reset chat')} onPress={onNewChat}>
            <KestovaIcon name="new-chat" size={ICON_SIZE.control} />
          </IconButton>
        )}
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  // Its buttons are larger than their icons, so its own margins are the smaller.
  header: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
    paddingBottom: 6,
  },
  fill: { backgroundColor: colors.background },
  end: { width: MIN_TOUCH_SIZE },
}));
