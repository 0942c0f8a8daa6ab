import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Picture } from '@/platform/media/Picture';
import { LoadingButtonContent } from '@/ui/controls/LoadingButtonContent';
import { Pressable } from '@/ui/controls/Pressable';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import whiteLogo from '@assets/kestova-branding/logo_white_small.png';

const GROUND = FILLS.brand.face;

type Props = { isVisible: boolean; isRestoring: boolean; onRestore: () => void; onDecline: () => void };

/** Covers the app while the account awaits deletion. Only its two buttons lead out. */
export function RestoreAccountOverlay({ isVisible, isRestoring, onRestore, onDecline }: Props) {
  const translate = useTranslate();
  const isMotionReduced = useReducedMotion();
  const title = translate('Account scheduled for deletion');

  return (
    <WindowLayer visible={isVisible} animationType={isMotionReduced ? 'none' : 'fade'} aria-label={title}>
      <SafeAreaView style={styles.ground}>
        <ScrollView contentContainerStyle={styles.column}>
          <View style={styles.notice}>
            <Picture source={whiteLogo} contentFit="contain" style={styles.logo} />
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            <Text style={styles.message}>
              {translate(
                'Restore it to get everything back. Accounts are permanently deleted and unrecoverable 30 days after deletion.',
              )}
            </Text>
          </View>

          <Pressable
            ph-label="auth.restore_account_overlay.restore_button"
            disabled={isRestoring}
            aria-busy={isRestoring}
            onPress={onRestore}
            style={({ pressed }) => [styles.button, styles.restore, pressed && styles.pressed]}
          >
            <LoadingButtonContent isLoading={isRestoring} color={GROUND}>
              <Text style={[styles.label, styles.restoreLabel]}>{translate('Restore account')}</Text>
            </LoadingButtonContent>
          </Pressable>
          <Pressable
            ph-label="auth.restore_account_overlay.back_to_sign_in_button"
            disabled={isRestoring}
            onPress={onDecline}
            style={({ pressed }) => [styles.button, (pressed || isRestoring) && styles.pressed]}
          >
            <Text style={styles.label}>{translate('Back to sign in')}</Text>
          </Pressable>
        </ScrollView>
      </SafeAreaView>
    </WindowLayer>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: GROUND },
  column: { flexGrow: 1, width: '100%', maxWidth: 460, alignSelf: 'center', padding: SPACE.xxl, gap: SPACE.sm },
  notice: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.md, paddingVertical: SPACE.xxl },
  logo: { width: 72, height: 72, marginBottom: SPACE.md },
  title: { fontSize: FONT_SIZE.display, fontWeight: '700', textAlign: 'center', color: ON_FILL },
  message: { fontSize: FONT_SIZE.control, lineHeight: 24, textAlign: 'center', color: ON_FILL },
  button: {
    minHeight: 52,
    paddingHorizontal: SPACE.xxl,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    outlineColor: ON_FILL,
  },
  restore: { backgroundColor: ON_FILL },
  pressed: { opacity: 0.8 },
  label: { fontSize: FONT_SIZE.lead, fontWeight: '600', textAlign: 'center', color: ON_FILL },
  restoreLabel: { color: GROUND },
});
