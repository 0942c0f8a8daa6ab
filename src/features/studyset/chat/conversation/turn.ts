import {
  getMessageImageUrls,
  getMessageText,
  toUserContent,
  type ReadyAttachment,
  type StudySetChatMessage,
} from '@/features/studyset/chat/conversation/messages';
import { localReplyRow, type ChatRow } from '@/features/studyset/chat/conversation/rows';

const SERVICE_ID = /^[0-9a-f]{24}$/i;

/** What the student sends. `editedKey` names the row whose place it takes. */
export type Question = { text: string; attachments: ReadyAttachment[]; editedKey?: string };

export type Turn = ReturnType<typeof planTurn>;

/** How a question enters the conversation, and how the service's copy of it can be told from what was there. */
export function planTurn(rows: readonly ChatRow[], { text, attachments, editedKey }: Question, now: Date) {
  const edited = rows.find(({ key }) => key === editedKey);
  const editedId = edited?.message._id;
  const timestamp = now.toISOString();
  const key = `local_user_${now.getTime()}`;
  const uris = attachments.map(({ uri }) => uri);
  const question: ChatRow = {
    key,
    message: { _id: key, role: 'user', content: toUserContent(text, uris), timestamp },
    attachments,
  };

  return {
    text,
    imageUrls: attachments.map(({ fileUrl }) => fileUrl),
    editedMessageId: editedId && SERVICE_ID.test(editedId) ? editedId : undefined,
    earlierRows: edited ? rows.slice(0, rows.indexOf(edited)) : rows,
    question,
    reply: localReplyRow(`local_assistant_${now.getTime()}`, timestamp),
    // With the replies that an edit cuts off, or an old one would pass for the new. The edited message may keep its id.
    knownIds: new Set(rows.flatMap((row) => (row === edited ? [] : (row.message._id ?? [])))),
  };
}

/** Whether the service has taken the question, whatever became of the reply. */
export function holdsQuestion(messages: StudySetChatMessage[], { text, imageUrls, editedMessageId, knownIds }: Turn) {
  const last = messages.findLast(({ role }) => role === 'user');
  if (!last?._id || knownIds.has(last._id) || getMessageText(last) !== text) return false;
  return last._id !== editedMessageId || getMessageImageUrls(last).join() === imageUrls.join();
}
