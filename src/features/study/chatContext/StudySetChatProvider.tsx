import { createContext, use, useEffect, useState, type ReactNode } from 'react';
import type { ChatContextSource } from '@/contract/inputs/studySetChat';

/** A study item that a question to the chat may be about. */
export type ChatContextItem = Extract<ChatContextSource, { id: string }>;

type SetItem = (item: ChatContextItem | null) => void;
type StudySetChatContext = { activeItemContextSource: ChatContextItem | null; setActiveItemContextSource: SetItem };

const ItemContext = createContext<StudySetChatContext | null>(null);
// Apart from the item, so that a study mode doesn't draw again for what it registers.
const SetterContext = createContext<SetItem | null>(null);

/** Lets the chat of a study set know which item the student is looking at. */
export function StudySetChatProvider({ children }: { children: ReactNode }) {
  const [activeItemContextSource, setActiveItemContextSource] = useState<ChatContextItem | null>(null);

  return (
    <SetterContext value={setActiveItemContextSource}>
      <ItemContext value={{ activeItemContextSource, setActiveItemContextSource }}>{children}</ItemContext>
    </SetterContext>
  );
}

export function useStudySetChatContext(): StudySetChatContext {
  const context = use(ItemContext);
  if (!context) throw new Error('useStudySetChatContext must be used within a StudySetChatProvider');
  return context;
}

/** Makes `item` the chat's context for as long as the caller's tab is the active one. */
export function useRegisterActiveChatContextItem(item: ChatContextItem | null, isActive: boolean): void {
  const setItem = use(SetterContext);
  if (!setItem) throw new Error('useRegisterActiveChatContextItem must be used within a StudySetChatProvider');
  const type = item?.type;
  const id = item?.id;

  useEffect(() => {
    if (!isActive) return;
    setItem(type && id ? { type, id } : null);
    return () => setItem(null);
  }, [isActive, type, id, setItem]);
}
