import type { StreamDoneEvent, StreamErrorEvent, StreamOpenedEvent, StreamTextEvent } from './streams.ts';

export type ChatContentPart = { type: 'text'; text: string } | { type: 'image'; imageUrl: string };

/** A turn of a study set's chat as the service keeps it. */
export type StoredChatMessage = {
  _id: string;
  parentMessageId: string | null;
  role: 'user' | 'assistant';
  content: string | ChatContentPart[];
  timestamp: string;
};

export type StudySetChatHistory = { messages: StoredChatMessage[]; isPersistent: boolean };

export type StudySetChatStreamEvent =
  | StreamOpenedEvent
  | StreamTextEvent
  | (StreamDoneEvent & { fullResponse?: string; messages: StoredChatMessage[]; isPersistent?: boolean })
  | (StreamErrorEvent & { messages?: StoredChatMessage[] });
