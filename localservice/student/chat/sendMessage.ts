/*
 * Stores a user's message as a turn and streams the reply to it. The turn is stored before the
 * stream starts, so `writeReply` has a question to work from. The pieces sent gather in `said`,
 * which is stored as the reply at the end and is also what `saved` reports.
 */
import type { ChatContextSource } from '../../../src/contract/inputs/studySetChat.ts';
import type { AppLocale } from '../../../src/contract/locales.ts';
import type { StudySetChatStreamEvent } from '../../../src/contract/models/chat.ts';
import { failure } from '../../ground/failures.ts';
import { logFailure, reasonOf } from '../../ground/jobs/failureLog.ts';
import type { StudySetRow } from '../library/studySets.ts';
import type { Service } from '../service.ts';
import { SERVICE_ENDS } from '../streams/streams.ts';
import { addQuestion, chatHistory, dropEdited, findTurn, finishReply } from './history.ts';
import { readAhead } from './readAhead.ts';
import { FAILED_REPLY } from './replyingJob.ts';
import { writeReply } from './writeReply.ts';

type Message = {
  message: string;
  imageUrls: string[];
  contextSources: ChatContextSource[];
  editedMessageId?: string;
  /** The app's. */
  language: AppLocale;
};

/** Stores the question and answers the events of its reply, which runs on when the connection ends. */
export function sendMessage(service: Service, set: StudySetRow, sent: Message, connection?: AbortSignal) {
  const { db, streams, replyGates } = service;
  const userId = set.user_id;
  const turn = storeQuestion(service, set, sent);
  let said = '';

  async function* reply(stopped: AbortSignal) {
    const passGate = replyGates.forReply(userId, stopped);
    let count = 0;
    try {
      for await (const content of writeReply(service, turn, stopped)) {
        // The gate gets the number of pieces already sent: 0 before the first, so a gate at 2
        // holds back the third.
        await passGate(count++);
        yield { content };
        said += content;
      }
      // A reply of three pieces never reaches a gate at 5, so it meets that gate here, before it
      // ends.
      await passGate(Infinity);
    } catch (error) {
      if (!stopped.aborted) logFailure(db, userId, FAILED_REPLY, reasonOf(error));
      throw error;
    } finally {
      // When the service ends, the turn keeps its brief, by which `finishInterruptedReplies` finds
      // it at the next start. Otherwise whatever was said is stored, even after a stop or an
      // error, and before `readAhead` reads the stored turns.
      if (stopped.reason !== SERVICE_ENDS) {
        finishReply(db, turn.number, said.trimEnd());
        readAhead(service, set);
      }
    }
  }

  const saved = () => ({ fullResponse: said, ...chatHistory(service, set.id) });
  const events = streams.start({ userId, heartbeat: { content: '' }, work: reply, saved }, connection);
  return events as AsyncGenerator<StudySetChatStreamEvent, void>;
}

function storeQuestion({ db, uploads }: Service, set: StudySetRow, sent: Message) {
  const { message, language, contextSources, editedMessageId } = sent;
  return db.transaction(() => {
    const images = sent.imageUrls.map((url) => uploads.claim(set.user_id, url));
    // This throws before `addQuestion`, so a message with another kind of file adds no turn and
    // drops no edited one.
    if (images.some(({ contentType }) => !/^image\//i.test(contentType))) {
      throw failure(400, 'IMAGE_UNPROCESSABLE', 'Only pictures can be attached to a message');
    }
    // The new question comes first, so that the pictures which it takes over from the edited one are kept.
    const imageKeys = images.map(({ fileKey }) => fileKey);
    const number = addQuestion(db, set.id, { question: message, imageKeys, brief: { language, contextSources } });
    if (editedMessageId) dropEdited(db, set.id, editedMessageId, number);
    return findTurn(db, number)!;
  });
}
