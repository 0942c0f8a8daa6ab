import { startTransition, useEffect, useState } from 'react';
import { useAuth } from '@/features/account/session/useAuth';
import { hideSplash } from '@/platform/system/splash';
import { initialize, type StartUp } from '@/shell/startup/initialize';
import { useTheme } from '@/ui/theme/useTheme';

/**
 * Runs the start-up and hands over from the splash. `startUp` is absent until the first screen can be chosen;
 * once the splash is gone it stays, also while the session loads again.
 */
export function useStartUp() {
  const { isLoading } = useAuth();
  const { isThemeReady } = useTheme();
  const [outcome, setOutcome] = useState<StartUp>();
  const [splashHidden, setSplashHidden] = useState(false);

  if (!splashHidden && outcome && !isLoading && isThemeReady) setSplashHidden(true);

  useEffect(() => {
    // Drawn in slices, the first screen lets answers in meanwhile, and often needs no placeholders.
    void initialize().then((started) => startTransition(() => setOutcome(started)));
  }, []);

  useEffect(() => {
    if (splashHidden) hideSplash();
  }, [splashHidden]);

  return { startUp: splashHidden || !isLoading ? outcome : undefined, splashHidden };
}
