import {
  getMessageImageUrls,
  getMessageText,
  type ReadyAttachment,
  type StudySetChatMessage,
} from '@/features/studyset/chat/conversation/messages';

/** A message in the list. Its `key` outlasts the change from the local message to the service's copy. */
export type ChatRow = { key: string; message: StudySetChatMessage; attachments: ReadyAttachment[] };

export function localReplyRow(key: string, timestamp?: string, text = ''): ChatRow {
  return {
    key,
    message: { _id: key, role: 'assistant', content: [{ type: 'text', text }], timestamp },
    attachments: [],
  };
}

function looksAlike(one: StudySetChatMessage, other: StudySetChatMessage) {
  return (
    one._id === other._id &&
    one.role === other.role &&
    getMessageText(one) === getMessageText(other) &&
    getMessageImageUrls(one).join() === getMessageImageUrls(other).join()
  );
}

/** The service's messages as rows. Those that are `shown` already stay the same objects, and aren't drawn again. */
export function toRows(
  messages: StudySetChatMessage[],
  shown: readonly ChatRow[],
  localKeys: ReadonlyMap<string, string>,
): ChatRow[] {
  const shownByKey = new Map(shown.map((row) => [row.key, row]));
  return messages.map((message, index) => {
    const key = message._id ? (localKeys.get(message._id) ?? message._id) : `chat-msg-${index}`;
    const before = shownByKey.get(key);
    if (before && looksAlike(before.message, message)) return before;
    return { key, message, attachments: getMessageImageUrls(message).map((url) => ({ uri: url, fileUrl: url })) };
  });
}
