import { useStudySetChatContext } from '@/features/study/chatContext/StudySetChatProvider';
import type { ChatSheetProps } from '@/features/studyset/chat/StudySetChatSheetContent';
import { lazyBody } from '@/features/studyset/tabs/lazyBody';
import { NativeSheet } from '@/ui/sheets/NativeSheet';

const StudySetChatSheetContent = lazyBody(
  async () => (await import('@/features/studyset/chat/StudySetChatSheetContent')).StudySetChatSheetContent,
);

/** The chat about a study set. It must stand inside the screen's `StudySetChatProvider`, which its content can't see. */
export function StudySetChatSheet({ visible, ...props }: ChatSheetProps & { visible: boolean }) {
  const { activeItemContextSource } = useStudySetChatContext();

  return (
    <NativeSheet
      analyticsId="tutor.chat_sheet"
      presentation="pageSheet"
      surface="solid"
      visible={visible}
      onDismiss={props.onClose}
    >
      <StudySetChatSheetContent key={props.studySetId} {...props} activeItemContextSource={activeItemContextSource} />
    </NativeSheet>
  );
}
