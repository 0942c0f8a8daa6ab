import { render } from '@testing-library/react';
import {
  StudySetChatProvider,
  useRegisterActiveChatContextItem,
  useStudySetChatContext,
  type ChatContextItem,
} from '@/features/study/chatContext/StudySetChatProvider';

function Mode({ item, isActive }: { item: ChatContextItem; isActive: boolean }) {
  useRegisterActiveChatContextItem(item, isActive);
  return null;
}

test('the chat knows the item of the active tab, whichever way the tabs change', () => {
  const seen: (string | null)[] = [];
  function Chat() {
    seen.push(useStudySetChatContext().activeItemContextSource?.id ?? null);
    return null;
  }
  const chat = <Chat />;
  const hub = (tab: string, card: string) => (
    <StudySetChatProvider>
      <Mode item={{ type: 'flashcard', id: card }} isActive={tab === 'flashcards'} />
      <Mode item={{ type: 'multipleChoiceQuestion', id: 'question' }} isActive={tab === 'quiz'} />
      {chat}
    </StudySetChatProvider>
  );

  const { rerender } = render(hub('flashcards', 'first'));
  rerender(hub('flashcards', 'first'));
  rerender(hub('flashcards', 'second'));
  rerender(hub('quiz', 'second'));
  rerender(hub('flashcards', 'second'));
  rerender(hub('notes', 'second'));

  expect(seen).toEqual([null, 'first', 'second', 'question', 'second', null]);
});
