import { Image } from 'expo-image';
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { SignInChoices } from '@/features/account/signIn/signInChoices';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Entering, staggerDelay } from '@/features/onboarding/scene/Entering';
import { HeroScene } from '@/features/onboarding/scene/HeroScene';
import { loadOnboardingAnswers } from '@/features/onboarding/storedAnswers';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { pressableText } from '@/platform/view/inlineText';
import { AppleIcon } from '@/ui/brand/AppleIcon';
import { PressableScale } from '@/ui/controls/PressableScale';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { firstName } from '@/ui/text/firstName';
import { FILLS } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';
import googleLogo from '@assets/google-logo.png';

type OnboardingSignInProps = SignInChoices & { showApple: boolean };

/** The last scene of onboarding: it greets by name and offers the three ways in. */
export function OnboardingSignIn(props: OnboardingSignInProps) {
  const translate = useTranslate();
  const [name, setName] = useState('');

  useEffect(() => {
    void loadOnboardingAnswers().then((answers) => setName(firstName(answers.name)));
  }, []);

  return (
    <HeroScene
      color={FILLS.brand.face}
      pose="notebook-hug"
      title={name ? translate('Almost there, {name}!', { name }) : translate('Almost there!')}
      subtitle={translate('Create a free account to keep your study sets and progress safe.')}
      footer={
        <>
          <ProviderButtons {...props} />
          <LegalLine {...props} />
        </>
      }
    />
  );
}

function ProviderButtons({ isAuthenticating, showApple, onApple, onGoogle, onEmail }: OnboardingSignInProps) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { isDark } = useThemeColors();

  return (
    <View style={styles.buttons}>
      {showApple && (
        <ProviderButton
          ph-label="onboarding.sign_in.apple_button"
          index={0}
          label={translate('Continue with Apple')}
          icon={<AppleIcon size={s(22)} isLightMode={!isDark} />}
          disabled={isAuthenticating}
          onPress={onApple}
        />
      )}
      <ProviderButton
        ph-label="onboarding.sign_in.google_button"
        index={1}
        label={translate('Continue with Google')}
        icon={<Image source={googleLogo} accessibilityLabel="" contentFit="contain" style={styles.logo} />}
        disabled={isAuthenticating}
        onPress={onGoogle}
      />
      <ProviderButton
        ph-label="onboarding.sign_in.email_button"
        index={2}
        label={translate('Continue with email')}
        icon={<KestovaIcon name="contact" size={s(ICON_SIZE.control)} />}
        disabled={isAuthenticating}
        onPress={onEmail}
      />
    </View>
  );
}

type ProviderButtonProps = ControlAttributes & {
  index: number;
  label: string;
  icon: ReactNode;
  disabled: boolean;
  onPress: () => void;
};

function ProviderButton({ index, label, icon, disabled, onPress, ...attributes }: ProviderButtonProps) {
  const styles = useTabletStyles(describeStyles);
  const { fg, line, surfaceCard } = useThemeColors();

  return (
    <Entering delay={staggerDelay(index)}>
      <PressableScale
        {...attributes}
        disabled={disabled}
        onPress={() => {
          void impactAsync(ImpactFeedbackStyle.Light);
          onPress();
        }}
        style={[styles.button, { borderColor: line, backgroundColor: surfaceCard }, disabled && styles.disabled]}
      >
        {icon}
        <Text style={[styles.label, { color: fg }]}>{label}</Text>
      </PressableScale>
    </Entering>
  );
}

function LegalLine({ onTerms, onPrivacy }: OnboardingSignInProps) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { fg, fgMuted } = useThemeColors();

  const link = (label: string, onPress: () => void) => ({
    ...withControlAttributes({ 'ph-label': label }),
    ...pressableText(() => onPress()),
    style: [styles.link, { color: fg }],
  });

  return (
    <Text style={[styles.legal, { color: fgMuted }]}>
      {translate("By continuing, you accept Kestova's ")}
      <Text {...link('onboarding.sign_in.terms_link', onTerms)}>{translate('Terms of Service')}</Text>
      {translate(' and ')}
      <Text {...link('onboarding.sign_in.privacy_link', onPrivacy)}>{translate('Privacy Policy')}</Text>
    </Text>
  );
}

function describeStyles(s: SizeFunction) {
  return StyleSheet.create({
    buttons: { gap: s(12), marginBottom: s(16) },
    button: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: s(12),
      minHeight: s(58),
      paddingHorizontal: s(18),
      borderRadius: s(18),
      borderWidth: 2,
      borderBottomWidth: s(5),
    },
    disabled: { opacity: 0.55 },
    logo: { width: s(22), height: s(22) },
    label: { flexShrink: 1, fontSize: s(17), fontWeight: '700' },
    legal: { marginBottom: s(4), fontSize: s(13), lineHeight: s(19), textAlign: 'center' },
    link: { fontWeight: '700', textDecorationLine: 'underline' },
  });
}
