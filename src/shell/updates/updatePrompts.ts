import * as z from 'zod/mini';
import { initializeI18n } from '@/core/localisation/i18n';
import { translate } from '@/core/localisation/translate';
import { buildSettings } from '@/platform/system/buildSettings';
import { showAlert } from '@/platform/view/alert';
import { api } from '@/service/api';
import { getCurrentAppVersion, isForceUpdateNeeded, isOptionalUpdateAvailable } from '@/shell/updates/appVersion';
import { openStoreListing } from '@/ui/storeReview/storeListing';

const versionLimits = () => z.object({ min_android: z.string(), latest_android: z.string() });

function offerUpdate() {
  showAlert(
    translate('Update Available'),
    translate('A new version of Kestova AI is available. Would you like to update now?'),
    [
      { text: translate('Later'), style: 'cancel' },
      { text: translate('Update'), onPress: openStoreListing },
    ],
    { cancelable: true },
  );
}

export function createUpdatePrompts() {
  let isForced = false;
  let isForcedAlertShown = false;

  function insistIfForced() {
    if (!isForced || isForcedAlertShown) return;
    isForcedAlertShown = true;
    const onClosed = () => (isForcedAlertShown = false);
    const update = () => {
      onClosed();
      return openStoreListing();
    };
    showAlert(
      translate('Update Required'),
      translate('A new version of Kestova AI is required. Please update to continue.'),
      [{ text: translate('Update'), onPress: update }],
      // Android takes an alert away when another one opens.
      { cancelable: false, onDismiss: onClosed },
    );
  }

  async function checkForUpdates(): Promise<void> {
    if (buildSettings.appVariant !== 'production') return;
    try {
      // The check starts with the app, and an alert can't change its language once it shows.
      const [{ data }] = await Promise.all([api.public.getAppVersion(), initializeI18n().catch(() => {})]);
      const { min_android: minimum, latest_android: latest } = versionLimits().parse(data);
      const current = getCurrentAppVersion();
      isForced ||= isForceUpdateNeeded(current, minimum);
      if (isForced) insistIfForced();
      else if (isOptionalUpdateAvailable(current, minimum, latest)) offerUpdate();
    } catch (error) {
      console.error('ERROR - Error checking for updates:', error);
    }
  }

  return { checkForUpdates, insistIfForced };
}
