import { useEffect } from 'react';
import { markFirstScreenDone, useIsFirstScreenDone } from '@/core/firstScreen';
import { useAuth } from '@/features/account/session/useAuth';
import { prefetchLibrary } from '@/features/library/data/prefetchLibrary';
import { useCardsCode } from '@/features/library/list/cardsCode';
import { storage } from '@/platform/storage/storage';
import { preloadApi } from '@/service/loadLink';
import { queryClient } from '@/service/queryClient';
import { SearchScreen, SettingsScreen, SignInRoute, StudySetScreen } from '@/shell/stack/earlyScreens';
import { preloadIcons } from '@/ui/icons/KestovaIcon';
import { preloadActionSheets } from '@/ui/sheets/LazyActionSheet';

const LOOK_EVERY_MS = 300;
const LONGEST_WAIT_MS = 5000;

/** Guesses the first screen from the last visit, and fetches its code while the providers mount. */
export async function preloadFirstScreen() {
  const [user, hasCompletedOnboarding] = await Promise.all([
    storage.get('kestova_user').catch(() => null),
    storage.get('has_completed_onboarding').catch(() => null),
  ]);
  if (user) {
    preloadApi();
    void useCardsCode.preload();
  } else if (hasCompletedOnboarding) {
    void SignInRoute.preload();
  }
}

/** Asks for the library before the home is drawn, and for what the next screens need once the first one is done. */
export function useLoadAhead(splashHidden: boolean) {
  const userId = useAuth().user?.id;

  useEffect(() => {
    if (userId) prefetchLibrary(queryClient);
  }, [userId]);

  useEffect(() => {
    if (!splashHidden) return;
    let waited = 0;
    let quietLooks = 0;
    const timer = setInterval(() => {
      waited += LOOK_EVERY_MS;
      // At the first quiet look the answers may not be drawn yet.
      quietLooks = queryClient.isFetching() > 0 ? 0 : quietLooks + 1;
      if (quietLooks < 2 && waited < LONGEST_WAIT_MS) return;
      clearInterval(timer);
      markFirstScreenDone();
    }, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [splashHidden]);

  const isFirstScreenDone = useIsFirstScreenDone();
  useEffect(() => {
    if (!isFirstScreenDone) return;
    const ofUser = [StudySetScreen.preload, preloadActionSheets, SearchScreen.preload, SettingsScreen.preload];
    // Signing out must work without a connection.
    void fetchInTurn([preloadIcons, ...(userId ? ofUser : []), SignInRoute.preload]);
  }, [userId, isFirstScreenDone]);
}

/** Asking for the scripts of several screens at once would hold up a swipe that has begun. */
async function fetchInTurn(preloads: (() => Promise<void>)[]) {
  for (const preload of preloads) await preload();
}
