import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { NotificationBanner } from '@/ui/toasts/NotificationBanner';
import { toastBannerContent, type ToastOptions } from '@/ui/toasts/toastOptions';

const keys = new WeakMap<ToastOptions, number>();
let keyCount = 0;

/** By identity, so that a new record gets a fresh banner even when its texts are the same. */
function keyOf(toast: ToastOptions): number {
  const key = keys.get(toast) ?? ++keyCount;
  keys.set(toast, key);
  return key;
}

type Props = { toast: ToastOptions | null | undefined; onDismissed: () => void };

/** The toast layer inside a dialog, which lies beyond the reach of the app's gesture root. */
export function DialogToast({ toast, onDismissed }: Props) {
  if (!toast) return null;
  return (
    <GestureHandlerRootView style={[StyleSheet.absoluteFill, styles.layer]}>
      <NotificationBanner key={keyOf(toast)} content={toastBannerContent(toast)} onDismissed={onDismissed} />
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ layer: { pointerEvents: 'box-none', zIndex: 2 } });
