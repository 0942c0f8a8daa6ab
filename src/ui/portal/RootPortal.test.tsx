import { useRoute } from '@react-navigation/native';
import { render, screen } from '@testing-library/react';
import { RootPortal } from '@/ui/portal/RootPortal';
import { RootPortalProvider } from '@/ui/portal/RootPortalProvider';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

test('portals are drawn after the app, in the order in which they first came', () => {
  const app = (first: string | null) => (
    <RootPortalProvider>
      {first && <RootPortal id="first">{first}</RootPortal>}
      <RootPortal id="second">B</RootPortal>
      app:
    </RootPortalProvider>
  );
  const { container, rerender } = render(app('A'));

  const drawn = ['a', null, 'A'].map((first) => {
    rerender(app(first));
    return container.textContent;
  });

  expect(drawn).toEqual(['app:aB', 'app:B', 'app:BA']);
});

test("a portal's content keeps the route of its origin", () => {
  const RouteName = () => <p>{useRoute().name}</p>;
  renderWithSheets(
    <RootPortal id="name">
      <RouteName />
    </RootPortal>,
  );
  expect(screen.getByText('MainApp')).toBeTruthy();
});

test('a portal needs its provider', () => {
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => render(<RootPortal id="lost">x</RootPortal>)).toThrow(
    'RootPortal must be used within a RootPortalProvider',
  );
});
