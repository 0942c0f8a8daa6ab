import { CommonActions, StackActions } from '@react-navigation/native';
import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import { analyticsClient } from '@/core/analytics/client';
import { removeRootRoute, rootRoutes } from '@/core/navigation/removeRootRoute';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { FeatureType } from '@/ui/sheets/featureType';
import { useModal } from '@/ui/sheets/useModal';
import { control } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));

const events = () => jest.mocked(analyticsClient!).capture.mock.calls;
beforeEach(() => jest.clearAllMocks());

const DELETE = { type: FeatureType.FOLDER, onDelete: () => {} };
const PROMPT = { title: 'Your name', confirmText: 'Save', onConfirm: () => {} };
const never = () => new Promise(() => {});
const goBack = () => act(() => rootNavigationRef.goBack());

function pendingCall() {
  let finish = () => {};
  const promise = new Promise<void>((resolve) => (finish = resolve));
  return { call: () => promise, finish: () => act(() => Promise.resolve(finish())) };
}

test('the accessor needs its provider', () => {
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => renderHook(useModal)).toThrow('useModal must be used within a ModalProvider');
});

test.each([
  ['Cancel', () => fireEvent.click(control('library.purge.cancel_button')), []],
  ['going back', goBack, [['dialog_dismissed', { dialog: 'library.purge', method: 'swipe' }]]],
])('%s closes the sheet and tells the opener once', async (_way, close, dismissals) => {
  const app = renderWithSheets();
  const onClose = jest.fn();
  await app.open('delete', { ...DELETE, analyticsId: 'library.purge' }, onClose);

  close();

  expect(app.routeNames()).toEqual(['MainApp']);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(events()).toEqual([['dialog_viewed', { dialog: 'library.purge' }], ...dismissals]);
});

test.each([
  ['on top', () => {}, ['MainApp', 'ActionSheet']],
  ['covered', () => rootNavigationRef.navigate('Settings'), ['MainApp', 'Settings', 'ActionSheet']],
])('a new sheet silently replaces one that is %s', async (_place, cover, routes) => {
  const app = renderWithSheets();
  const onClose = jest.fn();
  await app.open('delete', DELETE, onClose);
  act(cover);
  await app.open('textPrompt', PROMPT);

  expect(app.routeNames()).toEqual(routes);
  expect(onClose).not.toHaveBeenCalled();
  expect(events().map(([event]) => event)).toEqual(['dialog_viewed', 'dialog_viewed']);
});

test('a save that ends after its sheet was dismissed leaves the next sheet open', async () => {
  const app = renderWithSheets();
  const deletion = pendingCall();
  await app.open('delete', { ...DELETE, onDelete: deletion.call });
  fireEvent.click(control('sheets.delete_sheet.confirm_button'));
  goBack();
  await app.open('textPrompt', PROMPT);

  await deletion.finish();

  expect(screen.getByRole('dialog', { name: 'Your name' })).toBeTruthy();
});

test('a screen that is deleted from its own sheet leaves from beneath it', async () => {
  const app = renderWithSheets();
  act(() => rootNavigationRef.navigate('Settings'));
  const screenKey = rootRoutes()[1]!.key;
  await app.open('delete', { ...DELETE, onDelete: () => removeRootRoute(screenKey) });

  await act(() => Promise.resolve(control('sheets.delete_sheet.confirm_button').click()));

  expect(app.routeNames()).toEqual(['MainApp']);
});

describe('while a reset runs', () => {
  type App = ReturnType<typeof renderWithSheets>;
  const resetTo = (name: string) => rootNavigationRef.dispatch(CommonActions.reset({ routes: [{ name }] }));
  const completeSwipe = () => rootNavigationRef.dispatch({ ...StackActions.pop(), source: rootRoutes()[1]?.key });

  test.each<[string, (app: App) => void, string[]]>([
    ['going back is refused', () => rootNavigationRef.goBack(), ['MainApp', 'ActionSheet']],
    ['another reset of the stack is refused', () => resetTo('Settings'), ['MainApp', 'ActionSheet']],
    ['signing out passes', () => resetTo('SignIn'), ['SignIn']],
    ['the opener closes it', (app) => app.hideModal(), ['MainApp']],
    ['a swipe that the phone has completed passes', completeSwipe, ['MainApp']],
  ])('%s', async (_name, attempt, routes) => {
    const app = renderWithSheets();
    await app.open('reset', { onReset: never });
    fireEvent.click(control('sheets.reset_sheet.confirm_button'));

    act(() => attempt(app));

    expect(app.routeNames()).toEqual(routes);
  });

  test('a new sheet replaces it and is not locked', async () => {
    const app = renderWithSheets();
    await app.open('reset', { onReset: never });
    fireEvent.click(control('sheets.reset_sheet.confirm_button'));
    await app.open('textPrompt', PROMPT);
    expect(screen.getByRole('dialog', { name: 'Your name' })).toBeTruthy();

    goBack();

    expect(app.routeNames()).toEqual(['MainApp']);
  });
});
