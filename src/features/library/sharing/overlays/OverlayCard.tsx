import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { useReducedMotion } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Backdrop } from '@/ui/controls/Backdrop';
import { IconButton } from '@/ui/controls/IconButton';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';
import { ToastProvider } from '@/ui/toasts/ToastProvider';

type Props = {
  analyticsId: string;
  /** While locked, nothing dismisses the card. */
  isLocked?: boolean;
  onDismiss: () => void;
  children: ReactNode;
};

/** A card above the whole app. It covers the app's toasts, so its content has toasts of its own. */
export function OverlayCard({ analyticsId, isLocked = false, onDismiss, children }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const isMotionReduced = useReducedMotion();
  const { height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const margins = { paddingTop: insets.top + SPACE.xxl, paddingBottom: insets.bottom + SPACE.xxl };
  const dismiss = isLocked ? undefined : onDismiss;

  return (
    <WindowLayer
      transparent
      statusBarTranslucent
      animationType={isMotionReduced ? 'none' : 'fade'}
      aria-label={translate('Shared with you')}
      onRequestClose={dismiss}
    >
      <GestureHandlerRootView>
        <ToastProvider>
          <View style={[styles.layer, margins]}>
            {/* The card lies above the backdrop but comes before it, so that the focus starts in the card. */}
            <View style={[styles.card, { maxHeight: 0.9 * height }]}>
              <IconButton
                ph-label={analyticsLabel(analyticsId, 'close_button')}
                aria-label={translate('Close')}
                disabled={isLocked}
                onPress={dismiss}
                style={styles.close}
              >
                <KestovaIcon name="close" size={ICON_SIZE.control} color={colors.fgMuted} />
              </IconButton>
              {children}
            </View>
            <Backdrop
              ph-label={analyticsLabel(analyticsId, 'backdrop_button')}
              onPress={dismiss}
              style={styles.backdrop}
            />
          </View>
        </ToastProvider>
      </GestureHandlerRootView>
    </WindowLayer>
  );
}

export function OverlayFailure({ onRetry }: { onRetry: () => void }) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View style={styles.failure}>
      <NetworkErrorView message={translate('Something went wrong. Please try again.')} onRetry={onRetry} />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: SPACE.lg },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  card: {
    zIndex: 1,
    flexShrink: 1,
    width: '100%',
    maxWidth: 440,
    overflow: 'hidden',
    borderRadius: RADIUS.sheet,
    borderWidth: colors.isDark ? 1 : 0,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  close: { position: 'absolute', top: SPACE.md, end: SPACE.md, zIndex: 1 },
  failure: { minHeight: 300, paddingTop: SPACE.md },
}));
