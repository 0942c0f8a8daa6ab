import { act, render, screen } from '@testing-library/react';
import { useEffect } from 'react';
import { runSignOutTasks } from '@/features/account/session/signOutTasks';
import {
  ShareIntentProvider,
  useShareIntent,
  type PendingShare,
} from '@/features/creation/sharedIn/ShareIntentProvider';
import { useShareIntentHandler } from '@/features/creation/sharedIn/useShareIntentHandler';
import { clearSharedItems, readSharedItems } from '@/platform/otherApps/incomingShares';
import type { SharedItem } from '@/platform/otherApps/incomingShares.types';
import { copyToCache } from '@/platform/storage/files';
import { onAppStateChange } from '@/platform/system/appState';

jest.mock('@/platform/otherApps/incomingShares');
jest.mock('@/platform/storage/files');
jest.mock('@/platform/system/appState');

let held: SharedItem[];
let offered: PendingShare[];

const item = (facts: Partial<SharedItem> = {}): SharedItem => ({
  contentUri: 'content://photo',
  temporaryUri: `file:/${Math.random()}`,
  kind: 'image',
  ...facts,
});

function Reader() {
  useShareIntentHandler();
  const { pendingShare } = useShareIntent();
  useEffect(() => void (pendingShare && offered.push(pendingShare)), [pendingShare]);
  return pendingShare && 'A share waits';
}

const becomeActive = () => jest.mocked(onAppStateChange).mock.lastCall![0]('active');
const settle = () => act(() => jest.advanceTimersByTimeAsync(0));

async function share(...items: SharedItem[]) {
  held = items;
  becomeActive();
  becomeActive();
  await settle();
}

beforeEach(async () => {
  jest.useFakeTimers({ now: 1000 });
  [held, offered] = [[], []];
  jest.mocked(readSharedItems).mockImplementation(() => Promise.resolve(held));
  jest.mocked(clearSharedItems).mockImplementation(() => void (held = []));
  jest.mocked(copyToCache).mockImplementation((_, name, folder) => Promise.resolve({ name, uri: `${folder}/${name}` }));
  render(<Reader />, { wrapper: ShareIntentProvider });
  await settle();
});
afterEach(() => void jest.useRealTimers());

test('names, types and copies what was shared, in its order', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.mocked(copyToCache).mockRejectedValueOnce(new Error('No space'));
  await share(
    item({ name: 'Page.JPG', size: 7 }),
    item({ mimeType: 'image/gif' }),
    item({ kind: 'file', mimeType: 'application/pdf' }),
    item({ kind: 'audio', name: ' ../Week 2: why? ' }),
    item({ kind: 'file', name: 'data' }),
  );

  expect(held).toEqual([]);
  expect(offered.map(({ kind }) => kind)).toEqual(['file']);
  expect(offered[0]?.assets).toEqual([
    { uri: 'content://photo', name: 'Page.JPG', mimeType: 'image/jpeg', size: 7 },
    { uri: 'shared/1000_1_shared_file_1000_1.pdf', name: 'shared_file_1000_1.pdf', mimeType: 'application/pdf' },
    { uri: 'shared/1000_2_.._Week 2_ why_.mp3', name: '.._Week 2_ why_.mp3', mimeType: 'audio/mpeg' },
    { uri: 'shared/1000_3_data.bin', name: 'data.bin', mimeType: 'application/octet-stream' },
  ]);
});

test('clears a share of which nothing can be used', async () => {
  await share(item({ mimeType: 'image/gif' }), item({ kind: 'text' }), item({ kind: 'video' }));
  expect([offered, held]).toEqual([[], []]);
});

test('the same photo can be shared twice', async () => {
  await share(item());
  await share(item());
  expect(offered.map(({ kind }) => kind)).toEqual(['image', 'image']);
});

test('a share that could not be cleared is offered once', async () => {
  jest.mocked(clearSharedItems).mockImplementation(() => {});
  await share(item());
  await share(item());
  expect(offered).toHaveLength(1);
});

test('a share whose run failed is taken up by the next', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.mocked(copyToCache).mockImplementationOnce(() => {
    throw new Error('Broken');
  });
  await share(item());
  expect(offered).toHaveLength(0);
  await share(...held);
  expect(offered).toHaveLength(1);
});

test('a share that still waits when its user leaves is not kept for the next', async () => {
  await share(item());
  expect(screen.queryByText('A share waits')).not.toBeNull();
  await act(runSignOutTasks);
  expect(screen.queryByText('A share waits')).toBeNull();
});
