import { answer, mountHook, perform, refuse, sent } from '@/features/library/data/testing/renderLibraryHook';
import type { QuizOption } from '@/contract/models/studyItems';
import { useStudyItems } from '@/features/study/items/useStudyItems';
import { waitingCall } from '@/service/testing/fakeService';

const KINDS = [
  { method: 'flashcards', field: 'flashcards', idName: 'flashcardId', draft: { front: 'Q', back: 'A' } },
  { method: 'quiz', field: 'questions', idName: 'questionId', draft: { question: 'Q', options: [] as QuizOption[] } },
  {
    method: 'fillInTheBlank',
    field: 'fillInTheBlankQuestions',
    idName: 'questionId',
    draft: { text: '_', answer: 'A', hint: '' },
  },
  { method: 'writtenTests', field: 'writtenTests', idName: 'testId', draft: { question: 'Q', modelAnswer: 'A' } },
] as const;

const item = (_id: string, status = 'learning') => ({ _id, status });

describe.each(KINDS)('$method', ({ method, field, idName, draft }) => {
  const list = `studyMethods.${method}.list` as const;

  async function mountLoaded() {
    const view = await mountHook(() => useStudyItems(method, 'set'));
    await answer(list, { [field]: [item('a'), item('b')], currentIndex: 1 });
    return view;
  }

  test('of two loads that are answered in reverse order, the later one holds', async () => {
    const { result } = await mountHook(() => useStudyItems(method, 'set'));
    await perform(() => result.current.refetch(true));
    expect(sent(list)).toEqual([
      { id: 'set', randomize: 'false' },
      { id: 'set', randomize: 'true' },
    ]);

    await perform(() => waitingCall(list, 1).answer({ [field]: [item('a', 'familiar')] }));
    await answer(list, { [field]: [item('a', 'unfamiliar')], currentIndex: 4 });

    expect(result.current).toMatchObject({ items: [item('a', 'familiar')], currentIndex: 0, loading: false });
  });

  test('an edit and a deletion reach the list only once the service has accepted them', async () => {
    const { result } = await mountLoaded();

    const refused = expect(result.current.removeMany(['a', 'b'])).rejects.toMatchObject({ status: 500 });
    await refuse(`studyMethods.${method}.removeMany`);
    await refused;

    await perform(() => [result.current.edit('b', draft), result.current.remove('a')]);
    expect(result.current.items).toEqual([item('a'), item('b')]);
    await answer(`studyMethods.${method}.remove`);
    await answer(`studyMethods.${method}.edit`);

    expect(result.current.items).toEqual([{ ...item('b'), ...draft }]);
    expect(sent(`studyMethods.${method}.edit`)).toEqual([{ id: 'set', [idName]: 'b', ...draft }]);
    expect(sent(`studyMethods.${method}.removeMany`)).toEqual([{ id: 'set', [`${idName}s`]: ['a', 'b'] }]);
  });
});

test('an overtaken load neither ends the wait nor reports its failure', async () => {
  const { result } = await mountHook(() => useStudyItems('quiz', 'set'));
  await perform(() => result.current.refetch());

  await refuse('studyMethods.quiz.list');

  expect(result.current).toMatchObject({ loading: true, error: null });
});

test('a failed load keeps the list, and the next one clears the error as it starts', async () => {
  const { result } = await mountHook(() => useStudyItems('quiz', 'set'));
  await answer('studyMethods.quiz.list', { questions: [{ _id: 'a' }], currentIndex: 1 });

  await perform(() => result.current.refetch());
  await refuse('studyMethods.quiz.list');
  expect(result.current).toMatchObject({ items: [{ _id: 'a' }], currentIndex: 1, error: 'Failed to load questions' });

  await perform(() => result.current.refetch());
  expect(result.current).toMatchObject({ loading: true, error: null });
});

test('adding a question is done only when the list has been read again, even if that fails', async () => {
  const { result } = await mountHook(() => useStudyItems('quiz', 'set', false, false));
  expect(sent('studyMethods.quiz.list')).toEqual([]);
  const done = jest.fn();

  await perform(() => result.current.add({ question: 'Q', options: [] }).then(done));
  await answer('studyMethods.quiz.add');
  expect(done).not.toHaveBeenCalled();

  await refuse('studyMethods.quiz.list');
  expect(done).toHaveBeenCalled();
});
