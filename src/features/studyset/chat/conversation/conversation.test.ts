import { createConversation } from '@/features/studyset/chat/conversation/conversation';
import { getMessageText } from '@/features/studyset/chat/conversation/messages';
import { nextStream, refusal, serviceId, SET_ID, setHistory, stored } from '@/features/studyset/chat/testing/fakeChat';
import { storage } from '@/platform/storage/storage';
import { fakeService, sent, waitingCall } from '@/service/testing/fakeService';

jest.mock('@/service/api');

const STREAM_KEY = `active-mobile-stream:studyset-chat:${SET_ID}`;
const NOT_SENT = 'Could not send message: Something went wrong. Please try again.';
const pass = (ms = 20) => jest.advanceTimersByTimeAsync(ms);

beforeEach(async () => {
  await storage.remove(STREAM_KEY);
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => jest.useRealTimers());

async function openChat(...history: string[]) {
  setHistory(stored(...history));
  const toasts: string[] = [];
  const chat = createConversation(SET_ID, ({ title, message }) => {
    toasts.push(message ? `${title}: ${message}` : title);
    return () => {};
  });
  const close = chat.open();
  await pass();
  const rows = () => chat.getSnapshot().rows;

  return {
    ...chat,
    close,
    toasts,
    rows,
    status: () => chat.getSnapshot().activity.status,
    ask: (text: string, editedRow = NaN) => chat.send({ text, attachments: [], editedKey: rows()[editedRow]?.key }, []),
    /** The texts on screen, with a reply that is being written in brackets. */
    shown() {
      const { activity } = chat.getSnapshot();
      return rows().map(({ key, message }) =>
        activity.status === 'replying' && activity.key === key
          ? `[${activity.text?.getSnapshot() ?? ''}]`
          : getMessageText(message),
      );
    },
  };
}

/** The reply's connection breaks, and the service no longer has its stream. */
function loseNextReply() {
  nextStream()({ streamId: 's1' }, { content: 'Half' }, new Error('Connection reset'));
  fakeService.streams.resume.mockRejectedValue(refusal(404));
}

test("a reply streams in, and the service's messages take over the rows", async () => {
  const chat = await openChat('Q1', 'A2');
  const emit = nextStream();
  const outcome = chat.ask('Q3');
  emit({ streamId: 's1' }, { content: 'A' }, { content: '' }, { content: '4' });
  await pass();
  const streaming = chat.rows();
  expect(chat.shown()).toEqual(['Q1', 'A2', 'Q3', '[A4]']);
  expect(await chat.ask('Too early')).toBe('lost');

  emit({ done: true, messages: stored('Q1', 'A2', 'Q3', 'A4') });
  expect([await outcome, chat.shown()]).toEqual(['sent', ['Q1', 'A2', 'Q3', 'A4']]);
  expect(chat.rows().map(({ key }) => key)).toEqual(streaming.map(({ key }) => key));
  expect(chat.rows()[1]).toBe(streaming[1]);
  expect(sent('studySetChat.send')).toEqual([{ id: SET_ID, message: 'Q3', contextSources: [] }]);
});

test('a reply that ends without messages keeps what was streamed, to its last piece', async () => {
  const chat = await openChat();
  nextStream()({ content: 'A' }, { content: '2' }, { done: true, messages: [] });
  await chat.ask('Q1');
  expect(chat.shown()).toEqual(['Q1', 'A2']);
});

test.each([
  ['is refused', refusal(500), ['Q1', 'A2'], 'lost', NOT_SENT],
  ['has a bad picture', refusal(400, 'IMAGE_UNPROCESSABLE'), ['Q1', 'A2'], 'lost', "This image can't be processed"],
  ['fails, though it says done', { error: '', done: true }, ['Q1', 'A2'], 'lost', NOT_SENT],
  ['fails and is dropped', { error: 'X', messages: stored('Q1', 'A2') }, ['Q1', 'A2'], 'lost', NOT_SENT],
  ['fails and is kept', { error: 'X', messages: stored('Q1', 'A2', 'Q3') }, ['Q1', 'A2', 'Q3'], 'sent', NOT_SENT],
])('a question that %s', async (_, ending, shown, outcome, toast) => {
  const chat = await openChat('Q1', 'A2');
  nextStream()(ending);
  expect([await chat.ask('Q3'), chat.shown(), chat.status()]).toEqual([outcome, shown, 'idle']);
  expect(chat.toasts).toEqual([expect.stringContaining(toast)]);
});

test('a refused edit brings back the edited message and all that followed it', async () => {
  const chat = await openChat('Q1', 'A2', 'Q3', 'A4');
  nextStream()(refusal(500));
  const outcome = chat.ask('Q5', 0);
  expect(chat.shown()).toEqual(['Q5', '[]']);
  expect([await outcome, chat.shown()]).toEqual(['lost', ['Q1', 'A2', 'Q3', 'A4']]);
  expect(sent('studySetChat.send')).toMatchObject([{ editedMessageId: serviceId(1) }]);
});

test('an edit of a message that was deleted on another device is asked as a new question', async () => {
  const chat = await openChat('Q1', 'A2', 'Q3', 'A4');
  nextStream()(refusal(404, 'MESSAGE_NOT_FOUND'));
  const outcome = chat.ask('Q5', 2);
  setHistory(stored('Q1', 'A2'));
  nextStream()({ done: true, messages: stored('Q1', 'A2', 'Q5', 'A6') });
  expect([await outcome, chat.shown(), chat.toasts]).toEqual(['sent', ['Q1', 'A2', 'Q5', 'A6'], []]);
  expect(sent('studySetChat.send')[1]).toEqual({ id: SET_ID, message: 'Q5', contextSources: [] });
});

test.each([
  ['with its reply', ['Q5', 'A6'], 'sent', []],
  ['under its old id', ['Q1 anew', 'A6'], 'sent', []],
  ['without a reply', ['Q5'], 'sent', [NOT_SENT]],
  ['not at all, and the old reply is no answer to it', ['Q1', 'A2'], 'lost', [NOT_SENT]],
])('after a lost connection the history holds an edit %s', async (_, history, outcome, toasts) => {
  const chat = await openChat('Q1', 'A2');
  loseNextReply();
  const sending = chat.ask(history[0] === 'Q1 anew' ? 'Q1 anew' : 'Q5', 0);
  await pass(3000);
  expect(chat.shown()).toEqual([expect.any(String), '[]']);

  setHistory(stored(...history));
  await pass(90_000);
  expect([await sending, chat.shown(), chat.toasts]).toEqual([outcome, history, toasts]);
});

test('closing ends a recovery, and nothing is said of it', async () => {
  const chat = await openChat();
  loseNextReply();
  void chat.ask('Q1');
  await pass();
  chat.close();
  await pass(90_000);
  expect([sent('studySetChat.get').length, chat.toasts]).toEqual([2, []]);
});

test('a stop waits for the name of the stream, and can be tried again when it fails', async () => {
  const chat = await openChat('Q1', 'A2');
  const emit = nextStream();
  const outcome = chat.ask('Q3');
  chat.stop();
  chat.stop();
  await pass();
  expect(sent('streams.stop')).toEqual([]);

  emit({ streamId: 's1' });
  await pass();
  waitingCall('streams.stop').fail(refusal(500));
  await pass();
  expect(chat.toasts).toEqual(["Couldn't stop the reply. Try again."]);
  chat.stop();
  chat.stop();
  expect(sent('streams.stop')).toEqual([{ streamId: 's1' }, { streamId: 's1' }]);

  // Stopped before its first word, so the last reply is the old one.
  const oldReply = chat.rows()[1];
  emit({ done: true, messages: stored('Q1', 'A2', 'Q3') });
  await outcome;
  expect(chat.shown()).toEqual(['Q1', 'A2', 'Q3']);
  expect(chat.rows()[1]).toBe(oldReply);
});

test('a reply goes on when the chat is opened again, and can be stopped there', async () => {
  const first = await openChat();
  nextStream()({ streamId: 's1' }, { content: 'A' });
  void first.ask('Q1');
  await pass();
  first.close();

  const emit = nextStream('resume');
  emit({ content: 'A' });
  const chat = await openChat('Q1');
  expect(chat.shown()).toEqual(['Q1', '[A]']);
  chat.stop();
  expect(sent('streams.stop')).toEqual([{ streamId: 's1' }]);

  emit({ done: true, messages: stored('Q1', 'A2') });
  await pass();
  expect([chat.shown(), await storage.get(STREAM_KEY)]).toEqual([['Q1', 'A2'], null]);
});

test.each([
  ['has expired, and the reply is saved', refusal(404), ['Q1', 'A2'], ['Q1', 'A2'], []],
  ['ends without messages', { done: true, messages: [] }, ['Q1', 'A2'], ['Q1', 'A2'], []],
  ['has expired, and the question is gone', refusal(404), [], ['Q1'], [NOT_SENT]],
  ['fails', { error: 'SERVER_ERROR' }, ['Q1', 'A2'], ['Q1'], [NOT_SENT]],
])('a stream to resume %s', async (_, ending, history, shown, toasts) => {
  await storage.set(STREAM_KEY, 's1');
  const emit = nextStream('resume');
  const chat = await openChat('Q1');
  setHistory(stored(...history));
  emit(ending);
  await pass();
  expect([chat.shown(), chat.toasts]).toEqual([shown, toasts]);
});

test('an answered chat resumes nothing, and keeps its messages when a reset fails', async () => {
  await storage.set(STREAM_KEY, 's1');
  const chat = await openChat('Q1', 'A2');
  fakeService.studySetChat.reset.mockRejectedValue(refusal(500));
  await chat.reset();
  expect([sent('streams.resume'), chat.shown(), chat.status()]).toEqual([[], ['Q1', 'A2'], 'idle']);
  expect(chat.toasts).toEqual(['Could not reset chat: Please try again in a moment.']);
});
