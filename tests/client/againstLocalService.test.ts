/** @jest-environment node */
import { device } from '@/service/testing/fakeDevice';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createORPCClient } from '@orpc/client';
import type { ContractRouterClient } from '@orpc/contract';
import { api } from '@/service/api';
import {
  invalidateAuthRequests,
  registerPendingDeletionCallback,
  registerSignOutCallback,
  resetSigningOutFlag,
} from '@/service/auth/guard';
import { createLink } from '@/service/createLink';
import { getActiveStream } from '@/service/streams/activeStreams';
import { pollUntilRecovered } from '@/service/streams/pollUntilRecovered';
import { receiveStreamResult } from '@/service/streams/receiveStreamResult';
import { openResumableStream } from '@/service/streams/resumableStream';
import { isStreamInterruptedError } from '@/service/streams/streamErrors';
import { UploadService } from '@/service/uploads/UploadService';
import { DICTATION_PATH, dictationContract } from '../../localservice/testing/dictationContract.ts';
import { spawnService, type ServiceProcess } from '../../localservice/testing/serviceProcess.ts';

jest.setTimeout(60_000);

const dataFolder = mkdtempSync(join(tmpdir(), 'kestova-'));
let service: ServiceProcess;
let userId: string;

async function signIn() {
  invalidateAuthRequests();
  ({ id: userId, cookie: device.cookie } = await service.createUser());
  resetSigningOutFlag();
}

beforeAll(async () => {
  service = await spawnService(dataFolder);
  device.apiUrl = service.origin;
});
beforeEach(signIn);
afterAll(async () => {
  await service.kill();
  rmSync(dataFolder, { recursive: true });
});

describe('a long answer', () => {
  const TEXT = 'one two three four five six';
  const dictation = createORPCClient<ContractRouterClient<typeof dictationContract>>(
    createLink(dictationContract, DICTATION_PATH),
  );

  /** What a screen does when it opens: resume the stored stream or start one, and look for the result of a lost one. */
  async function showAnswer({ holdAfter, signal = new AbortController().signal, onText }: Screen = {}) {
    const resumeStreamId = await getActiveStream('dictation');
    let text = '';
    try {
      return await receiveStreamResult<string>(
        (resolve, reject) =>
          openResumableStream({
            start: (signal) => dictation.start({ text: TEXT, holdAfter }, { signal }),
            resumeKey: 'dictation',
            resumeStreamId,
            onEvent(event) {
              if (!('content' in event)) return resolve(text);
              text += event.content;
              onText?.(text);
            },
            onError: reject,
          }),
        signal,
      );
    } catch (error) {
      if (!isStreamInterruptedError(error)) throw error;
      return pollUntilRecovered(findSavedAnswer, { signal, intervalMs: 20 });
    }
  }
  type Screen = { holdAfter?: number; signal?: AbortSignal; onText?: (text: string) => void };

  async function findSavedAnswer() {
    const { text } = await dictation.saved();
    return text === null ? ({ state: 'pending' } as const) : ({ state: 'complete', result: `saved: ${text}` } as const);
  }

  /** Leaves after two words, with nothing but the device's storage to come back to. */
  async function leaveMidway() {
    const screen = new AbortController();
    await showAnswer({ holdAfter: 2, signal: screen.signal, onText: (text) => text === 'one two ' && screen.abort() });
    expect(await getActiveStream('dictation')).not.toBeNull();
  }

  test.each([false, true])('cut midway (abruptly: %p), it is resumed once and arrives whole', async (abruptly) => {
    await service.testSwitch('streams/cut', { userId, afterEvent: 3, abruptly });
    const sent = jest.spyOn(globalThis, 'fetch');

    expect(await showAnswer()).toBe(TEXT);
    expect(sent.mock.calls.map(([request]) => (request as Request).headers.get('Last-Event-ID'))).toEqual([null, '3']);
    expect(await getActiveStream('dictation')).toBeNull();
  });

  test('after a reload it is replayed and goes on', async () => {
    await leaveMidway();
    expect(await showAnswer({ onText: (text) => text === 'one two ' && void dictation.release() })).toBe(TEXT);
    expect(await getActiveStream('dictation')).toBeNull();
  });

  test('after a reload with its buffer lost, the saved result appears', async () => {
    await leaveMidway();
    await service.testSwitch('streams/forget', { userId });

    const answer = showAnswer();
    await dictation.release();
    expect(await answer).toBe(`saved: ${TEXT}`);
    expect(await getActiveStream('dictation')).toBeNull();
  });
});

describe('two files', () => {
  const files = ['cells.txt', 'atoms.txt'].map((name) => ({ uri: name, name, type: 'text/plain' }));
  beforeEach(() => files.forEach(({ uri }) => device.files.set(uri, `All about ${uri}`)));

  async function uploadBoth(onFileProgress?: () => void) {
    const errors: string[] = [];
    const onFileError = (index: number, { message }: Error) => errors.push(`${index} ${message}`);
    return { urls: await UploadService.uploadMultipleFiles(files, { onFileError, onFileProgress }), errors };
  }

  test('with one PUT refused, the other arrives and can be listed and deleted', async () => {
    // A file that changes after it was announced no longer fits its address.
    const { urls, errors } = await uploadBoth(() => device.files.set('cells.txt', 'Rewritten'));
    expect(errors).toEqual(['0 Upload failed with status 400']);
    expect(await Promise.all(urls.map(async (url) => (await fetch(url)).text()))).toEqual(['All about atoms.txt']);

    const { uploads } = (await api.uploads.listPending()).data;
    expect(uploads).toMatchObject([{ fileUrl: urls[0] }]);
    await api.uploads.deletePending({ uploadId: uploads[0]!._id });
    expect((await api.uploads.listPending()).data.uploads).toEqual([]);
  });

  test('offline, both show the offline message', async () => {
    jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('fetch failed'));
    expect(await uploadBoth()).toEqual({ urls: [], errors: ['0 No internet connection', '1 No internet connection'] });
  });
});

describe('the session', () => {
  const expect401 = (call: Promise<unknown>) => expect(call).rejects.toMatchObject({ status: 401 });
  const endSession = () => service.testSwitch('sessions/end', { userId });

  test('three 401s at once sign out once, and so does one after the next sign-in', async () => {
    const signOut = jest.fn();
    registerSignOutCallback(signOut);

    await endSession();
    const calls = [api.users.getProfile(), api.uploads.listPending(), api.studySets.pickerOptions()];
    await Promise.all(calls.map(expect401));
    expect(signOut).toHaveBeenCalledTimes(1);

    await signIn();
    await api.users.getProfile();
    await endSession();
    await expect401(api.users.getProfile());
    expect(signOut).toHaveBeenCalledTimes(2);
  });

  test('a 401 from before a sign-in does nothing', async () => {
    const signOut = jest.fn();
    registerSignOutCallback(signOut);
    await endSession();

    const send = globalThis.fetch;
    jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
      const slowAnswer = await send(...request);
      await signIn();
      return slowAnswer;
    });
    await expect401(api.users.getProfile());
    expect(signOut).not.toHaveBeenCalled();
  });

  test('an account that awaits deletion is offered its restoring', async () => {
    const offerRestore = jest.fn();
    registerPendingDeletionCallback(offerRestore);
    await service.testSwitch('users/pending-deletion', { userId });

    await expect(api.users.getProfile()).rejects.toMatchObject({ code: 'ACCOUNT_PENDING_DELETION' });
    await api.users.restore();
    await api.users.getProfile();
    expect(offerRestore).toHaveBeenCalledTimes(1);
  });
});
