import { act, fireEvent, screen } from '@testing-library/react';
import { useImperativeHandle, type Ref } from 'react';
import { analyticsClient } from '@/core/analytics/client';
import { AuthContext, type Auth } from '@/features/account/session/useAuth';
import { LibraryFolderProvider } from '@/features/library/folders/LibraryFolderProvider';
import { previewBarWidths } from '@/features/library/sharing/overlays/previewBarWidths';
import { SharedFolderOverlay, SharedStudySetOverlay } from '@/features/library/sharing/overlays/SharedOverlays';
import {
  SharedFolderProvider,
  SharedStudySetProvider,
  useSharedFolder,
  useSharedStudySet,
} from '@/features/library/sharing/pendingShares';
import { ApiError } from '@/service/errors';
import { FOLDERS_KEY } from '@/service/queries/folders';
import { fakeService } from '@/service/testing/fakeService';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

jest.mock('@/service/api');
jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));

const { studySets, folders } = fakeService;
const analytics = jest.mocked(analyticsClient!);
const eventCount = (name: string) => analytics.capture.mock.calls.filter(([event]) => event === name).length;
const isShown = (text: string) => screen.queryAllByText(text).length > 0;

type Links = { set: (token: string) => void; folder: (token: string) => void };
const links = { current: null as Links | null };

function LinkSource({ ref }: { ref: Ref<Links> }) {
  const set = useSharedStudySet().setSharedStudySetId;
  const folder = useSharedFolder().setSharedFolderId;
  useImperativeHandle(ref, () => ({ set, folder }));
  return null;
}

const overlays = (user: { id: string } | null = { id: 'me' }) => (
  <AuthContext value={{ user } as Auth}>
    <SharedStudySetProvider>
      <SharedFolderProvider>
        <LibraryFolderProvider>
          <LinkSource ref={links} />
          <SharedStudySetOverlay />
          <SharedFolderOverlay />
        </LibraryFolderProvider>
      </SharedFolderProvider>
    </SharedStudySetProvider>
  </AuthContext>
);

async function openLink(kind: keyof Links, token: string) {
  act(() => links.current?.[kind](token));
  await passTime(0);
  await passTime(0);
}

async function press(label: string) {
  fireEvent.click(control(label));
  await passTime(0);
}

let app: ReturnType<typeof renderWithSheets>;
let logged: jest.SpyInstance;
beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  localStorage.clear();
  logged = jest.spyOn(console, 'error').mockImplementation();
  studySets.getShared.mockImplementation(({ id }) =>
    Promise.resolve({ _id: id, name: `Item ${id}`, viewerOwnsSet: false }),
  );
  folders.getShared.mockImplementation(({ id }) =>
    Promise.resolve({ _id: id, name: `Item ${id}`, studySetCount: 0, studySets: [], viewerOwnsFolder: false }),
  );
  app = renderWithSheets(overlays());
});
afterEach(() => jest.useRealTimers());

