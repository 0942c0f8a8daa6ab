import { useEffect, useRef, type ReactNode } from 'react';
import { View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useUnsentText } from '@/core/unsentTexts';
import { ChatInput } from '@/features/solve/conversation/controls/ChatInput';
import { PracticeQuizChip } from '@/features/solve/conversation/controls/PracticeQuizChip';
import { StepBar } from '@/features/solve/conversation/controls/StepBar';
import { COLUMN, COLUMN_MARGIN } from '@/features/solve/conversation/layout';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { offersQuiz, showsStepBar, unsentQuestion } from '@/features/solve/conversation/state/conversationState';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import { StepBackdrop } from '@/features/solve/conversation/StepBackdrop';
import { useAnimatedKeyboardHeight } from '@/platform/input/keyboard';
import { offerFocus } from '@/platform/input/offerFocus';
import type { TextInputRef } from '@/ui/controls/TextInput';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';

type InputProps = { conversation: Conversation; subject: string; selectedSubject: string };

/** Rests above the tab bar and rides on the keyboard, with `children` on top of it. */
export function BottomControls({
  isNearEnd,
  children,
  ...input
}: InputProps & { isNearEnd: boolean; children: ReactNode }) {
  const { conversation } = input;
  const styles = useStyles();
  const { bottomControlsInset } = usePillMetrics();
  const hasBar = useConversationState(conversation, showsStepBar);
  const hasQuizChip = useConversationState(conversation, offersQuiz);
  useUnsentText('solve', useConversationState(conversation, unsentQuestion));
  const keyboardHeight = useAnimatedKeyboardHeight();
  const lift = useAnimatedStyle(() => ({
    transform: [{ translateY: Math.min(0, bottomControlsInset - SPACE.md - keyboardHeight.get()) }],
  }));

  return (
    <Animated.View style={[styles.controls, lift]}>
      {children}
      {hasQuizChip && (
        <View style={styles.column}>
          <PracticeQuizChip conversation={conversation} isNearEnd={isNearEnd} />
        </View>
      )}
      {/* Messages pass beneath this ground, and not between the buttons. */}
      <View style={[styles.ground, { paddingBottom: bottomControlsInset }]}>
        <StepBackdrop conversation={conversation} />
        <View style={styles.column}>
          <Appearing key={String(hasBar)}>{hasBar ? <StepBar {...input} /> : <PlainInput {...input} />}</Appearing>
        </View>
      </View>
    </Animated.View>
  );
}

function PlainInput(props: InputProps) {
  const { conversation } = props;
  const field = useRef<TextInputRef>(null);
  // After "Retry" the question is back in the field, and the button that had the focus has gone.
  useEffect(() => {
    if (conversation.getState().draft) offerFocus(field.current);
  }, [conversation]);
  return <ChatInput {...props} fieldRef={field} />;
}

function Appearing({ children }: { children: ReactNode }) {
  const presence = useSharedValue(0);
  useEffect(() => presence.set(withTiming(1, { duration: 260 })), [presence]);
  const entrance = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ scale: 0.92 + 0.08 * presence.get() }],
  }));
  return <Animated.View style={entrance}>{children}</Animated.View>;
}

const useStyles = themedStyles((colors) => ({
  controls: { position: 'absolute', start: 0, end: 0, bottom: 0, pointerEvents: 'box-none' },
  ground: { paddingTop: SPACE.sm, backgroundColor: colors.background },
  column: { ...COLUMN, paddingHorizontal: COLUMN_MARGIN, pointerEvents: 'box-none' },
}));
