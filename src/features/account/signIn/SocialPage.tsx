import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { SignInMethod } from '@/features/account/session/sessionUser';
import { TextLink, WhiteButton } from '@/features/account/signIn/controls';
import type { SignInChoices } from '@/features/account/signIn/signInChoices';
import { SIGN_IN_COLORS, useSignInStyles } from '@/features/account/signIn/signInStyles';
import { Picture } from '@/platform/media/Picture';
import { storage } from '@/platform/storage/storage';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { FONT_SIZE, MAX_TEXT_GROWTH, RADIUS, SPACE } from '@/ui/theme/tokens';
import appleLogo from '@assets/apple-logo.png';
import googleLogo from '@assets/google-logo.png';

/** The three ways in, and the legal pages under them. */
export function SocialPage({ isAuthenticating, onGoogle, onApple, onEmail, onTerms, onPrivacy }: SignInChoices) {
  const styles = useSignInStyles();
  const translate = useTranslate();
  const [lastMethod, setLastMethod] = useState<SignInMethod | null>(null);

  useEffect(() => {
    storage.get('last_sign_in_method').then(setLastMethod, () => {});
  }, []);

  const badgeFor = (method: SignInMethod) =>
    method === lastMethod && (
      <View style={own.badge}>
        <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} style={own.badgeText}>
          {translate('Last used')}
        </Text>
      </View>
    );

  return (
    <View aria-busy={isAuthenticating} style={isAuthenticating && styles.dimmed}>
      <View style={own.buttons}>
        <WhiteButton
          ph-label="auth.sign_in.google_button"
          label={translate('Continue with Google')}
          icon={<Picture source={googleLogo} contentFit="contain" style={own.logo} />}
          badge={badgeFor('google')}
          disabled={isAuthenticating}
          onPress={onGoogle}
        />
        <WhiteButton
          ph-label="auth.sign_in.apple_button"
          label={translate('Continue with Apple')}
          icon={<Picture source={appleLogo} contentFit="contain" style={own.logo} />}
          badge={badgeFor('apple')}
          disabled={isAuthenticating}
          onPress={onApple}
        />
        <WhiteButton
          ph-label="auth.sign_in.email_button"
          label={translate('Continue with email')}
          icon={<KestovaIcon name="contact" color={SIGN_IN_COLORS.ink} />}
          badge={badgeFor('email')}
          onPress={onEmail}
        />
      </View>

      <View style={[styles.noteRow, own.footer]}>
        <TextLink
          ph-label="auth.sign_in.terms_link"
          role="link"
          label={translate('Terms of Use')}
          labelStyle={styles.note}
          onPress={onTerms}
        />
        <TextLink
          ph-label="auth.sign_in.privacy_link"
          role="link"
          label={translate('Privacy Policy')}
          labelStyle={styles.note}
          onPress={onPrivacy}
        />
      </View>
    </View>
  );
}

const own = StyleSheet.create({
  buttons: { gap: SPACE.lg },
  logo: { width: 22, height: 22 },
  badge: {
    position: 'absolute',
    // Reaches over the button's edge by as much in large text.
    bottom: '100%',
    marginBottom: -SPACE.md,
    end: SPACE.lg,
    paddingVertical: 3,
    paddingHorizontal: 10,
    borderRadius: RADIUS.pill,
    backgroundColor: FILLS.action.face,
  },
  badgeText: { fontSize: FONT_SIZE.caption, fontWeight: '700', color: ON_FILL },
  footer: { columnGap: SPACE.xxxl, marginTop: SPACE.xl },
});