describe.each([
  {
    kind: 'set',
    service: studySets,
    dialog: 'sharing.shared_study_set_dialog',
    save: 'add_to_library_button',
    saved: 'Added to your library',
    refused: "Couldn't add this study set. Please try again.",
    unavailable: 'Study set unavailable',
    reportsPerFailure: 0,
  },
  {
    kind: 'folder',
    service: folders,
    dialog: 'folders.shared_folder_dialog',
    save: 'add_button',
    saved: 'Folder added to your library',
    refused: "Couldn't add this folder. Please try again.",
    unavailable: 'Folder unavailable',
    reportsPerFailure: 1,
  },
] as const)('a shared $kind', ({ kind, service, dialog, save, saved, refused, unavailable, reportsPerFailure }) => {
  const saveButton = `${dialog}.${save}`;
  const isOpen = () => queryControl(`${dialog}.close_button`) !== null;

  function holdSave() {
    const answer = Promise.withResolvers<object>();
    service.addSharedToLibrary.mockReturnValue(answer.promise);
    return answer;
  }

  test('waits for somebody to sign in', async () => {
    app.rerender(overlays(null));
    await openLink(kind, 'a');
    expect([isOpen(), service.getShared.mock.calls.length]).toEqual([false, 0]);

    app.rerender(overlays());
    await passTime(0);
    await passTime(0);
    expect(isShown('Item a')).toBe(true);
  });

  test('can be read again after a failure, and is unavailable when the service does not know it', async () => {
    service.getShared.mockRejectedValueOnce(new Error('offline'));
    service.getShared.mockRejectedValueOnce(new ApiError({ status: 404, code: 'NOT_FOUND' }));
    await openLink(kind, 'secret-token');
    await press('study_set.network_error.retry_button');
    expect(isShown(unavailable)).toBe(true);
    expect(eventCount('api_error_shown')).toBe(2 * reportsPerFailure);
    expect(logged).toHaveBeenCalledWith(expect.stringMatching(/Failed to load shared .* secr…:$/), expect.any(Error));

    await press(`${dialog}.done_button`);
    expect([isOpen(), localStorage.length]).toEqual([false, 0]);
  });

  test('ignores a slow answer about the link before', async () => {
    const slow = Promise.withResolvers<never>();
    service.getShared.mockReturnValueOnce(slow.promise);
    await openLink(kind, 'a');
    await openLink(kind, 'b');
    slow.reject(new Error('offline'));
    await passTime(0);
    expect(isShown('Item b')).toBe(true);
  });

  test('is saved once, cannot be dismissed meanwhile, and changes lists and counts', async () => {
    const keys = [FOLDERS_KEY, ['studySets', 'recent'], ['folderStudySets', 'science']];
    for (const key of keys) app.queries.setQueryData(key, {});
    const answer = holdSave();
    await openLink(kind, 'a');

    act(() => [1, 2].forEach(() => control(saveButton).click()));
    await press(`${dialog}.backdrop_button`);
    await press(`${dialog}.close_button`);
    fireEvent.keyDown(globalThis.document.body, { key: 'Escape' });
    expect(isOpen()).toBe(true);

    // An answer that doesn't name the copy opens nothing.
    answer.resolve({});
    await passTime(0);
    expect(service.addSharedToLibrary.mock.calls).toEqual([[{ id: 'a', wishKey: expect.any(String) as string }]]);
    expect(keys.map((key) => app.queries.getQueryState(key)?.isInvalidated)).toEqual([true, true, true]);
    expect([isOpen(), isShown(saved)]).toEqual([false, true]);
    expect(studySets.get).not.toHaveBeenCalled();
  });

  test('stays for another try after a refused save, and says so inside the dialog', async () => {
    service.addSharedToLibrary.mockRejectedValueOnce(new Error('offline'));
    service.addSharedToLibrary.mockResolvedValueOnce({});
    await openLink(kind, 'a');
    await press(saveButton);
    expect(control(saveButton).closest('[aria-modal]')?.textContent).toContain(refused);
    expect(eventCount('api_error_shown')).toBe(reportsPerFailure);

    await press(saveButton);
    expect(isOpen()).toBe(false);
    const [first, second] = service.addSharedToLibrary.mock.calls;
    expect(second).toEqual(first);
  });

  test('leaves a link that arrived during the save on show', async () => {
    const answer = holdSave();
    await openLink(kind, 'a');
    await press(saveButton);
    await openLink(kind, 'b');
    answer.resolve({});
    await passTime(0);

    expect(isShown('Item b')).toBe(true);
    expect(control(saveButton).getAttribute('aria-disabled')).toBeNull();
  });
});

test('a saved set that cannot be opened says so', async () => {
  studySets.addSharedToLibrary.mockResolvedValue({ studySet: { _id: 'copy' } });
  studySets.get.mockRejectedValue(new Error('offline'));
  await openLink('set', 'a');
  await press('sharing.shared_study_set_dialog.add_to_library_button');

  expect(studySets.get).toHaveBeenCalledWith({ id: 'copy' });
  expect([isShown('Item a'), isShown('Error')]).toEqual([false, true]);
});

test('an empty folder says so, and its dialog counts as viewed once however many links it shows', async () => {
  await openLink('folder', 'a');
  await openLink('folder', 'b');
  expect([isShown('Includes 0 study sets'), isShown('This folder has no study sets yet.')]).toEqual([true, true]);
  expect(eventCount('dialog_viewed')).toBe(1);
});

test.each([
  [
    [0, 0.5, 0.999, 0],
    [35, 68, 100, 35],
  ],
  [
    [0, 0, 0, 0.67, 0.5, 0],
    [35, 35, 80, 79],
  ],
  [
    [0, 0, 0, 0, 0.999, 0.999],
    [35, 35, 35, 100],
  ],
])('the draws %j give preview bars of %j', (draws, widths) => {
  expect(previewBarWidths(() => draws.shift() ?? NaN)).toEqual(widths);
});
