import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsClient } from '@/core/analytics/client';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import type { RootScreenProps } from '@/core/navigation/routes';
import { useStudySetCreation } from '@/features/creation/StudySetCreationProvider';
import { labHostScript, parseLabHostMessage } from '@/features/lab/host/hostProtocol';
import { LabScreenOverlay } from '@/features/lab/host/LabScreenOverlay';
import { usePageLoad } from '@/features/lab/host/usePageLoad';
import { isLabPageUrl, labAppUrl } from '@/features/lab/labAddresses';
import { LAB_APP_COPY } from '@/features/lab/labApps';
import { setLabProgressLabel } from '@/features/lab/progressLabels';
import { shareOrCopy } from '@/features/library/sharing/shareOrCopy';
import { inertProps } from '@/platform/input/inert';
import { WebFrame } from '@/platform/media/WebFrame';
import { openInAppBrowser } from '@/platform/otherApps/inAppBrowser';
import { themedStyles } from '@/ui/theme/themedStyles';
import { useTheme } from '@/ui/theme/useTheme';
import { useToast } from '@/ui/toasts/useToast';

function ignoreFailure() {}

function openWebLink(url: string) {
  if (/^https?:\/\//.test(url)) openInAppBrowser(url).catch(ignoreFailure);
}

/** Made once: an open page keeps the theme and the language that it was given. */
function useHostScript() {
  const { effectiveTheme: theme } = useTheme();
  const locale = useLocale();
  const [script] = useState(() =>
    labHostScript({ theme, locale, analyticsDistinctId: analyticsClient?.getDistinctId() || undefined }),
  );
  return script;
}

/** Hosts one Lab page, and does what it asks for. */
export function LabAppScreen({ route, navigation }: RootScreenProps<'LabApp'>) {
  const { app } = route.params;
  const translate = useTranslate();
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const { showToast } = useToast();
  const { startFromText } = useStudySetCreation();
  const script = useHostScript();
  const [{ state, generation, url }, report] = usePageLoad(labAppUrl(app));
  const isCovered = state !== 'ready';

  // A page goes on running beneath a set that it led to, and must not close that.
  function close() {
    if (navigation.isFocused()) navigation.goBack();
  }

  function handleMessage(text: string) {
    const message = parseLabHostMessage(text);
    switch (message?.type) {
      case 'ready':
        return report({ type: 'ready' });
      case 'close':
        return close();
      case 'share':
        return void shareOrCopy(message.url, showToast, message.title).catch(ignoreFailure);
      case 'make_study_set':
        return startFromText(message.text);
      case 'progress':
        return void setLabProgressLabel(message.app, message.label);
    }
  }

  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <View style={styles.fill}>
        <View aria-hidden={isCovered} {...inertProps(isCovered)} style={styles.fill}>
          <WebFrame
            key={generation}
            url={url}
            title={translate(LAB_APP_COPY[app].title)}
            hosting={{
              script,
              isOwnPage: isLabPageUrl,
              onNavigate: (address) => report({ type: 'navigated', url: address }),
              onLinkOut: openWebLink,
              onCrash: () => report({ type: 'crashed' }),
            }}
            onMessage={handleMessage}
            onError={() => report({ type: 'failed' })}
            style={styles.fill}
          />
        </View>
        {isCovered && (
          <LabScreenOverlay
            app={app}
            hasFailed={state === 'failed'}
            onClose={close}
            onRetry={() => report({ type: 'retried' })}
          />
        )}
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.surfacePage },
  fill: { flex: 1 },
}));
