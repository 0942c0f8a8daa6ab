import type { ChatContentPart, StoredChatMessage, StudySetChatHistory } from '../../src/contract/models/chat.ts';
import { failure, notFound } from '../api/failures.ts';
import type { Database } from '../database/database.ts';
import { newObjectId } from '../database/objectId.ts';
import type { Uploads } from '../storage/uploads.ts';

type Turn = {
  number: number;
  question_id: string;
  question: string;
  asked_at: number;
  reply_id: string;
  reply: string | null;
  replied_at: number | null;
};

export function chatHistory({ db, uploads }: { db: Database; uploads: Uploads }, setId: string): StudySetChatHistory {
  function imagesOf(turn: Turn): ChatContentPart[] {
    return db
      .all<{ file_key: string }>('SELECT file_key FROM chat_images WHERE turn = ? ORDER BY position', turn.number)
      .flatMap(({ file_key }) => uploads.findStored(file_key) ?? [])
      .map((upload) => ({ type: 'image', imageUrl: uploads.fileUrl(upload) }));
  }

  const turns = db.all<Turn>('SELECT * FROM chat_turns WHERE study_set_id = ? ORDER BY number', setId);
  return { messages: turns.flatMap((turn) => messagesOf(turn, imagesOf(turn))), isPersistent: true };
}

function messagesOf(turn: Turn, images: ChatContentPart[]): StoredChatMessage[] {
  const question: StoredChatMessage = {
    _id: turn.question_id,
    parentMessageId: null,
    role: 'user',
    content: turn.question ? [...images, { type: 'text', text: turn.question }] : images,
    timestamp: new Date(turn.asked_at).toISOString(),
  };
  if (turn.reply === null || turn.replied_at === null) return [question];

  const reply: StoredChatMessage = {
    _id: turn.reply_id,
    parentMessageId: turn.question_id,
    role: 'assistant',
    content: [{ type: 'text', text: turn.reply }],
    timestamp: new Date(turn.replied_at).toISOString(),
  };
  return [question, reply];
}

/** Answers the number of the new turn. */
export function addQuestion(db: Database, setId: string, question: string, imageKeys: string[] = []) {
  const { number } = db.get<Pick<Turn, 'number'>>(
    'INSERT INTO chat_turns (study_set_id, question_id, question, asked_at, reply_id) VALUES (?, ?, ?, ?, ?) RETURNING number',
    ...[setId, newObjectId(), question, Date.now(), newObjectId()],
  ) as Turn;
  for (const [position, fileKey] of imageKeys.entries()) {
    db.run('INSERT INTO chat_images (turn, position, file_key) VALUES (?, ?, ?)', number, position, fileKey);
  }
  return number;
}

/** Deletes an edited question and all that followed it, up to the turn that takes its place. */
export function dropEdited(db: Database, setId: string, messageId: string, newTurn: number) {
  const id = messageId.toLowerCase();
  const edited = db.get<Turn>(
    'SELECT * FROM chat_turns WHERE study_set_id = ?1 AND ?2 IN (question_id, reply_id)',
    setId,
    id,
  );
  if (!edited) throw notFound('Message', 'MESSAGE_NOT_FOUND');
  if (edited.question_id !== id) throw failure(400, 'INVALID_MESSAGE_EDIT', 'A reply cannot be edited');
  db.run('DELETE FROM chat_turns WHERE study_set_id = ? AND number >= ? AND number < ?', setId, edited.number, newTurn);
}

/** A turn that was reset or edited away meanwhile stays gone. */
export function saveReply(db: Database, turn: number, reply: string) {
  db.run('UPDATE chat_turns SET reply = ?, replied_at = ? WHERE number = ?', reply, Date.now(), turn);
}

export function clearChat(db: Database, setId: string) {
  db.run('DELETE FROM chat_turns WHERE study_set_id = ?', setId);
}
