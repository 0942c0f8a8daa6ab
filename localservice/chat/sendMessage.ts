import type { StudySetChatStreamEvent } from '../../src/contract/models/chat.ts';
import type { ChatContextSource } from '../../src/contract/routers/studySetChat.ts';
import { failure } from '../api/failures.ts';
import type { Service } from '../service.ts';
import { addQuestion, chatHistory, dropEdited, saveReply } from './history.ts';
import { writeReply } from './reply.ts';

type Chat = { userId: string; setId: string };
type Message = { message: string; imageUrls: string[]; contextSources: ChatContextSource[]; editedMessageId?: string };

/** Stores the question and answers the events of its reply, which runs on when the connection ends. */
export function sendMessage(service: Service, { userId, setId }: Chat, sent: Message, connection?: AbortSignal) {
  const { db, streams, replyGates } = service;
  const turn = storeQuestion(service, { userId, setId }, sent);
  let said = '';

  async function* reply(stopped: AbortSignal) {
    const pieces = writeReply(db, setId, { ...sent, hasImages: sent.imageUrls.length > 0 }).split(/(?<=\S\s+)(?=\S)/);
    try {
      for (const [index, content] of pieces.entries()) {
        await replyGates.pass(userId, index, stopped);
        yield { content };
        said += content;
      }
      await replyGates.pass(userId, Infinity, stopped);
    } finally {
      if (said) saveReply(db, turn, said.trimEnd());
    }
  }

  const saved = () => ({ fullResponse: said, ...chatHistory(service, setId) });
  const events = streams.start({ userId, heartbeat: { content: '' }, work: reply, saved }, connection);
  return events as AsyncGenerator<StudySetChatStreamEvent, void>;
}

function storeQuestion({ db, uploads }: Service, { userId, setId }: Chat, sent: Message) {
  return db.transaction(() => {
    const images = sent.imageUrls.map((url) => uploads.claim(userId, url));
    if (images.some(({ contentType }) => !/^image\//i.test(contentType))) {
      throw failure(400, 'IMAGE_UNPROCESSABLE', 'Only pictures can be attached to a message');
    }
    // The new question comes first, so that the pictures which it takes over from the edited one are kept.
    const turn = addQuestion(
      db,
      setId,
      sent.message,
      images.map(({ fileKey }) => fileKey),
    );
    if (sent.editedMessageId) dropEdited(db, setId, sent.editedMessageId, turn);
    return turn;
  });
}
