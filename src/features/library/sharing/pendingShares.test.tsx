import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import {
  SharedFolderProvider,
  SharedStudySetProvider,
  useSharedFolder,
  useSharedStudySet,
} from '@/features/library/sharing/pendingShares';
import { storage } from '@/platform/storage/storage';

const FOLDER = 'pending_shared_folder';
const SET = 'pending_shared_study_set';
const NOW = 1_800_000_000_000;
const aged = (ms: number) => JSON.stringify({ id: 'stored', ts: NOW - ms });

function wrapper({ children }: { children: ReactNode }) {
  return (
    <SharedStudySetProvider>
      <SharedFolderProvider>{children}</SharedFolderProvider>
    </SharedStudySetProvider>
  );
}

const start = () => renderHook(() => ({ ...useSharedFolder(), ...useSharedStudySet() }), { wrapper }).result;
const storageAnswered = () => act(() => new Promise((resolve) => setTimeout(resolve)));

beforeEach(() => {
  localStorage.clear();
  jest.spyOn(Date, 'now').mockReturnValue(NOW);
});

test.each([
  [FOLDER, aged(1_800_000), true],
  [FOLDER, aged(1_800_001), false],
  [SET, aged(600_000), true],
  [SET, aged(600_001), false],
  [SET, '{broken', false],
  [SET, `{"id":"","ts":${NOW}}`, false],
  [SET, `{"id":"stored","ts":"${NOW}"}`, false],
])('%s holding %s is restored: %s', async (key, stored, isValid) => {
  localStorage.setItem(key, stored);
  const shares = start();
  await storageAnswered();

  expect(shares.current[key === FOLDER ? 'sharedFolderId' : 'sharedStudySetId']).toBe(isValid ? 'stored' : null);
  expect(localStorage.getItem(key)).toBe(isValid ? stored : null);
});

test('what is set or cleared while the device is being read wins', async () => {
  for (const key of [FOLDER, SET]) localStorage.setItem(key, aged(1000));
  const shares = start();
  act(() => {
    shares.current.setSharedFolderId('new');
    shares.current.clearSharedStudySet();
  });
  await storageAnswered();

  expect(shares.current).toMatchObject({ sharedFolderId: 'new', sharedStudySetId: null });
  expect({ ...localStorage }).toEqual({ [FOLDER]: `{"id":"new","ts":${NOW}}` });
});

test('a token is held although the storage fails', async () => {
  for (const method of ['get', 'set'] as const) jest.spyOn(storage, method).mockRejectedValue(new Error('Full'));
  const shares = start();
  act(() => shares.current.setSharedStudySetId('new'));
  await storageAnswered();

  expect(shares.current.sharedStudySetId).toBe('new');
});
