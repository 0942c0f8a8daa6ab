import { NavigationContainer, type InitialState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react';
import type { ComponentType } from 'react';
import { rootRoutes } from '@/core/navigation/removeRootRoute';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import type { RootScreenProps, RootStackParams } from '@/core/navigation/routes';
import type { SessionUser } from '@/features/account/session/sessionUser';
import { AuthContext, type Auth } from '@/features/account/session/useAuth';
import { SignInScreen } from '@/features/account/signIn/SignInScreen';
import { control, passTime, renderWithKit } from '@/ui/testing/renderWithKit';

const Stack = createNativeStackNavigator<RootStackParams>();
const Blank = () => null;
const succeeding = () => jest.fn<Promise<void>, string[]>().mockResolvedValue();

export const ADA: SessionUser = { id: 'ada', name: 'Ada', email: 'ada@example.org', createdAt: '2026-01-01' };

/** Opens the given routes over a session whose operations all succeed. Needs fake timers. */
export async function renderSignIn(
  routes: InitialState['routes'],
  firstUser: SessionUser | null = null,
  Screen: ComponentType<RootScreenProps<'SignIn'>> = SignInScreen,
) {
  const auth = {
    signInWithGoogle: succeeding(),
    signInWithApple: succeeding(),
    signInWithEmail: succeeding(),
    signUpWithEmail: succeeding(),
    requestPasswordReset: succeeding(),
    sendVerificationEmail: succeeding(),
  };

  const app = (user: SessionUser | null) => (
    <AuthContext value={{ ...auth, user } as unknown as Auth}>
      <NavigationContainer ref={rootNavigationRef} initialState={{ routes }}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          {user && <Stack.Screen name="MainApp" component={Blank} />}
          <Stack.Screen name="SignIn" component={Screen} />
          <Stack.Screen name="EmailSignIn" component={SignInScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    </AuthContext>
  );
  const { rerender } = renderWithKit(app(firstUser));
  await passTime(0);

  return {
    auth,
    routeNames: () => rootRoutes().map(({ name }) => name),
    async setUser(user: SessionUser) {
      rerender(app(user));
      await passTime(0);
    },
  };
}

export const captchaFrame = () => screen.getByTitle<HTMLIFrameElement>('CAPTCHA');

/** Posts a text as the captcha page would. */
export function captchaPosts(data: string) {
  const { contentWindow: source, src, ownerDocument } = captchaFrame();
  const message = new MessageEvent('message', { source, origin: new URL(src).origin, data });
  act(() => void ownerDocument.defaultView?.dispatchEvent(message));
}

export const passCaptcha = (token = 'token') => captchaPosts(JSON.stringify({ type: 'success', token }));

export const isDisabled = (label: string) => control(label).getAttribute('aria-disabled') === 'true';

export function type(label: string, value: string) {
  fireEvent.change(control(label), { target: { value } });
}

export async function press(label: string) {
  fireEvent.click(control(label));
  await passTime(0);
}

export async function pressEnterIn(label: string) {
  fireEvent.keyDown(control(label), { key: 'Enter' });
  await passTime(0);
}
