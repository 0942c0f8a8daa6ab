/*
 * Turns the ways a live conversation can fail into a code and a message ready to be shown.
 * Failures named by the app take both from a table; a refused availability check and an error from
 * the service keep the words that came with them where they can. Texts are translated when a
 * function is called, not when the tables are built.
 */
import type { LiveAvailability } from '@/contract/models/podcast';
import { msg, translate, type MessageKey } from '@/core/localisation/translate';
import type { LiveError } from '@/features/audio/live/liveState';

const OWN_ERRORS = {
  permissionDenied: ['MIC_ERROR', msg('Microphone permission denied')],
  recorderRefused: ['MIC_ERROR', msg('Could not start recording')],
  microphoneFailed: ['MIC_ERROR', msg('Failed to access microphone')],
  sessionRefused: ['AUDIO_SESSION_ERROR', msg('Could not activate audio session')],
  preflightFailed: ['CONNECTION_FAILED', msg('Failed to start live conversation')],
  connectFailed: ['CONNECTION_FAILED', msg('Failed to connect')],
  connectionLost: ['CONNECTION_LOST', msg('Connection lost. Please check your internet and try again.')],
  sessionExists: ['SESSION_EXISTS', msg('You already have an active conversation on another device')],
} as const;

const REFUSALS = new Map<string | undefined, MessageKey>([
  ['UNAUTHORIZED', msg('Please sign in to use live conversations')],
  ['FORBIDDEN', msg('Access denied')],
  ['RATE_LIMIT_EXCEEDED', msg('Too many requests. Please try again later.')],
  ['CONNECTION_FAILED', msg('Unable to connect. Please try again.')],
]);

export function liveError(kind: keyof typeof OWN_ERRORS, message?: string): LiveError {
  const [code, text] = OWN_ERRORS[kind];
  // An empty `message` counts as none, so the table's text stands in for it too.
  return { code, message: message || translate(text) };
}

export function notAvailableError({ reason, errorCode }: LiveAvailability): LiveError {
  // The reason given by the service wins, then the text for the code. A code without an entry,
  // such as ACCOUNT_PENDING_DELETION, gets the general sentence, and so does a missing code.
  const message = reason || translate(REFUSALS.get(errorCode) ?? 'Not available for live conversation');
  return { code: 'NOT_AVAILABLE', message };
}

export function serviceError({ code, message }: LiveError): LiveError {
  return code === 'SESSION_EXISTS' ? liveError('sessionExists') : { code, message };
}

/** Nothing for a normal end. */
export function sessionEndedError(reason: string): LiveError | undefined {
  return reason === 'user_ended' || reason === 'timeout' ? undefined : { code: 'SESSION_ENDED', message: reason };
}
