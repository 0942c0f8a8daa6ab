import { memo, useImperativeHandle, type Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { LiveReply } from '@/features/studyset/chat/conversation/conversation';
import type { ChatRow } from '@/features/studyset/chat/conversation/rows';
import { AssistantMessage, type AssistantMessageProps } from '@/features/studyset/chat/list/AssistantMessage';
import { ScrollToBottomButton } from '@/features/studyset/chat/list/ScrollToBottomButton';
import { useFollowEnd } from '@/features/studyset/chat/list/useFollowEnd';
import { useMeasuredRowsHeight } from '@/features/studyset/chat/list/useMeasuredRowsHeight';
import { UserMessage, type UserMessageProps } from '@/features/studyset/chat/list/UserMessage';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { restsOffScreen } from '@/platform/view/restsOffScreen';
import { Spinner } from '@/ui/feedback/Spinner';
import { SPACE } from '@/ui/theme/tokens';

const SPACING = { paddingTop: 48, paddingBottom: SPACE.lg, gap: 14 };
const ROWS_PER_SECTION = 6;
const GUESSED_SECTION_HEIGHT = 720;
/** The last ones always have their true height, or the list would open short of its end. */
const AWAKE_SECTIONS = 2;
const ROW_ATTRIBUTES = withControlAttributes({ 'ph-label': 'tutor.chat_sheet.message_item', 'ph-no-capture': true });

export type ChatListHandle = { bringToEnd: () => void };

type ItemProps = UserMessageProps & AssistantMessageProps & { onMeasured: (key: string, height: number) => void };

type Props = Pick<ItemProps, 'onCopy' | 'onAddToNotes' | 'onLongPress' | 'onPreviewImage'> & {
  ref: Ref<ChatListHandle>;
  rows: readonly ChatRow[];
  reply: LiveReply | undefined;
  copiedKey: string | undefined;
  addedKey: string | undefined;
};

/** The conversation, first seen at its end. */
export function ChatMessageList(props: Props) {
  const { ref, rows, reply, copiedKey, addedKey, onCopy, onAddToNotes, onLongPress, onPreviewImage } = props;
  const translate = useTranslate();
  const { scrollProps, isPositioned, isFarFromEnd, bringToEnd } = useFollowEnd();
  const keys = rows.map(({ key }) => key);
  const { contentMinHeight, handleRowLayout } = useMeasuredRowsHeight(keys, SPACING);
  useImperativeHandle(ref, () => ({ bringToEnd }));

  return (
    <>
      <ScrollView
        {...scrollProps}
        role="log"
        aria-label={translate('Chat')}
        keyboardShouldPersistTaps="handled"
        // Not `keyboardDismissMode`: in a browser that leaves the field whenever the list follows a reply.
        onScrollBeginDrag={dismissKeyboard}
        onTouchMove={dismissKeyboard}
        automaticallyAdjustContentInsets={false}
        style={!isPositioned && styles.invisible}
        contentContainerStyle={[styles.content, { minHeight: contentMinHeight }]}
      >
        {sectionsOf(rows).map((section, index, { length }) => (
          <View key={index} style={index < length - AWAKE_SECTIONS ? styles.earlySection : styles.lateSection}>
            {section.map((row) => (
              <MessageItem
                key={row.key}
                row={row}
                isStreaming={row.key === reply?.key}
                streamingText={row.key === reply?.key ? reply.text : null}
                isCopied={row.key === copiedKey}
                isAddedToNotes={row.key === addedKey}
                onMeasured={handleRowLayout}
                {...{ onCopy, onAddToNotes, onLongPress, onPreviewImage }}
              />
            ))}
          </View>
        ))}
      </ScrollView>
      {!isPositioned && <ChatSpinner />}
      <ScrollToBottomButton visible={isFarFromEnd} onPress={bringToEnd} />
    </>
  );
}

/** A growing reply has all its siblings laid out again, so it is given only a few. */
function sectionsOf(rows: readonly ChatRow[]) {
  return Array.from({ length: Math.ceil(rows.length / ROWS_PER_SECTION) }, (_, index) =>
    rows.slice(index * ROWS_PER_SECTION, (index + 1) * ROWS_PER_SECTION),
  );
}

/** The compiler memoises a list as a whole, and one more message would draw hundreds of rows again. */
const MessageItem = memo(function MessageItem({ onMeasured, onLongPress, onPreviewImage, ...props }: ItemProps) {
  const { row, isStreaming } = props;
  return (
    <View
      {...ROW_ATTRIBUTES}
      aria-busy={isStreaming}
      onLayout={({ nativeEvent }) => onMeasured(row.key, nativeEvent.layout.height)}
    >
      {row.message.role === 'user' ? (
        <UserMessage {...{ row, onLongPress, onPreviewImage }} />
      ) : (
        <AssistantMessage {...props} />
      )}
    </View>
  );
});

export function ChatSpinner() {
  return (
    <View aria-busy style={styles.waiting}>
      <Spinner size={20} thickness={2} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { ...SPACING, paddingHorizontal: SPACE.lg },
  earlySection: { ...restsOffScreen(true, GUESSED_SECTION_HEIGHT), gap: SPACING.gap },
  lateSection: { ...restsOffScreen(false, GUESSED_SECTION_HEIGHT), gap: SPACING.gap },
  invisible: { opacity: 0 },
  waiting: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
