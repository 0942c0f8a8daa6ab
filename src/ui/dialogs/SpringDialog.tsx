import { BlurView } from 'expo-blur';
import { useId, useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { trackDialogDismissed, useDialogViewed } from '@/core/analytics/events';
import type { DialogDismissMethod } from '@/core/analytics/eventTable';
import { Backdrop } from '@/ui/controls/Backdrop';
import { useDialogMotion } from '@/ui/dialogs/useDialogMotion';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS } from '@/ui/theme/tokens';
import { useIsDark } from '@/ui/theme/useTheme';

const SCREEN_MARGIN = 24;
const AnimatedBlurView = Animated.createAnimatedComponent(BlurView);

export type SpringDialogProps = {
  visible: boolean;
  /** Called when the user dismisses the dialog: by the backdrop or the system's back request. */
  onClose: () => void;
  dismissible?: boolean;
  /** Drawn above the card, over the whole modal layer. */
  overlay?: ReactNode;
  cardStyle?: StyleProp<ViewStyle>;
  /** The content opens the keyboard as it comes up, so the card waits to enter above it. */
  opensKeyboard?: boolean;
  analyticsId?: string;
  /** The dialog's name for a screen reader, usually its title. Without one, its whole text is read. */
  accessibilityLabel?: string;
  children: ReactNode;
};

/** The modal card on which every dialog stands. It keeps its last content while it closes. */
export function SpringDialog({ children, overlay, cardStyle, ...props }: SpringDialogProps) {
  const { visible, analyticsId } = props;
  const [shown, setShown] = useState(visible ? { children, overlay, cardStyle } : null);
  useDialogViewed(analyticsId, visible);

  if (
    visible &&
    (!shown || shown.children !== children || shown.overlay !== overlay || shown.cardStyle !== cardStyle)
  ) {
    setShown({ children, overlay, cardStyle });
  }

  return shown && <DialogLayer {...props} {...shown} onHidden={() => setShown(null)} />;
}

function DialogLayer({
  visible,
  onClose,
  onHidden,
  dismissible = true,
  overlay,
  cardStyle,
  opensKeyboard = false,
  analyticsId,
  accessibilityLabel,
  children,
}: SpringDialogProps & { onHidden: () => void }) {
  const styles = useStyles();
  const isDark = useIsDark();
  const cardId = useId();
  const motion = useDialogMotion({ visible, opensKeyboard, onHidden });

  function dismissBy(method: DialogDismissMethod) {
    if (!dismissible || !visible) return;
    trackDialogDismissed(analyticsId, method);
    onClose();
  }

  return (
    <WindowLayer
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      testID={analyticsId}
      aria-label={accessibilityLabel}
      aria-labelledby={accessibilityLabel ? undefined : cardId}
      onRequestClose={() => dismissBy('back_button')}
    >
      <AnimatedBlurView tint={isDark ? 'dark' : 'light'} animatedProps={motion.blur} style={StyleSheet.absoluteFill} />

      {/* The card lies above the backdrop but comes before it, so that the focus starts in the card. */}
      <View style={[StyleSheet.absoluteFill, styles.centring]}>
        <Animated.View id={cardId} style={[styles.card, cardStyle, !visible && styles.leaving, motion.card]}>
          {children}
        </Animated.View>
        <Animated.View style={motion.keyboardRoom} />
      </View>

      <Animated.View style={[StyleSheet.absoluteFill, styles.scrim, motion.scrim]}>
        <Backdrop
          ph-label={analyticsLabel(analyticsId, 'backdrop_button')}
          tabIndex={0}
          aria-hidden={!dismissible}
          accessible={dismissible}
          disabled={!dismissible}
          onPress={() => dismissBy('outside')}
        />
      </Animated.View>

      {overlay}
    </WindowLayer>
  );
}

const useStyles = themedStyles((colors) => ({
  scrim: { backgroundColor: 'rgba(20, 12, 8, 0.28)' },
  centring: {
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: SCREEN_MARGIN,
    // In a browser this has no effect on an animated view, so the keyboard's room is a view of its own.
    pointerEvents: 'box-none',
  },
  card: {
    width: '100%',
    maxWidth: 400,
    flexShrink: 1,
    borderRadius: RADIUS.sheet,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
    boxShadow: '0 12px 24px rgba(0, 0, 0, 0.18)',
  },
  leaving: { pointerEvents: 'none' },
}));
