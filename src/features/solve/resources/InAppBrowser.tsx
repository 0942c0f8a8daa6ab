import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import { extractDomain, extractYouTubeId, webAddress } from '@/features/solve/resources/links';
import { VideoFrame } from '@/features/solve/resources/VideoFrame';
import { ForeignPage } from '@/platform/media/ForeignPage';
import type { PageCommands, PagePlace } from '@/platform/media/ForeignPage.types';
import { IconButton } from '@/ui/controls/IconButton';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { Spinner } from '@/ui/feedback/Spinner';
import { ArrowBack } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = { visible: boolean; url: string; onClose: () => void; accentColor?: string };

/** Shows a resource over the app. Mount it for each opening. */
export function InAppBrowser({ visible, url, onClose, accentColor }: Props) {
  const styles = useStyles();
  const { brand } = useThemeColors();
  const translate = useTranslate();
  const insets = useSafeAreaInsets();
  const page = useRef<PageCommands>(null);
  const [place, setPlace] = useState<PagePlace>({ url, canGoBack: false });
  const [load, setLoad] = useState<'first' | 'later' | 'done'>('first');

  const videoId = extractYouTubeId(url);
  const address = videoId ? undefined : webAddress(url);
  const domain = extractDomain(place.url);
  const accent = accentColor ?? brand;

  return (
    <WindowLayer
      aria-label={domain}
      visible={visible}
      animationType="slide"
      presentationStyle="pageSheet"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <View style={[styles.sheet, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
        <View style={styles.header}>
          <View style={styles.side}>
            <IconButton
              ph-label="solve.in_app_browser.close_button"
              aria-label={translate('Close')}
              hitSlop={2}
              onPress={onClose}
            >
              <KestovaIcon name="close" size={ICON_SIZE.control} />
            </IconButton>
          </View>
          <Text role="heading" numberOfLines={1} style={styles.domain}>
            {domain}
          </Text>
          <View style={styles.side}>
            {!videoId && (
              <>
                <IconButton
                  ph-label="solve.in_app_browser.back_button"
                  aria-label={translate('Back')}
                  disabled={!place.canGoBack}
                  dimmed={false}
                  onPress={() => page.current?.goBack()}
                  style={!place.canGoBack && styles.unusable}
                >
                  <ArrowBack size={ICON_SIZE.small} />
                </IconButton>
                <IconButton
                  ph-label="solve.in_app_browser.reload_button"
                  aria-label={translate('Try again')}
                  onPress={() => page.current?.reload()}
                >
                  <KestovaIcon name="regenerate-loop" size={ICON_SIZE.control} />
                </IconButton>
              </>
            )}
          </View>
        </View>
        <View style={styles.body}>
          {videoId && <VideoFrame videoId={videoId} title={translate('YouTube Video')} height={240} />}
          {address && (
            <>
              <ForeignPage
                ref={page}
                url={address}
                title={domain}
                onLoadStart={() => setLoad((before) => (before === 'done' ? 'later' : before))}
                onLoadEnd={() => setLoad('done')}
                onNavigate={(now) => setPlace((before) => ({ ...now, url: now.url || before.url }))}
              />
              {load === 'first' && (
                <View style={styles.cover}>
                  <Spinner color={accent} />
                </View>
              )}
              {load !== 'done' && (
                <View testID="page-loading" style={[styles.loadingBar, { backgroundColor: accent }]} />
              )}
            </>
          )}
        </View>
      </View>
    </WindowLayer>
  );
}

const useStyles = themedStyles((colors) => ({
  sheet: { flex: 1, backgroundColor: colors.background },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: SPACE.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.lineStrong,
  },
  side: { width: 2 * MIN_TOUCH_SIZE, flexDirection: 'row' },
  domain: { flex: 1, fontSize: FONT_SIZE.footnote, fontWeight: '500', textAlign: 'center', color: colors.fgMuted },
  unusable: { opacity: 0.3 },
  body: { flex: 1, justifyContent: 'center' },
  cover: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.background,
  },
  loadingBar: { position: 'absolute', top: 0, start: 0, end: 0, height: 2 },
}));
