import type { ChatContextSource } from '../../src/contract/inputs/studySetChat.ts';
import type { StudySetChatStreamEvent } from '../../src/contract/models/chat.ts';
import { failure } from '../api/failures.ts';
import { inChild } from '../jobs/inChild.ts';
import { materialOf, type StudySetRow } from '../library/studySets.ts';
import type { Service } from '../service.ts';
import type { Material } from '../writing/material.ts';
import { addQuestion, chatHistory, dropEdited, saveReply } from './history.ts';
import { itemOnScreen } from './itemOnScreen.ts';
import type { Question, writeReply } from './reply.ts';

const replying = inChild<{ writeReply: typeof writeReply }>(new URL('reply.ts', import.meta.url));
const BOUNDS = { seconds: 60, megabytes: 1024 };

type Message = { message: string; imageUrls: string[]; contextSources: ChatContextSource[]; editedMessageId?: string };

/** The reply in its pieces. All that decides who writes it stands here. */
async function* writePieces(material: Material, question: Question, signal: AbortSignal) {
  const text = await replying('writeReply', [material, question], { ...BOUNDS, signal });
  yield* text.split(/(?<=\s)(?=\S)/);
}

/** Stores the question and answers the events of its reply, which runs on when the connection ends. */
export function sendMessage(service: Service, set: StudySetRow, sent: Message, connection?: AbortSignal) {
  const { db, streams, replyGates } = service;
  const userId = set.user_id;
  const turn = storeQuestion(service, set, sent);
  const material = { name: set.name, text: materialOf(db, set.id) };
  const item = itemOnScreen(db, set.id, sent.contextSources);
  const question = { message: sent.message, hasImages: sent.imageUrls.length > 0, item };
  let said = '';

  async function* reply(stopped: AbortSignal) {
    const passGate = replyGates.forReply(userId, stopped);
    let count = 0;
    try {
      for await (const content of writePieces(material, question, stopped)) {
        await passGate(count++);
        yield { content };
        said += content;
      }
      await passGate(Infinity);
    } finally {
      if (said) saveReply(db, turn, said.trimEnd());
    }
  }

  const saved = () => ({ fullResponse: said, ...chatHistory(service, set.id) });
  const events = streams.start({ userId, heartbeat: { content: '' }, work: reply, saved }, connection);
  return events as AsyncGenerator<StudySetChatStreamEvent, void>;
}

function storeQuestion({ db, uploads }: Service, set: StudySetRow, sent: Message) {
  return db.transaction(() => {
    const images = sent.imageUrls.map((url) => uploads.claim(set.user_id, url));
    if (images.some(({ contentType }) => !/^image\//i.test(contentType))) {
      throw failure(400, 'IMAGE_UNPROCESSABLE', 'Only pictures can be attached to a message');
    }
    // The new question comes first, so that the pictures which it takes over from the edited one are kept.
    const turn = addQuestion(
      db,
      set.id,
      sent.message,
      images.map(({ fileKey }) => fileKey),
    );
    if (sent.editedMessageId) dropEdited(db, set.id, sent.editedMessageId, turn);
    return turn;
  });
}
