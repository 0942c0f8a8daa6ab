import type { ChatContextSource } from '@/contract/inputs/studySetChat';
import type { StudySetChatHistory, StudySetChatStreamEvent } from '@/contract/models/chat';
import { normalizeMessages, type StudySetChatMessage } from '@/features/studyset/chat/conversation/messages';
import { api } from '@/service/api';
import { hasErrorCode } from '@/service/errors';
import { getActiveStream, studySetChatStreamKey } from '@/service/streams/activeStreams';
import { pollUntilRecovered } from '@/service/streams/pollUntilRecovered';
import { receiveStreamResult } from '@/service/streams/receiveStreamResult';
import { openResumableStream } from '@/service/streams/resumableStream';
import { isStreamInterruptedError } from '@/service/streams/streamErrors';

type Messages = StudySetChatMessage[];

type SendMessageOptions = {
  studySetId: string;
  message: string;
  contextSources: ChatContextSource[];
  imageUrls?: string[];
  editedMessageId?: string;
  /** Joins that running stream instead of sending anything. */
  resumeStreamId?: string;
  onStreamOpen?: (streamId: string) => void;
  onChunk: (text: string) => void;
  onComplete: (fullResponse: string, messages: Messages, isPersistent: boolean) => void;
  onError: (error: Error, messages?: Messages) => void;
};

function toHistory({ messages, isPersistent }: StudySetChatHistory) {
  return { messages: normalizeMessages(messages), isPersistent };
}

const getMessages = async (id: string) => toHistory(await api.studySetChat.get({ id }));
const resetMessages = async (id: string) => toHistory(await api.studySetChat.reset({ id }));
const activeReplyStreamId = (id: string) => getActiveStream(studySetChatStreamKey(id));

async function stopReply(streamId: string) {
  await api.streams.stop({ streamId });
}

function toChatStreamError(error: unknown): Error {
  if (isStreamInterruptedError(error)) return error;
  if (hasErrorCode(error, 'IMAGE_UNPROCESSABLE')) return new Error('IMAGE_UNPROCESSABLE');
  return new Error('Chat stream connection error', { cause: error });
}

/** Ends in one call of `onComplete` or `onError`, or in none once the returned function has cancelled it. */
function sendMessageStream(options: SendMessageOptions): () => void {
  const { studySetId: id, message, contextSources, imageUrls, editedMessageId, onChunk, onComplete, onError } = options;
  const body = {
    id,
    message,
    contextSources,
    ...(imageUrls?.length ? { imageUrls } : {}),
    ...(editedMessageId ? { editedMessageId } : {}),
  };
  let received = '';

  return openResumableStream<StudySetChatStreamEvent>({
    start: (signal) => api.studySetChat.send(body, { signal }),
    resumeKey: studySetChatStreamKey(id),
    resumeStreamId: options.resumeStreamId,
    onOpen: options.onStreamOpen,
    onEvent(event) {
      if ('error' in event) {
        onError(new Error(event.error || 'Chat stream error'), event.messages && normalizeMessages(event.messages));
      } else if ('done' in event) {
        onComplete(event.fullResponse ?? received, normalizeMessages(event.messages), event.isPersistent ?? true);
      } else if (event.content) {
        received += event.content;
        onChunk(event.content);
      }
    },
    onError: (error) => onError(toChatStreamError(error)),
  });
}

function endsInNewReply(messages: Messages, knownIds: ReadonlySet<string>) {
  const isNew = (message: StudySetChatMessage | undefined, role: StudySetChatMessage['role']) =>
    message?.role === role && !!message._id && !knownIds.has(message._id);
  return isNew(messages.at(-2), 'user') && isNew(messages.at(-1), 'assistant');
}

/** Waits for the history to end in a new question and its reply. Failing that, answers the last history read. */
async function recoverReply(studySetId: string, knownIds: ReadonlySet<string>, signal: AbortSignal) {
  let lastRead = null as Messages | null;
  const recovered = await pollUntilRecovered(
    async () => {
      lastRead = (await getMessages(studySetId)).messages;
      return endsInNewReply(lastRead, knownIds) ? { state: 'complete', result: true } : { state: 'pending' };
    },
    { signal },
  );
  return lastRead && { messages: lastRead, recovered: recovered ?? false };
}

/** Waits for the history to hold a reply to that question. Null when none comes, or the question has gone. */
function recoverPendingReply(studySetId: string, userMessageId: string, signal: AbortSignal) {
  return pollUntilRecovered<Messages>(
    async () => {
      const { messages } = await getMessages(studySetId);
      if (signal.aborted) return { state: 'failed' };
      if (messages.some(({ role, parentMessageId }) => role === 'assistant' && parentMessageId === userMessageId)) {
        return { state: 'complete', result: messages };
      }
      return { state: messages.some(({ _id }) => _id === userMessageId) ? 'pending' : 'failed' };
    },
    { signal },
  );
}

/** Joins a reply that was still being written when the chat closed, or else waits for the saved one. */
async function resumePendingReply(
  studySetId: string,
  resumeStreamId: string,
  userMessageId: string,
  onChunk: (text: string) => void,
  signal: AbortSignal,
) {
  const nothingToSend = { studySetId, resumeStreamId, message: '', contextSources: [] };
  try {
    const messages = await receiveStreamResult<Messages>(
      (resolve, onError) =>
        sendMessageStream({ ...nothingToSend, onChunk, onComplete: (_, all) => resolve(all), onError }),
      signal,
    );
    if (messages === null || messages.length > 0) return messages;
  } catch (error) {
    if (!isStreamInterruptedError(error)) throw error;
  }
  return recoverPendingReply(studySetId, userMessageId, signal);
}

/** The chat's road to the service, where its history lives. The device keeps only the id of a running reply. */
export const studySetChatService = {
  getMessages,
  resetMessages,
  sendMessageStream,
  resumePendingReply,
  recoverReply,
  recoverPendingReply,
  activeReplyStreamId,
  stopReply,
};
