/*
 * Holds a spoken conversation over a web socket, from the first message to the close. Messages are
 * checked and passed to a talk, which answers through `send`. One socket per user is kept in
 * `talkers`, and each way out goes through `release`, which stops the talk and gives that place
 * back.
 */
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import type { RawData, WebSocket } from 'ws';
import {
  liveClientMessageSchema,
  NORMAL_CLOSE,
  type LiveClientMessage,
  type LiveServiceMessage,
} from '../../../src/contract/messages/live.ts';
import { findSpeaker } from '../../skills/speaking/voices.ts';
import { speakableKeyPoints } from '../library/keyPoints.ts';
import { findStudySet, materialOf } from '../library/studySets.ts';
import type { Service } from '../service.ts';
import { readPreferences } from '../users/preferences.ts';
import { createTalk, type Talk } from './talk.ts';

const REFUSED_CLOSE = 1008;
/** A microphone that was forgotten is shut after this. */
const LONGEST_SILENCE_MS = 5 * 60_000;
const PONG_WITHIN_MS = 2000;

/** The socket of each user who is in a conversation. */
export type Talkers = Map<string, WebSocket>;

/**
 * Binary data, broken JSON and messages that don't fit the schema all come out as `undefined`,
 * which `receive` refuses.
 */
function readMessage(data: RawData, isBinary: boolean) {
  try {
    return isBinary ? undefined : liveClientMessageSchema.parse(JSON.parse((data as Buffer).toString()));
  } catch {
    return undefined;
  }
}

/** A device that changed its network leaves a socket behind that looks open, and would lock its owner out. */
function answersPing(socket: WebSocket) {
  // Listens before the ping is sent, so the pong can't be missed. The timeout rejects the promise,
  // which counts as no answer.
  const pong = once(socket, 'pong', { signal: AbortSignal.timeout(PONG_WITHIN_MS) });
  socket.ping();
  return pong.then(
    () => true,
    () => false,
  );
}

/** Serves one socket of a signed-in user, from its "start_session" to its close. */
export function holdConversation(
  socket: WebSocket,
  userId: string,
  { db, models, ownModels }: Service,
  talkers: Talkers,
) {
  let session: { id: string; talk: Talk } | undefined;
  // Set before the first `await` in `start`, so a second "start_session" is refused even while the
  // first is still being prepared.
  let wasAskedToStart = false;
  const silence = setTimeout(() => end('timeout'), LONGEST_SILENCE_MS);

  const isOpen = () => socket.readyState === socket.OPEN;
  const send = (message: LiveServiceMessage) => socket.send(JSON.stringify({ ...message, sessionId: session?.id }));

  // May run twice, by `closeWith` and again when the socket closes. The place is given up only if
  // this socket still holds it, as a newer one may have taken it.
  function release() {
    clearTimeout(silence);
    session?.talk.stop();
    if (talkers.get(userId) === socket) talkers.delete(userId);
  }

  function closeWith(message: LiveServiceMessage, code: number) {
    release();
    send(message);
    socket.close(code);
  }

  const end = (reason: string) => closeWith({ type: 'session_ended', reason }, NORMAL_CLOSE);
  const refuse = (code: string, message: string) => closeWith({ type: 'error', code, message }, REFUSED_CLOSE);

  function fail(error: unknown) {
    console.error('ERROR - A live conversation failed:', error);
    refuse('SERVER_ERROR', 'Something went wrong on the service');
  }

  async function start({ studySetId, voice }: Extract<LiveClientMessage, { type: 'start_session' }>) {
    const refuseSecond = () => refuse('SESSION_EXISTS', 'You are already in a conversation');
    if (wasAskedToStart) return refuseSecond();
    wasAskedToStart = true;

    const set = findStudySet(db, studySetId.toLowerCase());
    if (set?.user_id !== userId) return refuse('RESOURCE_NOT_FOUND', 'Study set not found');

    const earlier = talkers.get(userId);
    if (earlier && !(await answersPing(earlier))) earlier.terminate();
    if (!isOpen()) return;
    // Asked again, because another socket may have taken the place during the ping. Nothing is
    // awaited from here to `set`, so two can't both pass.
    if (talkers.get(userId)?.readyState === socket.OPEN) return refuseSecond();

    talkers.set(userId, socket);
    const [recogniser, voiceModel] = await Promise.all([models.recogniser(), ownModels.folderOf('voice')]);
    // If the socket closed while these were loading, `release` has already run without a talk to
    // stop. One created now would go on with nobody there.
    if (!isOpen()) return;
    const talk = createTalk({
      speaker: findSpeaker(voice) ?? 'zorra',
      material: { name: set.name, text: materialOf(db, set.id) },
      models,
      recogniser,
      ownLanguage: readPreferences(db, userId).language ?? set.language,
      voiceModel,
      findPoints: (signal) => speakableKeyPoints(db, set, signal),
      send,
      // Speech starts the five minutes anew.
      onSpeech: () => silence.refresh(),
      onFailure: fail,
    });
    session = { id: randomUUID(), talk };
    send({ type: 'session_started', sessionId: session.id });
  }

  function receive(message: LiveClientMessage | undefined) {
    if (!message) return refuse('VALIDATION_ERROR', 'The message could not be read');
    if (message.type === 'start_session') return void start(message).catch(fail);
    // A message for another session is passed over. One without an id counts for this session.
    if (message.sessionId !== undefined && message.sessionId !== session?.id) return;

    // Sound that comes before the talk exists is dropped.
    if (message.type === 'audio_chunk') session?.talk.hear(Buffer.from(message.audio, 'base64'));
    else if (message.type === 'interrupt') session?.talk.interrupt();
    else end('user_ended');
  }

  // Once closing has begun, messages that still arrive are ignored.
  socket.on('message', (data, isBinary) => isOpen() && receive(readMessage(data, isBinary)));
  // Such as a frame that is too large. The library closes the socket itself.
  socket.on('error', release);
  socket.on('close', release);
}
