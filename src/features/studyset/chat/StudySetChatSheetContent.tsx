import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { StudySetTab } from '@/features/library/model/studyMethods';
import type { ChatContextItem } from '@/features/study/chatContext/StudySetChatProvider';
import { ChatEmptyState } from '@/features/studyset/chat/ChatEmptyState';
import { ChatHeader } from '@/features/studyset/chat/ChatHeader';
import { Composer, type ComposerHandle } from '@/features/studyset/chat/composer/Composer';
import { buildContextSources } from '@/features/studyset/chat/conversation/contextSources';
import type { Question } from '@/features/studyset/chat/conversation/turn';
import { useConversation } from '@/features/studyset/chat/conversation/useConversation';
import { ChatMessageList, ChatSpinner, type ChatListHandle } from '@/features/studyset/chat/list/ChatMessageList';
import { useMessageActions } from '@/features/studyset/chat/list/useMessageActions';
import { ChatContextMenuOverlay } from '@/features/studyset/chat/menu/ChatContextMenuOverlay';
import type { MenuTarget } from '@/features/studyset/chat/menu/menuPosition';
import { dismissKeyboard, useAnimatedKeyboardHeight } from '@/platform/input/keyboard';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { FullScreenImageModal } from '@/ui/images/FullScreenImageModal';

export type ChatSheetProps = {
  studySetId: string;
  studySetName: string;
  chatSuggestions?: readonly string[];
  currentTab: StudySetTab;
  onNotesAppended: () => void;
  onClose: () => void;
};

type Props = ChatSheetProps & { activeItemContextSource: ChatContextItem | null };

export function StudySetChatSheetContent(props: Props) {
  const { studySetId, studySetName, chatSuggestions, currentTab, activeItemContextSource, onNotesAppended } = props;
  const { rows, activity, isHistoryMissing, reload, send, stop, reset } = useConversation(studySetId);
  const { copiedKey, addedKey, copy, addToNotes } = useMessageActions(studySetId, onNotesAppended);
  const [menu, setMenu] = useState<MenuTarget>();
  const [previewedImage, setPreviewedImage] = useState<string>();
  const list = useRef<ChatListHandle>(null);
  const composer = useRef<ComposerHandle>(null);
  const reply = activity.status === 'replying' ? activity : undefined;

  const keyboardHeight = useAnimatedKeyboardHeight();
  const bottomInset = useSafeAreaInsets().bottom;
  const aboveKeyboard = useAnimatedStyle(() => ({ paddingBottom: Math.max(0, keyboardHeight.get() - bottomInset) }));

  function handleSend(question: Question) {
    void impactAsync(ImpactFeedbackStyle.Light);
    list.current?.bringToEnd();
    return send(question, buildContextSources(currentTab, activeItemContextSource));
  }

  function handleStop() {
    void impactAsync(ImpactFeedbackStyle.Light);
    stop();
  }

  function openMenu(target: MenuTarget) {
    void impactAsync(ImpactFeedbackStyle.Medium);
    setMenu(target);
  }

  function close() {
    dismissKeyboard();
    props.onClose();
  }

  return (
    <Animated.View onAccessibilityEscape={close} style={[styles.fill, aboveKeyboard]}>
      <ChatHeader
        studySetName={studySetName}
        hasMessages={rows.length > 0}
        status={activity.status}
        onReset={reset}
        onClose={close}
      />
      <View style={styles.fill}>
        {activity.status === 'loading' ? (
          <ChatSpinner />
        ) : rows.length === 0 && isHistoryMissing ? (
          <NetworkErrorView onRetry={reload} />
        ) : rows.length === 0 ? (
          <ChatEmptyState
            suggestions={chatSuggestions}
            disabled={activity.status !== 'idle'}
            onPick={(text) => void handleSend({ text, attachments: [] })}
          />
        ) : (
          <ChatMessageList
            ref={list}
            rows={rows}
            reply={reply}
            copiedKey={copiedKey}
            addedKey={addedKey}
            onCopy={copy}
            onAddToNotes={currentTab === 'notes' ? addToNotes : undefined}
            onLongPress={openMenu}
            onPreviewImage={setPreviewedImage}
          />
        )}
      </View>
      <Composer
        ref={composer}
        studySetId={studySetId}
        rows={rows}
        disabled={activity.status === 'loading' || activity.status === 'resetting'}
        isStreaming={!!reply}
        isStopping={!!reply?.isStopping}
        isCovered={!!menu}
        onSend={handleSend}
        onStop={handleStop}
      />
      {menu && (
        <ChatContextMenuOverlay
          target={menu}
          onEdit={(row) => composer.current?.edit(row)}
          onCopy={copy}
          onHidden={() => setMenu(undefined)}
        />
      )}
      <FullScreenImageModal
        visible={!!previewedImage}
        uri={previewedImage}
        onClose={() => setPreviewedImage(undefined)}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
