import { msg, type MessageKey } from '@/core/localisation/translate';
import type { ChatTurn } from '@/features/solve/data/pendingSolveChat';
import { transformApiMCQ } from '@/features/solve/data/storedSolve';
import type { SolveChatMessage, SolveHistoryItem } from '@/features/solve/model';
import { hasErrorCode } from '@/service/errors';

type Messages = readonly SolveChatMessage[];

let messagesMade = 0;

export function createMessage(role: SolveChatMessage['role'], parts: Partial<SolveChatMessage>): SolveChatMessage {
  return { id: `msg-${Date.now()}-${++messagesMade}`, role, content: '', ...parts };
}

export function solveFailureMessage(error?: unknown): MessageKey {
  if (hasErrorCode(error, 'IMAGE_UNPROCESSABLE')) return msg("This image can't be processed. Try a different image.");
  if (hasErrorCode(error, 'RATE_LIMIT_EXCEEDED')) return msg('Too many requests. Please try again later.');
  return msg('Sorry, something went wrong. Please try again.');
}

/** The conversation in words, as a follow-up takes it along. Of a structured answer only the results count. */
export function turnsOf(messages: Messages): ChatTurn[] {
  return messages.flatMap(({ role, content, structuredResponse }) => {
    const results = structuredResponse?.answers.map(({ finalAnswer }) => finalAnswer).filter(Boolean) ?? [];
    const text = content || results.join('\n\n');
    return text ? [{ role, content: text }] : [];
  });
}

/** The question that an error stands under. None where it was only photos, which can't be typed again. */
export function questionToRetry(messages: Messages, errorId: string) {
  const position = messages.findIndex(({ id }) => id === errorId);
  const question = messages
    .slice(0, Math.max(0, position))
    .filter(({ role }) => role === 'user')
    .at(-1);
  return question?.content ? question : undefined;
}

export function messagesOf(item: SolveHistoryItem): SolveChatMessage[] {
  const { imageUris, questionText = '', structuredResponse, messageHistory, answer } = item;
  const messages: SolveChatMessage[] = [];

  if (imageUris.length > 0 || questionText) messages.push(createMessage('user', { content: questionText, imageUris }));
  if (structuredResponse) messages.push(createMessage('assistant', { structuredResponse }));
  else if (messageHistory.length === 0 && answer) messages.push(createMessage('assistant', { content: answer }));
  for (const { role, content } of messageHistory) if (role !== 'quiz') messages.push(createMessage(role, { content }));
  return messages;
}

export function storedQuizOf({ messageHistory }: SolveHistoryItem) {
  return messageHistory.find(({ role }) => role === 'quiz')?.mcqs?.map(transformApiMCQ) ?? [];
}
