import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { SignInChoices } from '@/features/account/signIn/signInChoices';
import { loadOnboardingAnswers } from '@/features/onboarding/answers/storedAnswers';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Entering, staggerDelay } from '@/features/onboarding/scene/Entering';
import { OnboardingScene } from '@/features/onboarding/scene/OnboardingScene';
import { SCENE_COLORS } from '@/features/onboarding/scene/sceneColors';
import type { SceneSpec } from '@/features/onboarding/scene/sceneLayout';
import { Picture } from '@/platform/media/Picture';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { pressableText } from '@/platform/view/inlineText';
import { AppleIcon } from '@/ui/brand/AppleIcon';
import { PressableScale } from '@/ui/controls/PressableScale';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { firstName } from '@/ui/text/firstName';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';
import googleLogo from '@assets/google-logo.png';

const SCENE: SceneSpec = { color: SCENE_COLORS.flame, zub: { pose: 'notebook-hug', placement: 'hero' } };

type OnboardingSignInProps = SignInChoices & { showApple: boolean };

/** The last scene of onboarding: it greets by name and offers the three ways in. */
export function OnboardingSignIn(props: OnboardingSignInProps) {
  const translate = useTranslate();
  const [name, setName] = useState('');

  useEffect(() => {
    void loadOnboardingAnswers().then((answers) => setName(firstName(answers.name)));
  }, []);

  return (
    <OnboardingScene
      sceneKey="sign-in"
      scene={SCENE}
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
        icon={<Picture source={googleLogo} contentFit="contain" style={styles.logo} />}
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

  return (
    <Entering delay={staggerDelay(index)}>
      <PressableScale
        {...attributes}
        disabled={disabled}
        onPress={() => {
          void impactAsync(ImpactFeedbackStyle.Light);
          onPress();
        }}
        style={[styles.button, disabled && styles.disabled]}
      >
        {icon}
        <Text style={styles.label}>{label}</Text>
      </PressableScale>
    </Entering>
  );
}

function LegalLine({ onTerms, onPrivacy }: OnboardingSignInProps) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();

  const link = (label: string, onPress: () => void) => ({
    ...withControlAttributes({ 'ph-label': label }),
    ...pressableText(() => onPress()),
    style: styles.link,
  });

  return (
    <Text style={styles.legal}>
      {translate("By continuing, you accept Kestova's ")}
      <Text {...link('onboarding.sign_in.terms_link', onTerms)}>{translate('Terms of Service')}</Text>
      {translate(' and ')}
      <Text {...link('onboarding.sign_in.privacy_link', onPrivacy)}>{translate('Privacy Policy')}</Text>
    </Text>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    buttons: { gap: s(12), marginBottom: s(16) },
    button: {
      ...cardLook(s, colors, { border: 2, radius: 18 }),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: s(12),
      minHeight: s(58),
      paddingHorizontal: s(18),
    },
    disabled: { opacity: 0.55 },
    logo: { width: s(22), height: s(22) },
    label: { flexShrink: 1, fontSize: s(17), fontWeight: '700', color: colors.fg },
    legal: { marginBottom: s(4), fontSize: s(13), lineHeight: s(19), textAlign: 'center', color: colors.fgMuted },
    link: { fontWeight: '700', textDecorationLine: 'underline', color: colors.fg },
  });
}
