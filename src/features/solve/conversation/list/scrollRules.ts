import { streamingSnapshot, type ConversationState } from '@/features/solve/conversation/state/conversationState';

export type ScrollCause = 'photos' | 'message' | 'error' | 'text' | 'step';

/** How the message area goes to its end. The delays leave time for the news to be laid out. */
export const SCROLLS: Record<ScrollCause, { delay: number; animated: boolean }> = {
  photos: { delay: 100, animated: false },
  message: { delay: 100, animated: true },
  error: { delay: 350, animated: true },
  text: { delay: 0, animated: true },
  step: { delay: 120, animated: true },
};

const stepCount = (state: ConversationState) =>
  streamingSnapshot(state)?.answers.reduce((sum, { solvingSteps }) => sum + solvingSteps.length, 0) ?? 0;

const wasSentFromHere = ({ activity }: ConversationState) => activity.kind !== 'idle' && !activity.isResumed;

/** Why a change takes the area to its end, if it does. A reopened solve is read from its top. */
export function scrollCause(before: ConversationState, after: ConversationState): ScrollCause | null {
  if (stepCount(after) > stepCount(before)) return 'step';
  if (!wasSentFromHere(before) && !wasSentFromHere(after)) return null;

  const news = after.messages.length > before.messages.length ? after.messages.at(-1) : undefined;
  if (news?.isError) return 'error';
  if (news?.imageUris) return 'photos';
  if (news) return news.structuredResponse ? null : 'message';
  return after.activity.kind === 'replying' && after.activity !== before.activity ? 'text' : null;
}
