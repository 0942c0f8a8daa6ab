import { StyleSheet, View } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';
import type { Hosting, WebFrameProps } from '@/platform/media/WebFrame.types';

const LOADABLE_ORIGINS = ['https://*', 'http://*', 'about:*'];

function isSameOrigin(sender: string, url: string) {
  try {
    return new URL(sender).origin === new URL(url).origin;
  } catch {
    return false;
  }
}

function hostingProps({ script, isOwnPage, onNavigate, onLinkOut, onCrash }: Hosting): WebViewProps {
  return {
    injectedJavaScriptBeforeContentLoaded: script,
    // What this list refuses, the web view would hand to another app without asking.
    originWhitelist: ['*'],
    scrollEnabled: true,
    allowsLinkPreview: false,
    webviewDebuggingEnabled: false,
    onShouldStartLoadWithRequest({ url, isTopFrame }) {
      // Android doesn't say which frame asks.
      const mayLoad = isTopFrame === false || isOwnPage(url);
      if (!mayLoad) onLinkOut(url);
      return mayLoad;
    },
    onOpenWindow: ({ nativeEvent }) => onLinkOut(nativeEvent.targetUrl),
    onNavigationStateChange: ({ url }) => onNavigate(url),
    onRenderProcessGone: () => onCrash(),
    onContentProcessDidTerminate: () => onCrash(),
  };
}

/** A web page on a transparent ground. */
export function WebFrame({
  url,
  title,
  standalone = false,
  hosting,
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
        {...(hosting && hostingProps(hosting))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: 'transparent' } });
