import AsyncStorage from '@react-native-async-storage/async-storage';
import { scrollCause } from '@/features/solve/conversation/list/scrollRules';
import { createConversation } from '@/features/solve/conversation/state/conversation';
import { isBusy, streamingSnapshot } from '@/features/solve/conversation/state/conversationState';
import { getPendingSolveChat, savePendingSolveChat } from '@/features/solve/data/pendingSolveChat';
import {
  MCQ,
  nextReply,
  nextResumed,
  nextSolve,
  QUIZ_TURN,
  result,
  setStoredSolve,
  solution,
  step,
  turns,
} from '@/features/solve/testing/fakeSolves';
import { ApiError } from '@/service/errors';
import { getActiveStream, saveActiveStream } from '@/service/streams/activeStreams';
import { fakeService, sent, waitingCall } from '@/service/testing/fakeService';

jest.mock('@/service/api');

const SORRY = 'Sorry, something went wrong. Please try again.';
const DONE = { done: true };
const OPENED = [{ streamId: 'stream' }, { solveId: 's' }];
const PHOTO = { uri: 'file:///1.jpg', uploadedUrl: 'https://files/1.jpg' };
const OWED = { message: 'Q2', previousTurns: turns('Q1', 'four'), startedAt: 1 };
const ANSWERED = { questionText: 'Q1', structuredSolution: solution('four') };

const pass = (ms = 20) => jest.advanceTimersByTimeAsync(ms);
const gone = () => new ApiError({ status: 404, code: 'SOLVE_NOT_FOUND' });
const row = (_id = 's') => ({ _id, updatedAt: '2026-01-01T00:00:00.000Z' });

