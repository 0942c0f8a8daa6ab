import { useState, type Ref } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { CONTROL_SIZE } from '@/features/solve/conversation/layout';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { isBusy } from '@/features/solve/conversation/state/conversationState';
import { useConversationState } from '@/features/solve/conversation/state/useConversationState';
import { getSubjectTheme } from '@/features/solve/subjects/subjects';
import { GROWS_WITH_TEXT } from '@/platform/input/growingField';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { submitKeyProps } from '@/platform/input/submitKey';
import { IconButton } from '@/ui/controls/IconButton';
import { TextInput, type TextInputRef } from '@/ui/controls/TextInput';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const MAX_LENGTH = 500;
const SEND_SIZE = 36;

type Props = {
  conversation: Conversation;
  /** Gives the colour. */
  subject: string;
  /** A first question is sent with it. */
  selectedSubject: string;
  fieldRef: Ref<TextInputRef>;
  onBlur?: () => void;
};

export function ChatInput({ conversation, subject, selectedSubject, fieldRef, onBlur }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const draft = useConversationState(conversation, (state) => state.draft);
  const isLocked = useConversationState(conversation, isBusy);
  const [isFocused, setIsFocused] = useState(false);
  const { color, fill } = getSubjectTheme(subject);
  const canSend = draft.trim() !== '' && !isLocked;

  function send() {
    if (!conversation.send(selectedSubject)) return;
    void impactAsync(ImpactFeedbackStyle.Light);
    dismissKeyboard();
  }

  return (
    <View style={[styles.input, isFocused && { borderColor: color }]}>
      <TextInput
        ref={fieldRef}
        ph-no-capture
        aria-label={translate('Type a message...')}
        placeholder={translate('Type a message...')}
        placeholderTextColor={colors.fgMuted}
        multiline
        maxLength={MAX_LENGTH}
        editable={!isLocked}
        value={draft}
        onChangeText={conversation.setDraft}
        {...submitKeyProps(send)}
        onFocus={() => setIsFocused(true)}
        onBlur={() => {
          setIsFocused(false);
          onBlur?.();
        }}
        style={styles.field}
      />
      <IconButton
        ph-label="solve.chat.send_button"
        aria-label={translate('Send')}
        aria-busy={isLocked}
        disabled={!canSend}
        dimmed={false}
        onPress={send}
      >
        <View style={[styles.send, canSend && { backgroundColor: fill }]}>
          {isLocked ? (
            <Spinner size={ICON_SIZE.control} thickness={2} color={colors.fgMuted} />
          ) : (
            <KestovaIcon name="arrow-up" size={ICON_SIZE.small} color={canSend ? ON_FILL : colors.fgMuted} />
          )}
        </View>
      </IconButton>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  input: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    padding: 1,
    borderRadius: CONTROL_SIZE / 2,
    borderWidth: 1,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceCard,
  },
  field: {
    ...GROWS_WITH_TEXT,
    flex: 1,
    minWidth: 0,
    minHeight: MIN_TOUCH_SIZE,
    maxHeight: 100,
    paddingVertical: 11,
    paddingStart: SPACE.lg,
    paddingEnd: SPACE.xs,
    fontSize: FONT_SIZE.control,
    lineHeight: 22,
    color: colors.fg,
    // The border around field and button shows the focus instead.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  send: {
    width: SEND_SIZE,
    height: SEND_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    backgroundColor: colors.line,
  },
}));
