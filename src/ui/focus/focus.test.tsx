import { act } from '@testing-library/react';
import { analyticsClient } from '@/core/analytics/client';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { isRouteFocusedBeneathSheets } from '@/ui/focus/isRouteFocusedBeneathSheets';
import { useComponentViewed } from '@/ui/focus/useComponentViewed';
import { useScreenFocusEffect } from '@/ui/focus/useScreenFocusEffect';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));
beforeEach(() => jest.clearAllMocks());

const route = (name: string) => ({ name, key: name });
const tabs = { ...route('MainApp'), state: { index: 0, routes: [route('StudySets'), route('Lab')] } };

test.each([
  [
    [tabs, route('NativeSheet'), route('ActionSheet')],
    ['MainApp', 'StudySets'],
  ],
  [[tabs, route('StudySet'), route('NativeSheet')], ['StudySet']],
  [[route('ActionSheet')], ['ActionSheet']],
  [[], []],
])('the routes focused beneath sheets, case %#', (routes, focused) => {
  const keys = ['MainApp', 'StudySets', 'Lab', 'StudySet', 'NativeSheet', 'ActionSheet'];
  expect(keys.filter((key) => isRouteFocusedBeneathSheets({ routes }, key))).toEqual(focused);
});

test('a focus effect outlasts a sheet, but not another screen', async () => {
  const steps: string[] = [];
  function effect() {
    steps.push('run');
    return () => void steps.push('clean up');
  }
  function Screen() {
    useScreenFocusEffect(effect);
    return null;
  }
  const app = renderWithSheets(<Screen />);

  await app.open('reset', { onReset() {} });
  act(app.hideModal);
  expect(steps).toEqual(['run']);

  act(() => rootNavigationRef.navigate('Settings'));
  act(() => rootNavigationRef.goBack());
  expect(steps).toEqual(['run', 'clean up', 'run']);
});

test('a component is reported at each focus, with its latest properties', () => {
  function Screen({ count }: { count: number }) {
    useComponentViewed('search.results', { count, component: 'overruled' });
    return null;
  }
  const app = renderWithSheets(<Screen count={1} />);
  app.rerender(<Screen count={2} />);
  act(() => rootNavigationRef.navigate('Settings'));
  act(() => rootNavigationRef.goBack());

  expect(jest.mocked(analyticsClient!).capture.mock.calls).toEqual(
    [1, 2].map((count) => ['component_viewed', { component: 'search.results', count }]),
  );
});
