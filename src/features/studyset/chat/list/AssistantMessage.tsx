import { useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ChatResponseStore } from '@/features/studyset/chat/conversation/chatResponseStore';
import { getMessageText } from '@/features/studyset/chat/conversation/messages';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import { RoundButton } from '@/features/studyset/chat/RoundButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { SuccessSwapIcon } from '@/ui/feedback/SuccessSwapIcon';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { keypointColor } from '@/ui/richText/markdownStyle';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export type AssistantMessageProps = {
  row: ChatRow;
  isStreaming: boolean;
  streamingText: ChatResponseStore | null;
  isCopied: boolean;
  isAddedToNotes: boolean;
  onCopy: (row: ChatRow) => unknown;
  onAddToNotes?: (row: ChatRow) => unknown;
};

const neverChanges = () => () => {};

export function AssistantMessage(props: AssistantMessageProps) {
  const { row, isStreaming, streamingText, isCopied, isAddedToNotes, onCopy, onAddToNotes } = props;
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const text = useSyncExternalStore(
    streamingText?.subscribe ?? neverChanges,
    () => streamingText?.getSnapshot() ?? getMessageText(row.message),
  );

  if (!text.trim()) return isStreaming && <Thinking />;

  return (
    <>
      <FormattedContent
        content={text}
        textSize={FONT_SIZE.body}
        markdownStyle={{ strong: { color: keypointColor(colors) } }}
      />
      {!isStreaming && (
        <View style={styles.actions}>
          <RoundButton
            ph-label="tutor.chat_sheet.copy_message_button"
            aria-label={translate('Copy')}
            onPress={() => void onCopy(row)}
          >
            <SuccessSwapIcon active={isCopied} size={ICON_SIZE.small}>
              <KestovaIcon name="copy-pages" size={ICON_SIZE.small} />
            </SuccessSwapIcon>
          </RoundButton>
          {onAddToNotes && (
            <RoundButton
              ph-label="tutor.chat_sheet.add_to_notes_button"
              aria-label={translate('Add to notes')}
              onPress={() => void onAddToNotes(row)}
            >
              <SuccessSwapIcon active={isAddedToNotes} size={ICON_SIZE.small}>
                <KestovaIcon name="notes" size={ICON_SIZE.small} />
              </SuccessSwapIcon>
            </RoundButton>
          )}
        </View>
      )}
    </>
  );
}

function Thinking() {
  const styles = useStyles();
  const translate = useTranslate();
  return (
    <View style={styles.thinking}>
      <Spinner size={14} thickness={2} />
      <Text style={styles.thinkingText}>{translate('Thinking…')}</Text>
    </View>
  );
}

/** How far a touch area reaches beyond its icon. */
const OVERHANG = (MIN_TOUCH_SIZE - ICON_SIZE.small) / 2;

const useStyles = themedStyles((colors) => ({
  actions: { flexDirection: 'row', marginStart: -OVERHANG, marginBottom: -SPACE.xs },
  thinking: { flexDirection: 'row', alignItems: 'center', gap: SPACE.sm },
  thinkingText: { fontSize: FONT_SIZE.body, lineHeight: 24, fontStyle: 'italic', color: colors.fgMuted },
}));
