import { phone as mockPhone } from './support/phone';
import { act } from '@testing-library/react-native';
import type { StudySet } from '@/contract/models/studySet';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { control, createUser, launchAs, see, service } from './support/app';

jest.mock('expo/fetch', () => {
  const { fetch } = jest.requireActual<{ fetch: typeof globalThis.fetch }>('expo/fetch');
  const reach: typeof fetch = (...request) =>
    mockPhone.isInTunnel ? Promise.reject(new TypeError('Network request failed')) : fetch(...request);
  return { fetch: reach };
});

function pass(isInTunnel: boolean) {
  mockPhone.isInTunnel = isInTunnel;
  return act(() => mockPhone.networkListeners.forEach((tell) => tell(mockPhone.network())));
}

test('notes that could not be loaded in a tunnel load by themselves behind it', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const user = await createUser();
  const notes = { content: 'Power is work in a time.', keypoints: [] };
  const added = await service.testSwitch('study/set', { userId: user.id, name: 'Circuits', notes });
  const { id, name } = (await added.json()) as { id: string; name: string };
  await launchAs(user);
  await control('library.study_set_card.more_button');

  await pass(true);
  await act(() => rootNavigationRef.navigate('Notes', { studySetData: { _id: id, name } as StudySet }));
  await see('Failed to load notes');
  await pass(false);
  await see(/Power is work/);
});
