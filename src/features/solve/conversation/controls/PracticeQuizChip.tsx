import { Text } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { outlinedPill } from '@/features/solve/conversation/layout';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import { inertProps } from '@/platform/input/inert';
import { Pressable } from '@/ui/controls/Pressable';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';
import { useToast } from '@/ui/toasts/useToast';

const FADE = { duration: 180 };

/** Gets out of the way while the reader is further up in the conversation. */
export function PracticeQuizChip({ conversation, isNearEnd }: { conversation: Conversation; isNearEnd: boolean }) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const { showToast } = useToast();
  const isLoading = useConversationState(conversation, (state) => state.quiz.status === 'loading');
  const presence = useAnimatedStyle(() => ({
    opacity: withTiming(isNearEnd ? 1 : 0, FADE),
    transform: [{ translateY: withTiming(isNearEnd ? 0 : 20, FADE) }],
  }));

  function open() {
    void impactAsync(ImpactFeedbackStyle.Medium);
    void conversation.openQuiz(() => showToast({ type: 'error', title: translate('Failed to load questions') }));
  }

  return (
    <Animated.View {...inertProps(!isNearEnd)} style={[styles.place, presence]}>
      <Pressable
        ph-label="solve.chat.practice_quiz_chip"
        aria-busy={isLoading}
        disabled={isLoading}
        onPress={open}
        style={({ pressed }) => [styles.chip, (pressed || isLoading) && styles.dimmed]}
      >
        {isLoading ? (
          <Spinner size={ICON_SIZE.small} thickness={2} color={colors.fg} />
        ) : (
          <KestovaIcon name="quiz" size={ICON_SIZE.small} />
        )}
        <Text style={styles.label}>{translate('Practice Quiz')}</Text>
      </Pressable>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  place: { alignSelf: 'flex-start', marginBottom: SPACE.xs },
  chip: outlinedPill(colors),
  dimmed: { opacity: 0.7 },
  label: { fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.fg },
}));
