import { act, render } from '@testing-library/react';
import type { ReactElement, ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ThemeContext, type ThemeContextValue } from '@/ui/theme/useTheme';
import { ToastProvider } from '@/ui/toasts/ToastProvider';

type Options = { theme?: 'light' | 'dark'; topInset?: number };

/** Renders inside what every piece of the kit expects: a fixed theme, safe-area insets, gestures and toasts. */
export function renderWithKit(element: ReactElement, { theme = 'light', topInset = 0 }: Options = {}) {
  const insets = { top: topInset, right: 0, bottom: 0, left: 0 };
  const fixedTheme: ThemeContextValue = {
    theme: { id: theme, label: theme, icon: `theme-${theme}` },
    effectiveTheme: theme,
    isDark: theme === 'dark',
    isThemeReady: true,
    setTheme: () => Promise.resolve(),
    applyThemePreference: () => {},
  };

  function Providers({ children }: { children: ReactNode }) {
    return (
      <GestureHandlerRootView>
        <SafeAreaInsetsContext value={insets}>
          <ThemeContext value={fixedTheme}>
            <ToastProvider>{children}</ToastProvider>
          </ThemeContext>
        </SafeAreaInsetsContext>
      </GestureHandlerRootView>
    );
  }

  return render(element, { wrapper: Providers });
}

export function queryControl(label: string): HTMLElement | null {
  return globalThis.document.querySelector(`[data-ph-label="${label}"]`);
}

/** The control with that analytics label, which must be there. */
export function control(label: string): HTMLElement {
  const element = queryControl(label);
  if (!element) throw new Error(`No control is labelled "${label}"`);
  return element;
}

/** Under fake timers: lets timers, animations and the renders that follow from them run. */
export async function passTime(ms: number) {
  await act(() => jest.advanceTimersByTimeAsync(ms));
}