beforeEach(async () => {
  await AsyncStorage.clear();
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => jest.useRealTimers());

function start() {
  const onSolveComplete = jest.fn();
  const conversation = createConversation(onSolveComplete);
  const state = conversation.getState;

  async function say(text: string, subject = 'General') {
    conversation.setDraft(text);
    conversation.send(subject);
    await pass();
  }

  return {
    conversation,
    state,
    say,
    onSolveComplete,
    /** The messages by their texts, a structured answer by its first result in brackets. */
    shown: () =>
      state().messages.map(({ content, structuredResponse: response }) =>
        response ? `[${response.answers[0]?.finalAnswer}]` : content,
      ),
    solved: async () => {
      nextSolve()(...OPENED, result('four'), DONE);
      await say('Q1');
    },
    open: async (record: Parameters<typeof conversation.open>[0] = row()) => {
      void conversation.open(record);
      await pass();
    },
  };
}

/** Breaks a stream whose id the service has forgotten by then. */
async function lose(feed: (error: Error) => void) {
  fakeService.streams.resume.mockRejectedValueOnce(gone());
  feed(new TypeError('Network request failed'));
  await pass();
}

describe('a first question', () => {
  it('streams behind the loading card, locks the input, and ends as a message and a finished solve', async () => {
    const { conversation, state, say, shown, onSolveComplete } = start();
    const feed = nextSolve();
    await say('  Q1 ', 'Math');
    expect(sent('solve.structured')).toEqual([{ text: 'Q1', subject: 'math' }]);
    expect(state()).toMatchObject({ loadingCard: 'shown', draft: '', subject: 'Math' });

    feed(...OPENED, { type: 'title', content: 'Sums' });
    await pass();
    expect(state().loadingCard).toBe('shown');
    feed(result('four'), step(1));
    await pass();
    expect(state().loadingCard).toBe('exiting');
    expect(streamingSnapshot(state())?.answers[0]?.solvingSteps).toHaveLength(1);

    await say('Too early');
    conversation.handleStepFocusChange(true);
    feed(DONE);
    await pass();
    expect(shown()).toEqual(['Q1', '[four]']);
    expect(state()).toMatchObject({ isStepFocused: false, activity: { kind: 'idle' } });
    expect(onSolveComplete.mock.calls).toMatchObject([[{ solveId: 's', response: { title: 'Sums' } }]]);
  });

  it.each([
    ['IMAGE_UNPROCESSABLE', "This image can't be processed. Try a different image."],
    ['RATE_LIMIT_EXCEEDED', 'Too many requests. Please try again later.'],
    ['anything else', SORRY],
  ])('that fails with %p says so', async (error, text) => {
    const { conversation, state, shown } = start();
    nextSolve()({ error });
    conversation.solvePhotos([PHOTO], 'General');
    await pass();
    expect(shown()).toEqual(['', text]);
    expect(isBusy(state())).toBe(false);
  });

  it('whose stream is lost waits for the stored solution', async () => {
    const { say, shown, onSolveComplete } = start();
    const feed = nextSolve();
    feed(...OPENED, step(1));
    await say('Q1');
    setStoredSolve({});
    await lose(feed);
    await pass(10_000);
    expect(shown()).toEqual(['Q1']);

    setStoredSolve(ANSWERED);
    await pass(2000);
    expect(shown()).toEqual(['Q1', '[four]']);
    expect(onSolveComplete).toHaveBeenCalledTimes(1);
  });

  it('leaves nothing behind in a new chat, but can still be resumed', async () => {
    const { conversation, state, say, onSolveComplete } = start();
    const feed = nextSolve();
    feed(...OPENED);
    await say('Q1');
    feed(result('four'));
    await pass(0);
    conversation.resetChat();
    feed(DONE);
    await pass();
    expect(state()).toMatchObject({ messages: [], solveId: null, loadingCard: 'hidden', activity: { kind: 'idle' } });
    expect(onSolveComplete).not.toHaveBeenCalled();
    expect(await getActiveStream('solve:s')).toBe('stream');
  });

  it.each([
    ['its own answer', false, [{ term: 'sum', definition: 'a total' }]],
    ['no other solve', true, undefined],
  ])('gives the key terms that are read afterwards to %s', async (_, opensAnother, keywords) => {
    const { state, solved, open } = start();
    await solved();
    const termsRead = waitingCall('solve.get');
    if (opensAnother) {
      setStoredSolve(ANSWERED);
      await open(row('other'));
    }
    termsRead.answer({ data: { structuredSolution: { keyTerms: [{ term: 'sum', definition: 'a total' }] } } });
    await pass();
    expect(state().messages[1]?.structuredResponse?.keywords).toEqual(keywords);
  });
});

describe('"Retry"', () => {
  it('after a failed first question solves anew, although the solve had its id', async () => {
    const { conversation, state, say, shown } = start();
    nextSolve()(...OPENED, { error: 'Broken' });
    await say('Q1');
    conversation.retry(state().messages[1]!.id);
    expect(state()).toMatchObject({ messages: [], draft: 'Q1', solveId: null, subject: null });

    nextSolve()(...OPENED, result('four'), DONE);
    conversation.send('General');
    await pass();
    expect(shown()).toEqual(['Q1', '[four]']);
  });

  it('under an older error takes back that question, into an input that shows', async () => {
    const { conversation, state, say, shown, solved } = start();
    await solved();
    nextReply()({ error: 'Broken' });
    await say('Q2');
    nextReply()({ content: 'A3' }, DONE);
    await say('Q3');

    conversation.retry(state().messages[3]!.id);
    await pass(1000);
    expect(shown()).toEqual(['Q1', '[four]', 'Q3', 'A3']);
    expect(state()).toMatchObject({ draft: 'Q2', solveId: 's', isChatExpanded: true });
  });
});

describe('a follow-up', () => {
  it('takes the results along but no photos, and is owed until its reply has ended', async () => {
    const { conversation, state, say, shown } = start();
    nextSolve()(...OPENED, result('four'), step(1, 'No result', 1), result('five', 2), DONE);
    conversation.solvePhotos([PHOTO], 'Math');
    await pass();

    const feed = nextReply();
    feed({ content: 'Be' }, { content: 'cause' });
    await say('Q2');
    expect(sent('solve.followUp')).toEqual([{ solveId: 's', messages: turns('four\n\nfive', 'Q2') }]);
    expect(state().activity).toMatchObject({ text: 'Because' });
    expect(await getPendingSolveChat('s')).toMatchObject({ message: 'Q2' });

    feed({ content: '.' }, DONE);
    await pass();
    expect(shown().slice(2)).toEqual(['Q2', 'Because.']);
    expect(await getPendingSolveChat('s')).toBeNull();
  });

  it.each([
    ['the stored reply', turns('Q2', 'Whole'), 'Whole'],
    ['the half that came', [], 'Half'],
  ])('whose stream is lost ends in %s', async (_, chatHistory, reply) => {
    const { say, shown, solved } = start();
    await solved();
    const feed = nextReply();
    feed({ streamId: 'reply' }, { content: 'Half' });
    await say('Q2');
    setStoredSolve({ chatHistory });
    await lose(feed);
    await pass(92_000);
    expect(shown().slice(2)).toEqual(['Q2', reply]);
  });

  it.each([
    ['refused', new ApiError({ status: 429, code: 'RATE_LIMIT_EXCEEDED' }), false],
    ['cut off', new TypeError('Network request failed'), true],
  ])('that is %s: owed %p', async (_, error, isOwed) => {
    const { say, solved } = start();
    await solved();
    await saveActiveStream('solve-chat:s', 'of an earlier question');
    fakeService.solve.followUp.mockRejectedValue(error);
    await say('Q2');
    expect((await getPendingSolveChat('s')) !== null).toBe(isOwed);
    expect(await getActiveStream('solve-chat:s')).toBeNull();
  });

  it('that is left before it went out is neither sent nor owed', async () => {
    const { conversation, solved } = start();
    await solved();
    conversation.setDraft('Q2');
    conversation.send('General');
    conversation.resetChat();
    await pass();
    expect(sent('solve.followUp')).toEqual([]);
    expect(await getPendingSolveChat('s')).toBeNull();
  });
});

describe('a reopened solve', () => {
  it('shows its turns, and has its stored quiz at hand', async () => {
    const { conversation, state, shown, open } = start();
    await savePendingSolveChat('s', OWED);
    setStoredSolve({ ...ANSWERED, chatHistory: [...turns('Q2', 'A2'), QUIZ_TURN] });
    await open();
    expect(shown()).toEqual(['Q1', '[four]', 'Q2', 'A2']);
    expect(await getPendingSolveChat('s')).toBeNull();

    await conversation.openQuiz();
    expect(state().quiz).toMatchObject({
      status: 'open',
      questions: [{ options: [{ isCorrect: false }, { isCorrect: true }] }],
    });
    expect(sent('solve.generateMcqs')).toEqual([]);
  });

  it('opens with what its row knows when the service is out of reach', async () => {
    const { state, shown, open } = start();
    fakeService.solve.get.mockRejectedValue(new TypeError('Network request failed'));
    await open({ ...row(), questionText: 'Q1', answerPreview: 'four' });
    expect(shown()).toEqual(['Q1', 'four']);
    expect(state()).toMatchObject({ subject: 'General', openingId: null, activity: { kind: 'idle' } });
  });

  it.each([
    ['answer', 'solve:s', { questionText: 'Q1' }, result('four'), ['Q1', '[four]']],
    ['reply', 'solve-chat:s', ANSWERED, { content: 'A2' }, ['Q1', '[four]', 'Q2', 'A2']],
  ])('joins the stream of an owed %s', async (_, key, stored, event, messages) => {
    const { shown, open } = start();
    await saveActiveStream(key, 'stream');
    await savePendingSolveChat('s', OWED);
    setStoredSolve(stored);
    nextResumed()(event, DONE);
    await open();
    expect(shown()).toEqual(messages);
  });

  it.each([
    ['the time ran out', () => {}, false],
    ['the solve is gone', () => fakeService.solve.get.mockRejectedValue(gone()), false],
    ['the service was out of reach', () => fakeService.solve.get.mockRejectedValue(new TypeError('Offline')), true],
  ])('after %s, waits for the reply once more: %p', async (_, happen, waitsAgain) => {
    const { state, shown, open } = start();
    await savePendingSolveChat('s', OWED);
    setStoredSolve(ANSWERED);
    await open();
    happen();
    await pass(92_000);
    expect(shown()).toEqual(['Q1', '[four]', 'Q2', SORRY]);

    setStoredSolve(ANSWERED);
    await open();
    expect(isBusy(state())).toBe(waitsAgain);
  });

  it('keeps its owed reply when it is left while waiting', async () => {
    const { conversation, shown, open } = start();
    await savePendingSolveChat('s', OWED);
    setStoredSolve(ANSWERED);
    await open();
    conversation.resetChat();
    await pass(92_000);
    expect(shown()).toEqual([]);
    expect(await getPendingSolveChat('s')).toEqual(OWED);
  });

  it.each([
    ['another solve', (chat: ReturnType<typeof start>) => chat.open(row('other'))],
    ['a new chat', (chat: ReturnType<typeof start>) => Promise.resolve(chat.conversation.resetChat())],
  ])('is dropped when %s was chosen before it came', async (_, choose) => {
    const chat = start();
    await chat.open();
    await choose(chat);
    waitingCall('solve.get').answer({ data: { ...ANSWERED, chatHistory: [] } });
    await pass();
    expect(chat.state()).toMatchObject({ messages: [], solveId: null });
  });
});

it('practice questions are asked for once at a time, again after a failure, and never for a solve that was left', async () => {
  const { conversation, state, solved } = start();
  await solved();
  void conversation.openQuiz();
  void conversation.openQuiz();
  waitingCall('solve.generateMcqs').answer({ data: { mcqs: [] } });
  await pass();
  expect(state().quiz.status).toBe('closed');

  void conversation.openQuiz();
  conversation.resetChat();
  waitingCall('solve.generateMcqs').answer({ data: { mcqs: [MCQ] } });
  await pass();
  expect(sent('solve.generateMcqs')).toHaveLength(2);
  expect(state().quiz).toEqual({ status: 'closed', questions: [] });
});

it('the area follows what was asked from here, but leaves a reopened solve at its top', async () => {
  const { conversation, state, say, open } = start();
  const causes: string[] = [];
  let seen = state();
  conversation.subscribe(() => {
    const cause = scrollCause(seen, state());
    if (cause) causes.push(cause);
    seen = state();
  });

  const feed = nextSolve();
  conversation.solvePhotos([PHOTO], 'Math');
  for (const event of [...OPENED, result('four'), step(1), step(1, 'Again'), DONE]) {
    feed(event);
    await pass();
  }
  const reply = nextReply();
  reply({ content: 'A2' });
  await say('Q2');
  reply(DONE);
  await pass();
  nextReply()({ error: 'Broken' });
  await say('Q3');
  expect(causes.splice(0)).toEqual(['photos', 'step', 'message', 'text', 'message', 'message', 'error']);

  await savePendingSolveChat('s', OWED);
  await saveActiveStream('solve-chat:s', 'stream');
  setStoredSolve(ANSWERED);
  nextResumed()({ content: 'A2' }, DONE);
  await open();
  expect(causes).toEqual([]);
});
