import { useEffect, useEffectEvent, useRef, type ComponentRef } from 'react';
import { Text, View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { ChatInput } from '@/features/solve/conversation/controls/ChatInput';
import { nextStep } from '@/features/solve/conversation/controls/nextStep';
import { Slot } from '@/features/solve/conversation/controls/Slot';
import { CONTROL_SIZE } from '@/features/solve/conversation/layout';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { isBusy } from '@/features/solve/conversation/state/conversationState';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import { getSubjectTheme } from '@/features/solve/subjects/subjects';
import { useKeyboard } from '@/platform/input/keyboard';
import { offerFocus } from '@/platform/input/offerFocus';
import { IconButton } from '@/ui/controls/IconButton';
import { Pressable } from '@/ui/controls/Pressable';
import { useDelayedFocus } from '@/ui/focus/useDelayedFocus';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const WIDEN_MS = 180;
const FOCUS_DELAY_MS = 200;

type Props = { conversation: Conversation; subject: string; selectedSubject: string };

/** Walks through the steps of the answer. Its chat button widens into an input. */
export function StepBar(props: Props) {
  const { conversation, subject } = props;
  const styles = useStyles();
  const translate = useTranslate();
  const isLocked = useConversationState(conversation, isBusy);
  const isStepFocused = useConversationState(conversation, (state) => state.isStepFocused);
  const isChatExpanded = useConversationState(conversation, (state) => state.isChatExpanded);
  const navigator = useConversationState(conversation, (state) => state.navigator);
  const next = nextStep(isStepFocused, navigator);
  const widening = useAnimatedStyle(() => ({ flexGrow: withTiming(isChatExpanded ? 1 : 0, { duration: WIDEN_MS }) }));

  const nextButton = useRef<ComponentRef<typeof Pressable>>(null);
  useEffect(() => {
    if (!isLocked && !isChatExpanded) offerFocus(nextButton.current);
  }, [isLocked, isChatExpanded, isStepFocused]);

  function goOn() {
    if (!isStepFocused) void impactAsync(ImpactFeedbackStyle.Light);
    navigator?.[next.action]();
  }

  function openChat() {
    void impactAsync(ImpactFeedbackStyle.Light);
    conversation.expandChat();
  }

  return (
    <View style={styles.bar}>
      <Slot isOpen={isStepFocused && !isChatExpanded} duration={250} width={CONTROL_SIZE}>
        <IconButton
          ph-label="solve.step_nav.back_button"
          aria-label={translate('Back')}
          onPress={() => navigator?.goBack()}
          style={styles.round}
        >
          <KestovaIcon name="reset-loop" size={ICON_SIZE.control} />
        </IconButton>
      </Slot>

      <Slot isOpen={!isChatExpanded} duration={300}>
        <Pressable
          ref={nextButton}
          ph-label="solve.step_nav.next_button"
          disabled={isLocked}
          onPress={goOn}
          style={({ pressed }) => [
            styles.next,
            { backgroundColor: getSubjectTheme(subject).fill },
            pressed && styles.pressed,
            isLocked && styles.locked,
          ]}
        >
          <Text numberOfLines={1} style={styles.nextLabel}>
            {translate(next.label)}
          </Text>
        </Pressable>
      </Slot>

      <Animated.View style={[styles.chat, widening]}>
        {isChatExpanded ? (
          <ExpandedChat {...props} />
        ) : (
          <IconButton
            ph-label="solve.chat.open_chat_button"
            aria-label={translate('Chat')}
            disabled={isLocked}
            dimmed={false}
            onPress={openChat}
            style={[styles.round, styles.chatButton, isLocked && styles.locked]}
          >
            <KestovaIcon name="chat-bubble" size={ICON_SIZE.control} />
          </IconButton>
        )}
      </Animated.View>
    </View>
  );
}

/** Takes the focus once it has widened, and folds away when it is left blank. */
function ExpandedChat(props: Props) {
  const { conversation } = props;
  const field = useDelayedFocus(true, FOCUS_DELAY_MS);
  const { isShown: isKeyboardShown } = useKeyboard();
  const wasKeyboardShown = useRef(false);

  function collapseIfBlank() {
    if (!conversation.getState().draft.trim()) conversation.collapseChatSoon();
  }
  const onKeyboardClosed = useEffectEvent(collapseIfBlank);

  useEffect(() => {
    if (wasKeyboardShown.current && !isKeyboardShown) onKeyboardClosed();
    wasKeyboardShown.current = isKeyboardShown;
  }, [isKeyboardShown]);

  // A computer has no keyboard that could close, so there it is enough to leave the field.
  return <ChatInput {...props} fieldRef={field} onBlur={collapseIfBlank} />;
}

const useStyles = themedStyles((colors) => ({
  bar: { flexDirection: 'row', alignItems: 'flex-end' },
  round: {
    width: CONTROL_SIZE,
    height: CONTROL_SIZE,
    borderWidth: 1,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceCard,
  },
  next: { height: CONTROL_SIZE, justifyContent: 'center', borderRadius: RADIUS.pill, outlineOffset: 2 },
  nextLabel: {
    marginHorizontal: SPACE.lg,
    fontSize: FONT_SIZE.control,
    fontWeight: '600',
    textAlign: 'center',
    color: ON_FILL,
  },
  pressed: { opacity: 0.85 },
  locked: { opacity: 0.5 },
  chat: { width: CONTROL_SIZE },
  chatButton: { alignSelf: 'flex-end' },
}));
