import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { ForeignPageProps } from '@/platform/media/ForeignPage.types';

export function ForeignPage({ url, title, onLoadStart, onLoadEnd, onNavigate, ref }: ForeignPageProps) {
  const page = useRef<WebView<object>>(null);
  useImperativeHandle(ref, () => ({ goBack: () => page.current?.goBack(), reload: () => page.current?.reload() }), []);

  return (
    <WebView
      ref={page}
      source={{ uri: url }}
      aria-label={title}
      javaScriptEnabled
      domStorageEnabled
      allowsBackForwardNavigationGestures
      onLoadStart={() => onLoadStart()}
      onLoadEnd={() => onLoadEnd()}
      onNavigationStateChange={({ url, canGoBack }) => onNavigate({ url, canGoBack })}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: 'transparent' } });
