/*
 * Reads, clears and continues the chat that belongs to a study set, after ownStudySet has looked
 * the set up for this user.
 */
import { normalizeAppLocale } from '../../../../src/contract/locales.ts';
import { chatHistory, clearChat } from '../../../student/chat/history.ts';
import { readAhead } from '../../../student/chat/readAhead.ts';
import { sendMessage } from '../../../student/chat/sendMessage.ts';
import { ownStudySet } from '../../../student/library/studySets.ts';
import { signedIn } from '../procedures.ts';

const { studySetChat } = signedIn;

export const studySetChatRouter = {
  get: studySetChat.get.handler(({ context: { service, db, user }, input }) => {
    const set = ownStudySet(db, user.id, input.id);
    // Nothing waits for this call, so the history is returned without its outcome.
    readAhead(service, set);
    return chatHistory(service, set.id);
  }),

  reset: studySetChat.reset.handler(({ context: { service, db, user }, input }) => {
    const { id } = ownStudySet(db, user.id, input.id);
    clearChat(db, id);
    // Read after the clearing, so the answer is the chat as the reset left it.
    return chatHistory(service, id);
  }),

  send: studySetChat.send.handler(({ context: { service, db, user, headers }, input, signal }) => {
    const language = normalizeAppLocale(headers.get('Accept-Language'));
    // The language comes after the spread, so the one from the Accept-Language header wins over
    // any in the input.
    return sendMessage(service, ownStudySet(db, user.id, input.id), { ...input, language }, signal);
  }),
};
