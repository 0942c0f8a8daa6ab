import {
  answer,
  mountHook,
  perform,
  refuse,
  sent,
  studySet,
  wait,
} from '@/features/library/data/testing/renderLibraryHook';
import type { StudySet } from '@/contract/models/studySet';
import { useStudySet } from '@/features/library/data/studySetQueries';
import { useExtractionRetry } from '@/features/studyset/addMethod/useExtractionRetry';
import { useGeneration } from '@/features/studyset/generation/useGeneration';
import { methodState } from '@/features/studyset/tabs/tabList';
import { hapticEngine } from '@/platform/system/haptics';

jest.mock('@/platform/system/haptics');

const [READ, GENERATE, REMOVE] = ['studySets.get', 'studySets.generate', 'studySets.removeStudyMethod'] as const;

function withMethods(componentStatus: StudySet['componentStatus'] = {}, fields?: Partial<StudySet>) {
  const studyMethods = Object.fromEntries(Object.keys(componentStatus).map((method) => [method, true]));
  return studySet('A', { componentStatus, studyMethods, ...fields });
}

async function open(opened: StudySet) {
  const view = await mountHook(() => {
    const set = useStudySet('A').data ?? opened;
    return { set, ...useGeneration(set), ...useExtractionRetry('A') };
  });
  await answer(READ, opened);
  const now = () => view.result.current;
  return {
    ...view,
    now,
    generating: () => [...now().methodStates.generatingComponents].sort(),
    failed: () => [...now().methodStates.failedComponents],
    start: (method: 'quiz' | 'notes') =>
      perform(() =>
        now()
          .startGeneration([method], {}, 'de')
          .catch(() => {}),
      ),
  };
}

async function poll(set: StudySet) {
  await wait(2000);
  await answer(READ, set);
}

async function expectNoMorePolls() {
  const reads = sent(READ).length;
  await wait(6000);
  expect(sent(READ)).toHaveLength(reads);
}

const haptics = () => jest.mocked(hapticEngine.notification).mock.calls.flat();

beforeEach(() => {
  jest.mocked(hapticEngine.notification).mockClear();
  jest.spyOn(console, 'error').mockImplementation();
});

test('each method is followed to its own end, and then the polls stop', async () => {
  const hub = await open(withMethods({ notes: 'generating' }));
  await hub.start('quiz');
  expect(hub.generating()).toEqual(['notes', 'quiz']);
  expect(sent(GENERATE)).toEqual([{ id: 'A', language: 'de', methods: ['quiz'], options: {} }]);
  await answer(GENERATE);

  await poll(withMethods({ notes: 'completed', quiz: 'pending' }));
  expect([hub.generating(), haptics()]).toEqual([['quiz'], ['success']]);
  await poll(withMethods({ notes: 'completed', quiz: 'failed' }));
  expect([hub.generating(), hub.failed(), haptics()]).toEqual([[], ['quiz'], ['success', 'error']]);
  await expectNoMorePolls();
});

test.each([
  [429, 'Slow down'],
  [500, 'Regeneration failed'],
])('a start refused with %i takes the spinner back and says "%s"', async (status, title) => {
  const hub = await open(withMethods());
  await hub.start('quiz');
  await refuse(GENERATE, status);
  expect(hub.generating()).toEqual([]);
  expect(hub.showToast).toHaveBeenCalledWith(expect.objectContaining({ title }));
});

test('a poll that left before a regeneration does not end it', async () => {
  const before = withMethods({ notes: 'generating', quiz: 'completed' });
  const hub = await open(before);
  await wait(2000);
  await hub.start('quiz');
  await answer(GENERATE);
  await answer(READ, before);
  expect(hub.generating()).toEqual(['notes', 'quiz']);
});

test('what finishes behind another screen is ready on return, without a haptic', async () => {
  const hub = await open(withMethods({ quiz: 'generating' }));
  await wait(2000);
  await hub.setFocused(false);
  await answer(READ, withMethods({ quiz: 'completed' }));
  await expectNoMorePolls();

  await hub.setFocused(true);
  await answer(READ, withMethods({ quiz: 'completed' }));
  expect([hub.generating(), haptics()]).toEqual([[], []]);
});

test('a method deleted on another device, made or half made, can be made again', async () => {
  const hub = await open(withMethods());
  const stateOf = (method: 'notes' | 'quiz') => methodState(hub.now().set, hub.now().methodStates, method);
  for (const method of ['notes', 'quiz'] as const) {
    await hub.start(method);
    await answer(GENERATE);
  }
  await poll(withMethods({ notes: 'completed', quiz: 'generating' }));
  expect([stateOf('notes'), stateOf('quiz')]).toEqual(['ready', 'generating']);

  await poll(withMethods());
  expect([stateOf('notes'), stateOf('quiz')]).toEqual([undefined, undefined]);
  await expectNoMorePolls();
});

test('a method whose deletion fails is followed again', async () => {
  const hub = await open(withMethods({ quiz: 'generating' }));
  await perform(() => hub.now().deleteMethod('quiz'));
  await expectNoMorePolls();
  await refuse(REMOVE);
  await poll(withMethods({ quiz: 'completed' }));
  expect([hub.generating(), haptics()]).toEqual([[], ['error', 'success']]);
});

test('a failed reading fails the waiting methods, and a retry sets them going again', async () => {
  const waiting = (generationStatus: StudySet['generationStatus']) =>
    withMethods({ quiz: 'pending' }, { generationStatus });
  const hub = await open(waiting('extracting'));
  await poll(waiting('failed'));
  await answer(READ, waiting('failed'));
  expect([hub.generating(), hub.failed()]).toEqual([[], ['quiz']]);
  await expectNoMorePolls();

  await perform(() => hub.now().retry());
  await answer('studySets.retryExtraction');
  await answer(READ, waiting('completed'));
  await answer(READ, waiting('completed'));
  expect([hub.generating(), hub.failed(), hub.now().isRetrying]).toEqual([['quiz'], [], false]);
});

test('a set is read again until its material is, though no method was started', async () => {
  await open(withMethods({}, { generationStatus: 'extracting' }));
  await poll(withMethods({}, { generationStatus: 'extracting' }));
  await poll(withMethods());
  await expectNoMorePolls();
});

test('polls of a retry that overlap tell of its failure once', async () => {
  const failed = withMethods({}, { generationStatus: 'failed' });
  const hub = await open(failed);
  await perform(() => hub.now().retry());
  await answer('studySets.retryExtraction');
  await wait(4000);
  await answer(READ, failed);
  expect(hub.showToast.mock.calls).toEqual([[expect.objectContaining({ title: 'Extraction Failed' })]]);
  await expectNoMorePolls();
});
