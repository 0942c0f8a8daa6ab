import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { MAX_CHAT_MESSAGE_IMAGES, MAX_CHAT_MESSAGE_LENGTH } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { AttachmentRow } from '@/features/studyset/chat/composer/AttachmentRow';
import { EditBanner } from '@/features/studyset/chat/composer/EditBanner';
import { useDraft, type SendQuestion } from '@/features/studyset/chat/composer/useDraft';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import { GROWS_WITH_TEXT } from '@/platform/input/growingField';
import { submitKeyProps } from '@/platform/input/submitKey';
import { IconButton } from '@/ui/controls/IconButton';
import { TextInput, type TextInputRef } from '@/ui/controls/TextInput';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** A phone raises no keyboard for a field whose window is only just coming to the front. */
const FOCUS_DELAY_MS = 50;

export type ComposerHandle = { edit: (row: ChatRow) => void };

type Props = {
  ref: Ref<ComposerHandle>;
  studySetId: string;
  rows: readonly ChatRow[];
  disabled: boolean;
  isStreaming: boolean;
  isStopping: boolean;
  /** A menu lies above and holds the focus. */
  isCovered: boolean;
  onSend: SendQuestion;
  onStop: () => void;
};

export function Composer(props: Props) {
  const { ref, studySetId, rows, disabled, isStreaming, isStopping, isCovered, onSend, onStop } = props;
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const { text, attachments, editedKey, isReady, setText, clear, attach, removeAttachment, edit, send } =
    useDraft(studySetId);
  const field = useRef<TextInputRef>(null);
  const [isFocused, setIsFocused] = useState(false);
  useImperativeHandle(ref, () => ({ edit }));

  // Once the edited message has gone, as with a reset, the text is simply a new question.
  const isEditing = rows.some(({ key }) => key === editedKey);
  const isFull = attachments.length >= MAX_CHAT_MESSAGE_IMAGES;
  const canSend = isReady && !disabled && !isStreaming;
  const placeholder = translate(isEditing ? 'Edit your message…' : 'Ask anything about this set…');

  useEffect(() => {
    if (!editedKey || isCovered) return;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [editedKey, isCovered]);

  return (
    <View style={styles.composer}>
      {isEditing && <EditBanner onCancel={clear} />}
      {attachments.length > 0 && <AttachmentRow attachments={attachments} onRemove={removeAttachment} />}
      <View style={styles.inputRow}>
        <IconButton
          ph-label="tutor.chat_sheet.attach_button"
          aria-label={translate('Attach images')}
          disabled={isFull || disabled || isStreaming}
          dimmed={false}
          onPress={attach}
        >
          <KestovaIcon name="add-picture" size={ICON_SIZE.control} style={isFull && styles.full} />
        </IconButton>
        <TextInput
          ref={field}
          ph-label="tutor.chat_sheet.message_input"
          ph-no-capture
          aria-label={placeholder}
          multiline
          maxLength={MAX_CHAT_MESSAGE_LENGTH}
          value={text}
          placeholder={placeholder}
          placeholderTextColor={colors.fgMuted}
          editable={!disabled}
          onChangeText={setText}
          {...submitKeyProps(() => canSend && void send(onSend))}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          style={[styles.field, isFocused && styles.focused]}
        />
        {isStreaming ? (
          <IconButton
            ph-label="tutor.chat_sheet.stop_button"
            aria-label={translate('Stop')}
            disabled={isStopping}
            onPress={onStop}
            style={styles.action}
          >
            <KestovaIcon name="stop" size={ICON_SIZE.small} tone="on-color" color={ON_FILL} />
          </IconButton>
        ) : (
          <IconButton
            ph-label="tutor.chat_sheet.send_button"
            aria-label={translate('Send')}
            disabled={!canSend}
            dimmed={false}
            onPress={() => void send(onSend)}
            style={[styles.action, !canSend && styles.greyed]}
          >
            <KestovaIcon name="arrow-up" size={ICON_SIZE.control} color={canSend ? ON_FILL : colors.fgMuted} />
          </IconButton>
        )}
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  composer: {
    gap: 10,
    paddingVertical: 10,
    paddingHorizontal: SPACE.lg,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  inputRow: { flexDirection: 'row', alignItems: 'flex-end', marginStart: -10, marginEnd: -SPACE.xs },
  full: { opacity: 0.45 },
  field: {
    ...GROWS_WITH_TEXT,
    flex: 1,
    minHeight: MIN_TOUCH_SIZE,
    maxHeight: 140,
    paddingHorizontal: SPACE.lg,
    paddingVertical: 10,
    borderRadius: MIN_TOUCH_SIZE / 2,
    borderWidth: 1,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceCard,
    fontSize: FONT_SIZE.control,
    lineHeight: 22,
    color: colors.fg,
    outlineStyle: 'solid',
    outlineWidth: 0,
    outlineOffset: 0,
  },
  focused: { borderColor: colors.actionText, outlineColor: colors.actionText, outlineWidth: 1 },
  action: { marginStart: SPACE.sm, backgroundColor: FILLS.brand.face, outlineOffset: 2 },
  greyed: { backgroundColor: colors.line },
}));
