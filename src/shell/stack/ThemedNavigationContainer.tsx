import { DarkTheme, DefaultTheme, NavigationContainer, type InitialState } from '@react-navigation/native';
import { useEffect, useState, type ReactNode } from 'react';
import { useScreenTracking } from '@/core/analytics/useScreenTracking';
import { openRoute, rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { onLink, takeLaunchLink } from '@/platform/otherApps/links';
import { setRootBackground } from '@/platform/system/colorScheme';
import { linkedRoute } from '@/shell/links/linkedRoute';
import { useTheme, useThemeColors } from '@/ui/theme/useTheme';

export function ThemedNavigationContainer({ children }: { children: ReactNode }) {
  const theme = useNavigationTheme();
  const launch = useLinks();
  const { onReady, onStateChange } = useScreenTracking();

  // The container answers a phone's back button itself; this gives it a browser's.
  const [canGoBack, setCanGoBack] = useState(false);
  useBackHandler(canGoBack, () => rootNavigationRef.goBack(), { lowest: true });

  function handleStateChange() {
    setCanGoBack(rootNavigationRef.canGoBack());
    onStateChange();
  }

  return (
    launch && (
      <NavigationContainer
        ref={rootNavigationRef}
        theme={theme}
        initialState={launch.state}
        documentTitle={{ enabled: false }}
        onReady={onReady}
        onStateChange={handleStateChange}
      >
        {children}
      </NavigationContainer>
    )
  );
}

function useNavigationTheme() {
  const { isDark, isThemeReady } = useTheme();
  const { background, light } = useThemeColors();

  // Not before the stored theme is known, or a dark app would begin with a light frame.
  useEffect(() => {
    if (isThemeReady) setRootBackground(background);
  }, [isThemeReady, background]);

  const stock = isDark ? DarkTheme : DefaultTheme;
  return { ...stock, colors: { ...stock.colors, background, card: light } };
}

function openRouteOf(link: string) {
  const route = linkedRoute(link);
  if (route) openRoute(route.name, route.params);
}

/**
 * Follows the links that open a route, and answers the state to start in once the launch link is known.
 * The container's own linking is not used: in a browser it would put routes and their tokens into the address.
 */
function useLinks() {
  const [launch, setLaunch] = useState<{ state: InitialState | undefined }>();

  useEffect(() => {
    void takeLaunchLink()
      .then(linkedRoute, () => undefined)
      .then((route) => setLaunch({ state: route && { routes: [route] } }));
    return onLink(openRouteOf);
  }, []);

  return launch;
}
