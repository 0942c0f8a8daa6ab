import { useRef, useState, type ComponentRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLUMN } from '@/features/solve/conversation/layout';
import { AnswerInProgress } from '@/features/solve/conversation/list/AnswerInProgress';
import { SolveChatMessages } from '@/features/solve/conversation/list/SolveChatMessages';
import { useFollowNews } from '@/features/solve/conversation/list/useFollowNews';
import type { Conversation } from '@/features/solve/conversation/state/conversation';
import { getSubjectTheme } from '@/features/solve/subjects/subjects';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { Pressable } from '@/ui/controls/Pressable';
import { FullScreenImageModal } from '@/ui/images/FullScreenImageModal';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';

const NEAR_END = 60;

type Props = { conversation: Conversation; subject: string; onNearEndChange: (isNearEnd: boolean) => void };

export function MessageArea({ conversation, subject, onNearEndChange }: Props) {
  const { bottomControlsInset } = usePillMetrics();
  const area = useRef<ComponentRef<typeof ScrollView>>(null);
  const [previewImage, setPreviewImage] = useState<string | null>(null);
  useFollowNews(conversation, area);

  function pressBackground() {
    const { isStepFocused, navigator } = conversation.getState();
    if (isStepFocused) navigator?.dismiss();
    dismissKeyboard();
    conversation.collapseChatSoon();
  }

  // An answer can grow beyond the area without any scrolling.
  const extent = useRef({ content: 0, offset: 0, area: 0 });
  function report(change: Partial<typeof extent.current>) {
    const { content, offset, area } = Object.assign(extent.current, change);
    onNearEndChange(content - offset - area < NEAR_END);
  }

  return (
    <>
      <ScrollView
        ref={area}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent: { contentSize, contentOffset } }) =>
          report({ content: contentSize.height, offset: contentOffset.y })
        }
        onLayout={({ nativeEvent }) => report({ area: nativeEvent.layout.height })}
        onContentSizeChange={(_width, content) => report({ content })}
        contentContainerStyle={styles.content}
      >
        {/* A surface for stray taps, and no button: it holds controls of its own. */}
        <Pressable
          ph-label="solve.chat.message_area_button"
          role="none"
          accessible={false}
          tabIndex={-1}
          onPress={pressBackground}
          style={[styles.surface, { paddingBottom: bottomControlsInset + 100 }]}
        >
          <View style={COLUMN}>
            <SolveChatMessages
              conversation={conversation}
              subject={subject}
              chatScrollRef={area}
              onPreviewImage={setPreviewImage}
            />
            <AnswerInProgress
              conversation={conversation}
              accentColor={getSubjectTheme(subject).color}
              chatScrollRef={area}
            />
          </View>
        </Pressable>
      </ScrollView>
      <FullScreenImageModal visible={previewImage !== null} uri={previewImage} onClose={() => setPreviewImage(null)} />
    </>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  surface: { flexGrow: 1, paddingTop: 120, cursor: 'auto', outlineStyle: 'solid', outlineWidth: 0 },
});
