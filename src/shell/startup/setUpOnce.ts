// Any other module runs when it is first used, which would be too late for these: they listen, read or refuse to start.
import '@/platform/input/earlyListeners';
import '@/service/addresses';
import '@/ui/haptics/hapticsManager';
import '@/ui/sound/useSoundEffects';
import { Dimensions, I18nManager } from 'react-native';
import { installErrorReporter } from '@/core/errorLog/errorLog';
import { notifications } from '@/platform/system/notifications';
import { lockToPortrait } from '@/platform/system/orientation';
import { holdSplash } from '@/platform/system/splash';
import { isTabletWindow } from '@/ui/layout/useIsTablet';

/** What has to be in place before anything is drawn. */
export function setUpOnce() {
  installErrorReporter();
  holdSplash();

  // Every language is laid out left to right.
  I18nManager.allowRTL(false);
  I18nManager.forceRTL(false);

  if (!isTabletWindow(Dimensions.get('window'))) lockToPortrait();
  notifications.presentInForeground();
}
