import { useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { trackApiErrorShown } from '@/core/analytics/events';
import { ABOVE_LAYERS } from '@/platform/input/focusTrap';
import { announce } from '@/platform/view/announce';
import { notificationAsync, NotificationFeedbackType } from '@/ui/haptics/hapticsManager';
import { NotificationBanner } from '@/ui/toasts/NotificationBanner';
import { spokenText, toastBannerContent, type ToastOptions } from '@/ui/toasts/toastOptions';
import { ToastContext, type Toasts } from '@/ui/toasts/useToast';

const HAPTICS = { success: NotificationFeedbackType.Success, error: NotificationFeedbackType.Error };

type Toast = ToastOptions & { id: number };

/** Hosts the one toast that shows above every screen. A new toast replaces the current one at once. */
export function ToastProvider({ children }: { children: ReactNode }) {
  const [toast, setToast] = useState<Toast | null>(null);
  const shownCount = useRef(0);

  const [toasts] = useState<Toasts>(() => ({
    showToast(options) {
      const id = ++shownCount.current;
      if (options.apiError != null) trackApiErrorShown(options.apiError);
      setToast({ ...options, id });
      void notificationAsync(HAPTICS[options.type]);
      announce(spokenText(options));
      return () => setToast((current) => (current?.id === id ? null : current));
    },
  }));

  return (
    <ToastContext value={toasts}>
      {children}
      <View {...ABOVE_LAYERS} style={[StyleSheet.absoluteFill, styles.layer]}>
        {toast && (
          <NotificationBanner
            key={toast.id}
            content={toastBannerContent(toast)}
            onDismissed={() => setToast((current) => (current === toast ? null : current))}
          />
        )}
      </View>
    </ToastContext>
  );
}

const styles = StyleSheet.create({ layer: { pointerEvents: 'box-none' } });
