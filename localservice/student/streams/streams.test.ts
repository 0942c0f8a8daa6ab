/*
 * Tests streams at two levels. The first two tests go through a test server and a dictation that
 * can be held and released, to check resuming, ownership and stopping. The others call
 * `createStreams` directly with millisecond timings, to check heartbeats, error codes and the
 * expiry of buffers. Events are compared as lines of id and JSON, so their numbering is tested
 * too.
 */
import assert from 'node:assert/strict';
import { mock, test } from 'node:test';
import { setTimeout as delay } from 'node:timers/promises';
import { getEventMeta } from '@orpc/client';
import type { StreamOpenedEvent } from '../../../src/contract/models/streams.ts';
import { failure } from '../../ground/failures.ts';
import { DICTATION_PATH, dictationContract } from '../../testing/dictationContract.ts';
import { signInTestUser, testClient } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { createStreams } from './streams.ts';

const server = await startTestServer();

/** Each event as "id json". */
const line = (event: unknown) => `${getEventMeta(event)?.id} ${JSON.stringify(event)}`;
/**
 * Reads until the stream ends, so the work must be finished, stopped or released, or this waits
 * forever.
 */
const linesOf = async (events: AsyncIterable<unknown>) => (await Array.fromAsync(events)).map(line);
/**
 * Takes the opened event off the iterator, so it has to come before any other read.
 */
const streamIdOf = async (events: AsyncIterator<unknown>) =>
  ((await events.next()).value as StreamOpenedEvent).streamId;

/** A dictation of "one two three" that rests after its first word, which has been read. */
async function heldDictation(signal?: AbortSignal) {
  const { api, cookie } = await signInTestUser(server);
  const dictation = testClient(dictationContract, server.origin + DICTATION_PATH, cookie);
  const events = await dictation.start({ text: 'one two three', holdAfter: 1 }, { signal });
  const streamId = await streamIdOf(events);
  // The opened event has id 1, so the first word has id 2.
  assert.equal(line((await events.next()).value), '2 {"content":"one "}');
  return { api, dictation, events, streamId };
}

test('the work outlives its connection, and a resume goes on after the last event id', async () => {
  const connection = new AbortController();
  const { api, dictation, streamId } = await heldDictation(connection.signal);
  // Ends this reader only. The work is still held after its first word, so the resume below joins
  // a running stream.
  connection.abort();

  const resumed = await api.streams.resume({ streamId }, { lastEventId: '2' });
  await dictation.release();
  const rest = ['3 {"content":"two "}', '4 {"content":"three"}', '5 {"done":true}'];
  assert.deepEqual(await linesOf(resumed), rest);
  assert.deepEqual(await dictation.saved(), { text: 'one two three' });

  // An id that is missing, not a number or negative replays everything from the first event.
  for (const lastEventId of [undefined, 'soon', '-1']) {
    const replay = await linesOf(await api.streams.resume({ streamId }, { lastEventId }));
    assert.deepEqual(replay, [`1 {"streamId":"${streamId}"}`, '2 {"content":"one "}', ...rest]);
  }
});

test('only its owner can resume or stop a stream, and stopping keeps what was said', async () => {
  const { api, dictation, events, streamId } = await heldDictation();
  const stranger = await signInTestUser(server);
  await assert.rejects(stranger.api.streams.resume({ streamId }), { status: 404, code: 'STREAM_NOT_FOUND' });
  await assert.rejects(stranger.api.streams.stop({ streamId }), { status: 404, code: 'STREAM_NOT_FOUND' });

  await api.streams.stop({ streamId });
  // Event 2 was read already and the held words were never sent, so only the final event is left.
  assert.deepEqual(await linesOf(events), ['3 {"done":true}']);
  assert.deepEqual(await dictation.saved(), { text: 'one ' });
});

const job = <Event>(work: () => AsyncIterable<Event>) => ({ userId: 'ada', heartbeat: { content: '' }, work });

test('silent work gets heartbeats, and is stopped even if it never listens', async () => {
  const streams = createStreams({ heartbeatMs: 5, stopGraceMs: 5 });
  const events = streams.start(
    job(async function* () {
      // A promise that never settles keeps the generator from reaching its next yield, so only the
      // grace period can end this stream.
      yield await new Promise<{ content: string }>(() => {});
    }),
  );
  const streamId = await streamIdOf(events);
  // Heartbeats have no id, hence 'undefined'.
  for (let beat = 0; beat < 2; beat++) assert.equal(line((await events.next()).value), 'undefined {"content":""}');

  await streams.stop('ada', streamId);
  // The heartbeats took no numbers either, so the final event comes right after the opened one, as
  // 2.
  assert.deepEqual(await linesOf(streams.resume('ada', streamId, { after: 1 })), ['2 {"done":true}']);
});

test('failing work ends with its code, never with its details', async () => {
  // An error without a code of its own is logged before it becomes SERVER_ERROR, which would
  // clutter the test's output.
  mock.method(console, 'error', () => {});
  const cases = [
    [failure(429, 'RATE_LIMIT_EXCEEDED', 'Slow down'), 'RATE_LIMIT_EXCEEDED'],
    [new Error('a private detail'), 'SERVER_ERROR'],
  ] as const;

  for (const [error, code] of cases) {
    const events = createStreams().start(
      job(async function* () {
        yield await Promise.reject<{ content: string }>(error);
      }),
    );
    // The opened event is cut off, since its stream id is random.
    assert.deepEqual((await linesOf(events)).slice(1), [`2 {"error":"${code}"}`]);
  }
  mock.restoreAll();
});

test('a buffer expires some time after the end, and not before', async () => {
  // The time to keep a buffer counts from the end of the stream, not from its start.
  const streams = createStreams({ keepMs: 1 });
  const events = streams.start(
    job(async function* () {
      yield await delay(100, { content: 'late' });
    }),
  );
  const streamId = await streamIdOf(events);
  // Ten times as long as a buffer is kept, yet the work still has about 90 ms to go.
  await delay(10);
  // Reads on to the end: the opened event, the late one and the final one.
  assert.equal((await linesOf(streams.resume('ada', streamId, { after: 0 }))).length, 3);

  await delay(10);
  // The owner is looked up before any reading starts, so this throws at once instead of rejecting.
  assert.throws(() => streams.resume('ada', streamId, { after: 0 }), { status: 404, code: 'STREAM_NOT_FOUND' });
});
