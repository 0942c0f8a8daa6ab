import type { ChatContextSource } from '@/contract/inputs/studySetChat';
import type { StudySetTab } from '@/features/library/model/studyMethods';
import type { ChatContextItem } from '@/features/study/chatContext/StudySetChatProvider';

const TAB_SOURCES: Partial<Record<StudySetTab, ChatContextSource>> = {
  notes: { type: 'note' },
  tutorLesson: { type: 'personalTutor' },
};

/** What a question is about: the set's material, and whatever the student has in front of them. */
export function buildContextSources(tab: StudySetTab, item: ChatContextItem | null): ChatContextSource[] {
  return [{ type: 'studySetContent' } as const, TAB_SOURCES[tab], item].filter((source) => source != null);
}
