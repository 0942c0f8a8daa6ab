import { useState } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { WebFrame } from '@/platform/media/WebFrame';
import { DOCUMENT_VIEWER_URL } from '@/service/addresses';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { Notice } from '@/ui/feedback/Notice';
import { Spinner } from '@/ui/feedback/Spinner';
import { themedStyles } from '@/ui/theme/themedStyles';
import { useThemeColors } from '@/ui/theme/useTheme';

export function documentViewerUri(url: string) {
  return `${DOCUMENT_VIEWER_URL}/viewerng/viewer?embedded=true&url=${encodeURIComponent(url)}`;
}

/** A PDF or an office file, as the viewer service shows it. */
export function DocumentView({ url, name }: { url: string; name: string }) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading');

  function handleFailure() {
    console.error('ERROR - loading source file:', new Error('The viewer did not load'));
    setStatus('failed');
  }

  if (status === 'failed') {
    const message = translate('Something went wrong while downloading.');
    return <NetworkErrorView message={message} onRetry={() => setStatus('loading')} />;
  }

  return (
    <View style={styles.fill}>
      <WebFrame
        url={documentViewerUri(url)}
        title={name}
        standalone
        onLoadEnd={() => setStatus((current) => (current === 'loading' ? 'shown' : current))}
        onError={handleFailure}
        style={styles.fill}
      />
      {status === 'loading' && (
        <View style={styles.overlay}>
          <Notice figure={<Spinner color={colors.fg} />} text={translate('Loading document...')} />
        </View>
      )}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  fill: { flex: 1 },
  overlay: { position: 'absolute', inset: 0, backgroundColor: colors.surfacePage },
}));
