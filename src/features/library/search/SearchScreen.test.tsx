import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, screen } from '@testing-library/react';
import type { StudySet } from '@/contract/models/studySet';
import { analyticsClient } from '@/core/analytics/client';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import type { RootStackParams } from '@/core/navigation/routes';
import { visibleMethodCount } from '@/features/library/search/rowMethods';
import { SearchScreen } from '@/features/library/search/SearchScreen';
import { fakeService } from '@/service/testing/fakeService';
import { control, passTime, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/service/api');
jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));

const service = fakeService.studySets;
const analytics = jest.mocked(analyticsClient!);
const Stack = createNativeStackNavigator<RootStackParams>();
const Blank = () => null;
const NETWORK_ERROR = 'Network error. Check your connection and try again.';

const named = (name: string) => ({ _id: name, name, studyMethods: { quiz: true, personalTutor: true } }) as StudySet;
const rows = () =>
  screen.queryAllByTestId('search-result').map((row) => row.querySelector('button')?.getAttribute('aria-label'));
const events = (name: string) =>
  analytics.capture.mock.calls.filter(([event]) => event === name).map(([, facts]) => facts);

async function openSearch() {
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Infinity } } });
  renderWithKit(
    <QueryClientProvider client={cache}>
      <NavigationContainer ref={rootNavigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Search" component={SearchScreen} />
          <Stack.Screen name="StudySet" component={Blank} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  await passTime(1);
}

/** The search is sent by the render that follows the time, and the cache hands its answer on through a timer. */
async function pause(ms: number) {
  await passTime(ms);
  await passTime(0);
}

async function type(value: string, pauseMs = 300) {
  fireEvent.change(screen.getByRole('searchbox'), { target: { value } });
  await pause(pauseMs);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  service.list.mockResolvedValue({ studySets: [named('Recent')], hasMore: false });
  service.search.mockResolvedValue([named('Biology'), named('Biochemistry')]);
});
afterEach(() => jest.useRealTimers());

test('a pause in the typing sends the query as typed, and blanks send nothing', async () => {
  await openSearch();
  for (const text of [' b', ' bi', ' bio ']) await type(text, 299);
  expect(screen.getByText('Searching...')).toBeTruthy();
  await pause(1);

  expect(rows()).toEqual(['Biology', 'Biochemistry']);
  expect(events('search_performed')).toEqual([{ surface: 'search_screen', query_length: 3, results_count: 2 }]);

  await type('  ');
  expect(screen.getByText('Recents')).toBeTruthy();
  expect(rows()).toEqual(['Recent']);
  expect(service.search.mock.calls).toEqual([[{ query: ' bio ' }]]);
});

test.each([
  ['answer', 'bio', ['Biology', 'Biochemistry']],
  ['failure', 'bio', ['Biology', 'Biochemistry']],
  ['answer', '', ['Recent']],
])('a late %s for "bi" leaves what "%s" shows', async (outcome, newer, shown) => {
  jest.spyOn(console, 'error').mockImplementation();
  const late = Promise.withResolvers<StudySet[]>();
  service.search.mockReturnValueOnce(late.promise);
  await openSearch();
  await type('bi');
  await type(newer);

  if (outcome === 'answer') late.resolve([named('Bison')]);
  else late.reject(new Error('offline'));
  await pause(0);
  expect(rows()).toEqual(shown);
});

test('the last results stay while the next are fetched; an answer that is no list counts as none', async () => {
  await openSearch();
  await type('bio');
  service.search.mockResolvedValue({} as never);
  await type('biox', 299);
  expect(rows()).toHaveLength(2);

  await pause(1);
  expect(screen.getByText('No results found for "biox"')).toBeTruthy();
  expect(events('component_viewed')).toEqual([{ component: 'search.results.empty_state' }]);
});

test('recents and searches that failed can each be tried again', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  service.list.mockRejectedValueOnce(new Error('offline'));
  service.search.mockRejectedValueOnce(new Error('offline'));
  await openSearch();
  fireEvent.click(screen.getByRole('button', { name: 'Retry' }));
  await pause(1);
  expect(rows()).toEqual(['Recent']);

  await type('bio');
  expect(screen.getByText(NETWORK_ERROR)).toBeTruthy();
  expect(events('api_error_shown')).toHaveLength(1);
  fireEvent.click(screen.getByRole('button', { name: 'Retry' }));
  expect(screen.queryByText(NETWORK_ERROR)).toBeNull();
  await pause(300);
  expect(rows()).toEqual(['Biology', 'Biochemistry']);
});

test.each([
  ['a failure', 'biox'],
  ['an emptied query', ''],
])('results that %s took away stay away during the next search', async (_, query) => {
  jest.spyOn(console, 'error').mockImplementation();
  await openSearch();
  await type('bio');
  service.search.mockRejectedValue(new Error('offline'));
  await type(query);
  service.search.mockReturnValue(new Promise(() => {}));
  await type('bio');
  expect([rows(), service.search.mock.lastCall]).toEqual([[], [{ query: 'bio' }]]);
  expect(screen.getByText('Searching...')).toBeTruthy();
});

test('a row opens its set and a method its tab; only results of a search are reported', async () => {
  await openSearch();
  fireEvent.click(control('search.result_row.open_button'));
  expect(rootNavigationRef.getCurrentRoute()?.params).toEqual({ studySetData: named('Recent') });
  act(() => rootNavigationRef.goBack());

  await type('bio');
  fireEvent.click(screen.getAllByRole('button', { name: 'Personal Tutor' })[1]!);
  expect(rootNavigationRef.getCurrentRoute()?.params).toEqual({
    studySetData: named('Biochemistry'),
    initialTab: 'tutorLesson',
  });
  expect(events('search_result_opened')).toEqual([{ result_type: 'study_set', position: 1 }]);
});

test.each([
  [0, 100, 7],
  [388, 100, 7],
  [387, 100, 5],
  [330, 100, 4],
  [330, 330, 0],
])('a row %i wide with a name %i wide shows %i of seven methods', (row, name, shown) => {
  expect(visibleMethodCount(7, { row, name, badge: 60 })).toBe(shown);
});
