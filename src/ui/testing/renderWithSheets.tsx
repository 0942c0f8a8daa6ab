import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act } from '@testing-library/react';
import type { ReactElement, ReactNode } from 'react';
import { rootRoutes } from '@/core/navigation/removeRootRoute';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import type { RootStackParams } from '@/core/navigation/routes';
import { RootPortalProvider } from '@/ui/portal/RootPortalProvider';
import { ActionSheetScreen } from '@/ui/sheets/ActionSheetScreen';
import { createModalStore } from '@/ui/sheets/modalStore';
import type { ModalProps, ModalType } from '@/ui/sheets/modalTypes';
import { NativeSheetScreen } from '@/ui/sheets/NativeSheetScreen';
import { formSheetOptions } from '@/ui/sheets/sheetOptions';
import { ModalContext } from '@/ui/sheets/useModal';
import { renderWithKit } from '@/ui/testing/renderWithKit';

const Stack = createNativeStackNavigator<RootStackParams>();
const Blank = () => null;

/**
 * Renders `content` as the "MainApp" screen of a root stack with both sheet routes, "Settings" and "SignIn".
 * `around` adds providers above the navigator, where sheets see them too.
 */
export function renderWithSheets(content: ReactNode = null, around = (app: ReactElement) => app) {
  const modals = createModalStore();
  const queries = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Infinity } } });

  const app = (screen: ReactNode) => (
    <QueryClientProvider client={queries}>
      <ModalContext value={modals}>
        <NavigationContainer ref={rootNavigationRef}>
          <RootPortalProvider>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              <Stack.Screen name="MainApp">{() => screen}</Stack.Screen>
              <Stack.Screen name="Settings" component={Blank} />
              <Stack.Screen name="SignIn" component={Blank} />
              <Stack.Group screenOptions={({ theme }) => formSheetOptions(theme)}>
                <Stack.Screen name="ActionSheet" component={ActionSheetScreen} />
                <Stack.Screen name="NativeSheet" component={NativeSheetScreen} />
              </Stack.Group>
            </Stack.Navigator>
          </RootPortalProvider>
        </NavigationContainer>
      </ModalContext>
    </QueryClientProvider>
  );
  const { rerender, unmount } = renderWithKit(around(app(content)));

  return {
    ...modals.operations,
    queries,
    unmount,
    rerender: (screen: ReactNode) => rerender(around(app(screen))),
    routeNames: () => rootRoutes().map(({ name }) => name),
    /** Opens an action sheet and waits for its code. */
    async open<Type extends ModalType>(type: Type, props: ModalProps<Type>, onClose?: () => void) {
      act(() => modals.operations.showModal(type, props, onClose));
      await act(() => import('@/ui/sheets/actionSheets/ActionSheetContent'));
    },
  };
}
