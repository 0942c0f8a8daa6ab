import { act, screen } from '@testing-library/react';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { NativeSheet, type NativeSheetProps } from '@/ui/sheets/NativeSheet';
import { nativeSheetRegistry } from '@/ui/sheets/nativeSheetRegistry';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

let calls: string[];
beforeEach(() => (calls = []));

function Sheet({ name = 'Options', visible = true, ...props }: Partial<NativeSheetProps> & { name?: string }) {
  return (
    <NativeSheet
      {...props}
      visible={visible}
      onDismiss={() => calls.push('dismissed')}
      onHidden={() => calls.push('hidden')}
    >
      <Text>{name}</Text>
    </NativeSheet>
  );
}

function show(content: React.ReactNode) {
  const app = renderWithSheets();
  app.rerender(content);
  return app;
}

test('the content follows its owner, whose close is no dismissal', () => {
  const app = show(<Sheet />);
  app.rerender(<Sheet name="Changed" />);
  expect(screen.getByText('Changed')).toBeTruthy();

  app.rerender(<Sheet visible={false} />);

  expect(app.routeNames()).toEqual(['MainApp']);
  expect(calls).toEqual(['hidden']);
});

test('a dismissed sheet stays closed until `visible` has been false', () => {
  const app = show(<Sheet />);
  act(() => rootNavigationRef.goBack());
  app.rerender(<Sheet name="Changed" />);
  expect(calls).toEqual(['dismissed', 'hidden']);
  expect(app.routeNames()).toEqual(['MainApp']);

  app.rerender(<Sheet visible={false} />);
  app.rerender(<Sheet />);
  expect(app.routeNames()).toEqual(['MainApp', 'NativeSheet']);
});

test('a sheet that is not dismissible refuses back, yet goes with its owner', () => {
  const app = show(<Sheet />);
  app.rerender(<Sheet dismissible={false} />);
  act(() => rootNavigationRef.goBack());
  expect(app.routeNames()).toEqual(['MainApp', 'NativeSheet']);

  app.rerender(null);

  expect(app.routeNames()).toEqual(['MainApp']);
  expect(calls).toEqual(['hidden']);
});

test('the lower of two sheets leaves from beneath, and the wait ends with the upper one', async () => {
  const pair = (lower: boolean, upper: boolean) => (
    <>
      <Sheet name="Lower" visible={lower} />
      <Sheet name="Upper" visible={upper} />
    </>
  );
  const app = show(pair(true, true));
  const allHidden = jest.fn();
  void nativeSheetRegistry.whenAllHidden().then(allHidden);

  await act(() => Promise.resolve(app.rerender(pair(false, true))));
  expect(screen.queryByText('Lower')).toBeNull();
  expect(screen.getByText('Upper')).toBeTruthy();
  expect(allHidden).not.toHaveBeenCalled();

  await act(() => Promise.resolve(app.rerender(pair(false, false))));
  expect(app.routeNames()).toEqual(['MainApp']);
  expect(allHidden).toHaveBeenCalled();
});

test('a sheet opened again before its old screen has gone stays, and its owner hears nothing', () => {
  function Reopening({ isAsked }: { isAsked: boolean }) {
    const [isBack, setIsBack] = useState(false);
    // eslint-disable-next-line react-hooks/set-state-in-effect -- opens again in the very next render
    useEffect(() => setIsBack(isAsked), [isAsked]);
    return <Sheet visible={!isAsked || isBack} />;
  }
  const app = show(<Reopening isAsked={false} />);

  app.rerender(<Reopening isAsked />);

  expect(app.routeNames()).toEqual(['MainApp', 'NativeSheet']);
  expect(screen.getByText('Options')).toBeTruthy();
  expect(calls).toEqual([]);
});
