import { useState, useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ChatResponseStore } from '@/features/studyset/chat/conversation/chatResponseStore';
import { getMessageText } from '@/features/studyset/chat/conversation/messages';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import { IconButton } from '@/ui/controls/IconButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { SuccessSwapIcon } from '@/ui/feedback/SuccessSwapIcon';
import type { IconName } from '@/ui/icons/iconMap';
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
          <ActionButton
            ph-label="tutor.chat_sheet.copy_message_button"
            aria-label={translate('Copy')}
            icon="copy-pages"
            isDone={isCopied}
            onPress={() => onCopy(row)}
          />
          {onAddToNotes && (
            <ActionButton
              ph-label="tutor.chat_sheet.add_to_notes_button"
              aria-label={translate('Add to notes')}
              icon="notes"
              isDone={isAddedToNotes}
              onPress={() => onAddToNotes(row)}
            />
          )}
        </View>
      )}
    </>
  );
}

type ActionProps = {
  'ph-label': string;
  'aria-label': string;
  icon: IconName;
  isDone: boolean;
  onPress: () => unknown;
};

function ActionButton({ icon, isDone, onPress, ...labels }: ActionProps) {
  // A long chat has hundreds of these, so only one that is used gets its animation.
  const [wasPressed, setWasPressed] = useState(false);
  const drawing = <KestovaIcon name={icon} size={ICON_SIZE.small} />;

  function handlePress() {
    setWasPressed(true);
    onPress();
  }

  return (
    <IconButton {...labels} onPress={handlePress}>
      {wasPressed ? (
        <SuccessSwapIcon active={isDone} size={ICON_SIZE.small}>
          {drawing}
        </SuccessSwapIcon>
      ) : (
        drawing
      )}
    </IconButton>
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
