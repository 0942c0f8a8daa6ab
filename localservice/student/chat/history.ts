/*
 * Stores the chat of a study set as turns, one row for a question and its reply, and converts the
 * rows into the messages that clients see. A question is added first, and its reply is filled in
 * later by the turn's number. That number also gives the order of the conversation, so what came
 * before a turn, or what an edit removes, is found by comparing numbers. For an edit, the new
 * question has to be stored before the old ones are dropped, because its number marks where the
 * deletion stops.
 */
import type { ChatContextSource } from '../../../src/contract/inputs/studySetChat.ts';
import type { AppLocale } from '../../../src/contract/locales.ts';
import type { ChatContentPart, StoredChatMessage, StudySetChatHistory } from '../../../src/contract/models/chat.ts';
import type { Database } from '../../ground/database/database.ts';
import { newObjectId } from '../../ground/database/objectId.ts';
import { failure, notFound } from '../../ground/failures.ts';
import type { Uploads } from '../../ground/storage/uploads.ts';

export type Stores = { db: Database; uploads: Uploads };

/** What a reply goes by besides its question. `language` is the app's. */
export type Brief = { language: AppLocale; contextSources: ChatContextSource[] };

export type Turn = {
  number: number;
  study_set_id: string;
  question_id: string;
  question: string;
  asked_at: number;
  /**
   * Given out together with the question, so the reply has its id before there is any text.
   */
  reply_id: string;
  /**
   * Null while the reply is being written, and also when it came out empty.
   */
  reply: string | null;
  replied_at: number | null;
  /** There until the reply is finished. */
  brief: string | null;
};

export const findTurn = (db: Database, number: number) =>
  db.get<Turn>('SELECT * FROM chat_turns WHERE number = ?', number);

/** What a conversation still refers to. */
const REMEMBERED_TURNS = 10;

/**
 * Sorting downwards makes the limit keep the latest turns, and the reversal puts them back in
 * order. Before turn 15 of an unbroken chat, that gives turns 5 to 14.
 */
export const turnsBefore = (db: Database, { study_set_id, number }: Pick<Turn, 'study_set_id' | 'number'>) =>
  db
    .all<Turn>(
      'SELECT * FROM chat_turns WHERE study_set_id = ? AND number < ? ORDER BY number DESC LIMIT ?',
      ...[study_set_id, number, REMEMBERED_TURNS],
    )
    .reverse();

/**
 * Turns without a reply are left out, so each question here comes with its answer.
 */
export const exchangesIn = (turns: Turn[]) =>
  turns.flatMap(({ question, reply }) => (reply ? { question, reply } : []));

/** The pictures that a question shows. */
export const picturesOf = ({ db, uploads }: Stores, turn: Turn) =>
  db
    .all<{ file_key: string }>('SELECT file_key FROM chat_images WHERE turn = ? ORDER BY position', turn.number)
    .flatMap(({ file_key }) => uploads.findStored(file_key) ?? []);

export function chatHistory(stores: Stores, setId: string): StudySetChatHistory {
  const imagesOf = (turn: Turn) =>
    picturesOf(stores, turn).map((upload) => ({ type: 'image' as const, imageUrl: stores.uploads.fileUrl(upload) }));

  const turns = stores.db.all<Turn>('SELECT * FROM chat_turns WHERE study_set_id = ? ORDER BY number', setId);
  return { messages: turns.flatMap((turn) => messagesOf(turn, imagesOf(turn))), isPersistent: true };
}

/**
 * Gives one message or two. Pictures stand before the text, and a question without text consists
 * of its pictures alone, with no empty text part.
 */
function messagesOf(turn: Turn, images: ChatContentPart[]): StoredChatMessage[] {
  const question: StoredChatMessage = {
    _id: turn.question_id,
    parentMessageId: null,
    role: 'user',
    content: turn.question ? [...images, { type: 'text', text: turn.question }] : images,
    timestamp: new Date(turn.asked_at).toISOString(),
  };
  // Both are set together when a reply is finished. The check on each also lets the compiler treat
  // them as present below.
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

type Asked = { question: string; imageKeys?: string[]; brief?: Brief };

/** Answers the number of the new turn. */
export function addQuestion(db: Database, setId: string, { question, imageKeys = [], brief }: Asked) {
  const { number } = db.get<Pick<Turn, 'number'>>(
    `INSERT INTO chat_turns (study_set_id, question_id, question, asked_at, reply_id, brief)
     VALUES (?, ?, ?, ?, ?, ?) RETURNING number`,
    ...[setId, newObjectId(), question, Date.now(), newObjectId(), brief ? JSON.stringify(brief) : null],
  ) as Turn;
  // The position keeps the order in which the pictures were attached, and `picturesOf` sorts by
  // it.
  for (const [position, fileKey] of imageKeys.entries()) {
    db.run('INSERT INTO chat_images (turn, position, file_key) VALUES (?, ?, ?)', number, position, fileKey);
  }
  return number;
}

/** Deletes an edited question and all that followed it, up to the turn that takes its place. */
export function dropEdited(db: Database, setId: string, messageId: string, newTurn: number) {
  // Ids are compared in lower case, so one sent in capitals still finds its message.
  const id = messageId.toLowerCase();
  // Looks among the replies too, so that the id of a reply is refused as not editable and not
  // reported as missing.
  const edited = db.get<Turn>(
    'SELECT * FROM chat_turns WHERE study_set_id = ?1 AND ?2 IN (question_id, reply_id)',
    setId,
    id,
  );
  if (!edited) throw notFound('Message', 'MESSAGE_NOT_FOUND');
  if (edited.question_id !== id) throw failure(400, 'INVALID_MESSAGE_EDIT', 'A reply cannot be edited');
  // With turns 1, 2 and 3, an edit of 2 that was stored as turn 4 deletes 2 and 3. Without the
  // upper bound, the new question would go as well.
  db.run('DELETE FROM chat_turns WHERE study_set_id = ? AND number >= ? AND number < ?', setId, edited.number, newTurn);
}

/** An empty reply is none. A turn that was reset or edited away meanwhile stays gone. */
export function finishReply(db: Database, turn: number, reply: string) {
  // The brief is cleared even for an empty reply, so the turn counts as finished although it shows
  // no answer.
  db.run(
    'UPDATE chat_turns SET reply = ?, replied_at = ?, brief = NULL WHERE number = ?',
    ...[reply || null, reply ? Date.now() : null, turn],
  );
}

/**
 * Takes unfinished turns as well. A reply still being written then finds no row to update.
 */
export function clearChat(db: Database, setId: string) {
  db.run('DELETE FROM chat_turns WHERE study_set_id = ?', setId);
}
