import type { StoredChatMessage, StudySetChatStreamEvent } from '@/contract/models/chat';
import { ApiError } from '@/service/errors';
import { fakeService } from '@/service/testing/fakeService';
import { feedNextCall } from '@/service/testing/fakeStream';

export const SET_ID = 'set';
export const serviceId = (number: number) => String(number).padStart(24, '0');
export const refusal = (status: number, code = 'SERVER_ERROR') => new ApiError({ status, code });

/** Stored messages by their numbers. "Q1" is a question, and "A2" the reply to the number before it. */
export function stored(...names: string[]): StoredChatMessage[] {
  return names.map((name) => {
    const number = Number(/\d+/.exec(name)?.[0]);
    const isReply = name.startsWith('A');
    return {
      _id: serviceId(number),
      parentMessageId: isReply ? serviceId(number - 1) : null,
      role: isReply ? 'assistant' : 'user',
      content: name,
      timestamp: '2026-01-01T00:00:00.000Z',
    };
  });
}

export function setHistory(messages: StoredChatMessage[]) {
  fakeService.studySetChat.get.mockResolvedValue({ messages, isPersistent: true });
}

export function nextStream(procedure: 'send' | 'resume' = 'send') {
  return feedNextCall<StudySetChatStreamEvent>(
    procedure === 'send' ? fakeService.studySetChat.send : fakeService.streams.resume,
  );
}
