import { Text, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isPressWithoutPointer } from '@/platform/input/pressIn';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_CONTENT_WIDTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { GlassMaterial } from '@/ui/toasts/GlassMaterial';
import { spokenText, type BannerContent } from '@/ui/toasts/toastOptions';
import { useBannerMotion } from '@/ui/toasts/useBannerMotion';

const CARD_RADIUS = 22;
const ACTION_HEIGHT = 36;

type Props = { content: BannerContent; onDismissed: () => void };

/** The card that carries a toast, at the top of the layer that hosts it. */
export function NotificationBanner({ content, onDismissed }: Props) {
  const styles = useStyles();
  const { top } = useSafeAreaInsets();
  const margin = Math.max(SPACE.sm, (useWindowDimensions().width - MAX_CONTENT_WIDTH) / 2);
  const { style, bannerGesture, actionTap, onLayout, activate, dismiss, pauseAutoHide, startAutoHide } =
    useBannerMotion(content, top, onDismissed);
  const { icon, title, message, action } = content;

  return (
    <GestureDetector gesture={bannerGesture}>
      <Animated.View
        testID="notification-banner"
        accessible
        role="alert"
        aria-label={spokenText(content)}
        accessibilityActions={[{ name: 'escape' }, ...(action ? [{ name: 'activate', label: action.label }] : [])]}
        onAccessibilityAction={({ nativeEvent }) => (nativeEvent.actionName === 'activate' ? activate() : dismiss())}
        onLayout={onLayout}
        style={[styles.banner, { top: top + 6, start: margin, end: margin }, style]}
      >
        <View style={styles.card}>
          <GlassMaterial borderRadius={CARD_RADIUS} />
          <View style={styles.row}>
            <KestovaIcon name={icon} size={ICON_SIZE.row} />
            <View style={styles.texts}>
              <Text numberOfLines={2} style={styles.title}>
                {title}
              </Text>
              {!!message && (
                <Text numberOfLines={4} style={styles.message}>
                  {message}
                </Text>
              )}
            </View>
            {action && (
              <GestureDetector gesture={actionTap}>
                <Pressable
                  // A finger is the gesture's business: a drag that ends on the button is no press.
                  onPress={(event) => isPressWithoutPointer(event) && activate()}
                  onFocus={pauseAutoHide}
                  onBlur={startAutoHide}
                  style={styles.actionTarget}
                >
                  <View style={styles.action}>
                    <Text numberOfLines={1} style={styles.title}>
                      {action.label}
                    </Text>
                  </View>
                </Pressable>
              </GestureDetector>
            )}
          </View>
        </View>
      </Animated.View>
    </GestureDetector>
  );
}

const useStyles = themedStyles((colors) => ({
  banner: {
    position: 'absolute',
    zIndex: 9999,
    pointerEvents: 'auto',
    borderRadius: CARD_RADIUS,
    borderCurve: 'continuous',
    boxShadow: `0 8px 20px rgba(0, 0, 0, ${colors.isDark ? 0.4 : 0.16})`,
  },
  card: { borderRadius: CARD_RADIUS, borderCurve: 'continuous', overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md, paddingHorizontal: 14, paddingVertical: SPACE.lg },
  texts: { flex: 1, gap: 1 },
  title: { fontSize: FONT_SIZE.body, textAlign: textAlignStart, lineHeight: 20, fontWeight: '600', color: colors.fg },
  message: { fontSize: FONT_SIZE.body, textAlign: textAlignStart, lineHeight: 20, color: colors.fgMuted },
  actionTarget: {
    minHeight: MIN_TOUCH_SIZE,
    maxWidth: '45%',
    marginVertical: (ACTION_HEIGHT - MIN_TOUCH_SIZE) / 2,
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
  },
  action: {
    minHeight: ACTION_HEIGHT,
    paddingHorizontal: 14,
    borderRadius: ACTION_HEIGHT / 2,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
  },
}));
