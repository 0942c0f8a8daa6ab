import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import type { WebFrameProps } from '@/platform/media/WebFrame.types';

const LOADABLE_ORIGINS = ['https://*', 'http://*', 'about:*'];

function isSameOrigin(sender: string, url: string) {
  try {
    return new URL(sender).origin === new URL(url).origin;
  } catch {
    return false;
  }
}

/** A web page on a transparent ground. */
export function WebFrame({
  url,
  title,
  standalone = false,
  onMessage,
  onLoadStart,
  onLoadEnd,
  onError,
  style,
}: WebFrameProps) {
  return (
    <View style={style}>
      <WebView
        source={{ uri: url }}
        aria-label={title}
        originWhitelist={LOADABLE_ORIGINS}
        javaScriptEnabled
        domStorageEnabled
        sharedCookiesEnabled
        thirdPartyCookiesEnabled
        mixedContentMode="never"
        scrollEnabled={standalone}
        bounces={false}
        overScrollMode="never"
        onMessage={({ nativeEvent }) => {
          if (isSameOrigin(nativeEvent.url, url)) onMessage?.(nativeEvent.data);
        }}
        onLoadStart={() => onLoadStart?.()}
        onLoadEnd={() => onLoadEnd?.()}
        onError={() => onError?.()}
        onHttpError={() => onError?.()}
        style={styles.page}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: 'transparent' } });
