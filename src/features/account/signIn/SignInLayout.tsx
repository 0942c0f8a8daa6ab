import { useEffect, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SIGN_IN_COLORS, useSignInStyles } from '@/features/account/signIn/signInStyles';
import { dismissKeyboard, useKeyboard } from '@/platform/input/keyboard';
import { Picture } from '@/platform/media/Picture';
import { Pressable } from '@/ui/controls/Pressable';
import { useIsTablet } from '@/ui/layout/useIsTablet';
import { SPACE } from '@/ui/theme/tokens';
import logo from '@assets/kestova-branding/logo_white_small.png';

const LIFT = { duration: 250 };
/** Bridges the moment in which the keyboard hides between two fields. */
const RETURN_DELAY_MS = 50;
const LOGO_GONE_AT = 200;

function useEasedKeyboardHeight() {
  const { height } = useKeyboard();
  const eased = useSharedValue(0);

  useEffect(() => {
    const timer = setTimeout(() => eased.set(withTiming(height, LIFT)), height > 0 ? 0 : RETURN_DELAY_MS);
    return () => clearTimeout(timer);
  }, [eased, height]);

  return eased;
}

type Props = {
  /** The share of the keyboard's height that the content rises by. */
  lift: number;
  children: ReactNode;
};

/** The logo in the free space above a page. On a low window the logo shrinks first, and then the page scrolls. */
export function SignInLayout({ lift, children }: Props) {
  const shared = useSignInStyles();
  const isTablet = useIsTablet();
  const { top, bottom } = useSafeAreaInsets();
  const keyboardHeight = useEasedKeyboardHeight();
  const lifted = useAnimatedStyle(() => ({ transform: [{ translateY: -keyboardHeight.get() * lift }] }));
  const fading = useAnimatedStyle(() => ({ opacity: Math.max(0, 1 - keyboardHeight.get() / LOGO_GONE_AT) }));
  const logoSize = isTablet ? 200 : 150;
  const padding = { paddingTop: top, paddingBottom: bottom + (isTablet ? 48 : SPACE.xxl) };

  return (
    <View style={styles.ground}>
      <Animated.View style={[styles.fill, lifted]}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[styles.content, padding]}>
          <Pressable
            ph-label="auth.sign_in.dismiss_keyboard_button"
            role="none"
            accessible={false}
            tabIndex={-1}
            onPress={dismissKeyboard}
            style={styles.logoArea}
          >
            <Animated.View style={[styles.fill, { width: logoSize, maxHeight: logoSize }, fading]}>
              <Picture
                source={logo}
                accessibilityLabel="Kestova"
                contentFit="contain"
                style={StyleSheet.absoluteFill}
              />
            </Animated.View>
          </Pressable>
          <View style={shared.column}>{children}</View>
        </ScrollView>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, overflow: 'hidden', backgroundColor: SIGN_IN_COLORS.ground },
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: SPACE.xxl },
  logoArea: {
    flexGrow: 1,
    minHeight: 96,
    paddingTop: SPACE.xxl,
    alignItems: 'center',
    justifyContent: 'center',
    cursor: 'auto',
  },
});
