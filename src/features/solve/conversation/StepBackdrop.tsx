import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import { themedStyles } from '@/ui/theme/themedStyles';

/** Dims its parent while a step is focused. A new conversation begins undimmed, without a fade. */
export function StepBackdrop({ conversation }: { conversation: Conversation }) {
  const key = useConversationState(conversation, (state) => state.key);
  const isDimmed = useConversationState(conversation, (state) => state.isStepFocused);
  return <Dimming key={key} isDimmed={isDimmed} />;
}

function Dimming({ isDimmed }: { isDimmed: boolean }) {
  const styles = useStyles();
  const fade = useAnimatedStyle(() => ({ opacity: withTiming(isDimmed ? 1 : 0, { duration: 300 }) }));
  return <Animated.View style={[StyleSheet.absoluteFill, styles.dimming, fade]} />;
}

const useStyles = themedStyles(({ isDark }) => ({
  dimming: { backgroundColor: isDark ? '#0A0A0A' : '#E4E4E5', pointerEvents: 'none' },
}));
