import type { ChatContextSource } from '@/contract/inputs/studySetChat';
import { createListeners } from '@/core/createListeners';
import { translate } from '@/core/localisation/translate';
import {
  createChatResponseStore,
  type ChatResponseStore,
} from '@/features/studyset/chat/conversation/chatResponseStore';
import type { StudySetChatMessage } from '@/features/studyset/chat/conversation/messages';
import { localReplyRow, toRows, type ChatRow } from '@/features/studyset/chat/conversation/rows';
import { studySetChatService as service } from '@/features/studyset/chat/conversation/studySetChatService';
import { holdsQuestion, planTurn, type Question, type Turn } from '@/features/studyset/chat/conversation/turn';
import { hasErrorCode, logApiError } from '@/service/errors';
import { receiveStreamResult } from '@/service/streams/receiveStreamResult';
import { isStreamInterruptedError } from '@/service/streams/streamErrors';
import type { Toasts } from '@/ui/toasts/useToast';

/** The reply being written. It has no `text` while its connection is lost. */
export type LiveReply = { status: 'replying'; key: string; text: ChatResponseStore | null; isStopping: boolean };

type Activity = { status: 'loading' | 'idle' | 'resetting' } | LiveReply;
export type ConversationState = {
  rows: readonly ChatRow[];
  activity: Activity;
  /** The history could not be read. What is asked then still goes out. */
  isHistoryMissing: boolean;
};

/** `messages` is the chat as the service holds it, where it has said so. */
type Ending = { messages?: StudySetChatMessage[]; error?: Error };

const IDLE: Activity = { status: 'idle' };
const unavailable = () => new Error('Chat reply unavailable');

