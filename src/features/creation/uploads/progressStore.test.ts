import { createFileUploadProgressStore } from '@/features/creation/uploads/progressStore';

test('a value only rises, never beyond 100, and only a change is announced', () => {
  const store = createFileUploadProgressStore();
  const session = store.startSession(['a']);
  const seen: (number | undefined)[] = [];
  store.subscribe(() => seen.push(store.getSnapshot().a));

  for (const percent of [60, 40, 60, NaN, Infinity, 250, 100]) session.update('a', percent);
  store.retain(['a']);
  expect(seen).toEqual([60, 100]);
});

test('a uri belongs to its latest session, until that finishes or the uri is dropped', () => {
  const store = createFileUploadProgressStore();
  const first = store.startSession(['a', 'b', 'c']);
  first.update('a', 80);
  first.update('c', 30);
  const second = store.startSession(['a']);
  store.retain(['a', 'c']);

  first.update('a', 90);
  first.update('b', 90);
  first.finish();
  first.update('c', 90);
  second.update('a', 10);
  expect(store.getSnapshot()).toEqual({ a: 10, c: 30 });
});
