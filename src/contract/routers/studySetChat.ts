import { checked, eventStream, result, route } from '../contractBuilder.ts';
import { sendStudySetChatMessageBodySchema } from '../inputs/studySetChat.ts';
import type { StudySetChatHistory, StudySetChatStreamEvent } from '../models/chat.ts';
import { idParamsSchema, withId } from '../schemas.ts';

const CHAT_PATH = '/studysets/{id}/chat';

export const studySetChatContract = {
  get: route('GET', CHAT_PATH)
    .input(checked(() => idParamsSchema))
    .output(result<StudySetChatHistory>()),
  reset: route('DELETE', CHAT_PATH)
    .input(checked(() => idParamsSchema))
    .output(result<StudySetChatHistory>()),
  send: route('POST', CHAT_PATH, { invalidInputErrorCode: 'INVALID_CHAT_MESSAGE' })
    .input(checked(() => withId(sendStudySetChatMessageBodySchema)))
    .output(eventStream<StudySetChatStreamEvent>()),
};