/** One study set's chat while its sheet is open: the history, and the one reply at a time that is being written. */
export function createConversation(studySetId: string, showToast: Toasts['showToast']) {
  const { subscribe, notify } = createListeners();
  let state: ConversationState = { rows: [], activity: { status: 'loading' }, isHistoryMissing: false };
  let opening = new AbortController();
  /** The running reply's stream, once the service has named it. */
  let streamId: string | undefined;
  /** By the service's id, the key of the local message that it replaced. */
  const localKeys = new Map<string, string>();

  function change(news: Partial<ConversationState>) {
    state = { ...state, ...news };
    notify();
  }

  function changeReply(key: string, news: Partial<LiveReply>) {
    const { activity } = state;
    if (activity.status === 'replying' && activity.key === key) change({ activity: { ...activity, ...news } });
  }

  function rest(messages: StudySetChatMessage[]) {
    change({ rows: toRows(messages, state.rows, localKeys), activity: IDLE, isHistoryMissing: false });
  }

  function beginReply(rows: readonly ChatRow[], placeholder: ChatRow, knownStreamId?: string) {
    const text = createChatResponseStore();
    streamId = knownStreamId;
    change({
      rows: [...rows, placeholder],
      activity: { status: 'replying', key: placeholder.key, text, isStopping: false },
    });
    return text;
  }

  function inheritKey({ key }: ChatRow, successor: StudySetChatMessage | undefined) {
    if (successor?._id) localKeys.set(successor._id, key);
  }

  /** A reply that was stopped before its first word is missing, and an earlier one must not take its row. */
  function inheritReplyKey(placeholder: ChatRow, messages: StudySetChatMessage[]) {
    if (messages.at(-1)?.role === 'assistant') inheritKey(placeholder, messages.at(-1));
  }

  function reportSendFailure(logLine: string, error: unknown) {
    logApiError(error, logLine);
    const message = hasErrorCode(error, 'IMAGE_UNPROCESSABLE')
      ? translate("This image can't be processed. Try a different image.")
      : translate('Something went wrong. Please try again.');
    showToast({ type: 'error', title: translate('Could not send message'), message });
  }

  async function load(signal: AbortSignal) {
    const history = await service.getMessages(studySetId).then(
      ({ messages }) => messages,
      (error: unknown) => {
        if (signal.aborted) return;
        logApiError(error, 'ERROR - Could not load chat history:');
        change({ activity: IDLE, isHistoryMissing: true });
      },
    );
    const last = history?.at(-1);
    const unansweredId = last?.role === 'user' && last._id;
    const runningStreamId = unansweredId && (await service.activeReplyStreamId(studySetId));
    if (!history || signal.aborted) return;
    if (runningStreamId) await resume(history, unansweredId, runningStreamId, signal);
    else rest(history);
  }

  async function resume(history: StudySetChatMessage[], questionId: string, id: string, signal: AbortSignal) {
    const placeholder = localReplyRow(`resuming-${questionId}`);
    const text = beginReply(toRows(history, [], localKeys), placeholder, id);
    try {
      const messages = await service.resumePendingReply(studySetId, id, questionId, text.append, signal);
      if (signal.aborted) return;
      if (!messages) throw unavailable();
      inheritReplyKey(placeholder, messages);
      rest(messages);
    } catch (error) {
      rest(history);
      reportSendFailure('ERROR - Could not resume chat reply:', error);
    } finally {
      text.cancel();
    }
  }

  function streamReply(turn: Turn, contextSources: ChatContextSource[], text: ChatResponseStore, signal: AbortSignal) {
    const { text: message, imageUrls, editedMessageId } = turn;
    return receiveStreamResult<Ending>(
      (resolve) =>
        service.sendMessageStream({
          ...{ studySetId, message, contextSources, imageUrls, editedMessageId },
          onStreamOpen(id) {
            streamId = id;
            void sendRequestedStop();
          },
          onChunk: text.append,
          onComplete: (_, messages) => resolve({ messages: messages.length > 0 ? messages : undefined }),
          onError: (error, messages) => resolve({ error, messages: messages?.length ? messages : undefined }),
        }),
      signal,
    );
  }

  async function recover({ reply, knownIds }: Turn, signal: AbortSignal): Promise<Ending> {
    changeReply(reply.key, { text: null });
    const result = await service.recoverReply(studySetId, knownIds, signal);
    return { messages: result?.messages, error: result?.recovered ? undefined : unavailable() };
  }

  /** Answers "lost" when the question has not ended up in the conversation, so that it can go back to the composer. */
  async function send(question: Question, contextSources: ChatContextSource[]): Promise<'sent' | 'lost'> {
    if (state.activity.status !== 'idle') return 'lost';
    const { signal } = opening;
    const rowsBefore = state.rows;
    const turn = planTurn(rowsBefore, question, new Date());
    const rowsAsked = [...turn.earlierRows, turn.question];
    const text = beginReply(rowsAsked, turn.reply);

    let ending = await streamReply(turn, contextSources, text, signal);
    if (!ending || ending.error) text.cancel();
    if (isStreamInterruptedError(ending?.error)) ending = await recover(turn, signal);
    if (!ending || signal.aborted) return 'sent';
    if (turn.editedMessageId && hasErrorCode(ending.error?.cause, 'MESSAGE_NOT_FOUND')) {
      const history = await service.getMessages(studySetId).catch(() => null);
      if (signal.aborted) return 'sent';
      // Deleted on another device: the chat is shown as it is now, and the new wording asked as a question of its own.
      if (history) {
        rest(history.messages);
        return send({ ...question, editedKey: undefined }, contextSources);
      }
    }

    const { messages, error } = ending;
    const isTaken = !error || (!!messages && holdsQuestion(messages, turn));
    const reply = localReplyRow(turn.reply.key, turn.reply.message.timestamp, text.finish());
    if (messages && isTaken) {
      inheritKey(
        turn.question,
        messages.findLast(({ role }) => role === 'user'),
      );
      inheritReplyKey(reply, messages);
    }
    if (messages) rest(messages);
    else change({ rows: isTaken ? [...rowsAsked, reply] : rowsBefore, activity: IDLE });
    if (error) reportSendFailure('ERROR - chat stream:', error);
    return isTaken ? 'sent' : 'lost';
  }

  /** The reply goes on showing until its stream has ended. */
  async function sendRequestedStop() {
    const { activity } = state;
    if (activity.status !== 'replying' || !activity.isStopping || !streamId) return;
    try {
      await service.stopReply(streamId);
    } catch (error) {
      logApiError(error, 'ERROR - Could not stop chat reply:');
      changeReply(activity.key, { isStopping: false });
      showToast({ type: 'error', title: translate("Couldn't stop the reply. Try again.") });
    }
  }

  function stop() {
    const { activity } = state;
    if (activity.status !== 'replying' || activity.isStopping) return;
    changeReply(activity.key, { isStopping: true });
    void sendRequestedStop();
  }

  async function reset() {
    if (state.activity.status !== 'idle') return;
    change({ activity: { status: 'resetting' } });
    try {
      rest((await service.resetMessages(studySetId)).messages);
    } catch (error) {
      logApiError(error, 'ERROR - Could not reset chat:');
      change({ activity: IDLE });
      const message = translate('Please try again in a moment.');
      showToast({ type: 'error', title: translate('Could not reset chat'), message });
    }
  }

  function reload() {
    change({ activity: { status: 'loading' } });
    void load(opening.signal);
  }

  /** Answers the function that closes it. A reply runs on at the service, and the next opening joins it. */
  function open() {
    const thisOpening = (opening = new AbortController());
    void load(thisOpening.signal);
    return () => thisOpening.abort();
  }

  return { getSnapshot: () => state, subscribe, open, reload, send, stop, reset };
}
