import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { OnboardingButton } from '@/features/onboarding/controls/OnboardingButton';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { DECK_HEIGHT } from '@/features/onboarding/intro/deckSize';
import { FadeUp } from '@/features/onboarding/intro/FadeUp';
import { LanguagePill } from '@/features/onboarding/intro/LanguagePill';
import { TrustLine } from '@/features/onboarding/intro/TrustLine';
import { trackOnboardingExistingAccountChosen } from '@/features/onboarding/onboardingEvents';
import { SCENE_COLORS } from '@/features/onboarding/scene/sceneColors';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { Pressable } from '@/ui/controls/Pressable';
import { preloadIcons } from '@/ui/icons/KestovaIcon';
import { lazyLayer } from '@/ui/loading/lazyLayer';
import type { ThemeColors } from '@/ui/theme/palette';
import { MAX_CONTENT_WIDTH, MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

/** From this width on, the language pill has room beside the deck. */
const PILL_BESIDE_DECK = 720;

const StudySetDeck = lazyLayer(async () => {
  void preloadIcons();
  return (await import('@/features/onboarding/intro/deck/StudySetDeck')).StudySetDeck;
});

export function IntroScreen({ onStart }: { onStart: () => void }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const insets = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const paddingTop = insets.top + s(width < s(PILL_BESIDE_DECK) ? 60 : 24);

  return (
    <ScrollView
      bounces={false}
      style={styles.screen}
      contentContainerStyle={[styles.page, { paddingTop, paddingBottom: insets.bottom + s(8) }]}
    >
      <View style={[styles.language, { top: insets.top + s(8), end: insets.right + s(16) }]}>
        <LanguagePill />
      </View>

      <View style={[styles.column, styles.hero]}>
        <View style={styles.deck}>
          <StudySetDeck />
        </View>
        <FadeUp delay={600}>
          <Text role="heading" {...BALANCED_LINES_PROPS} style={styles.title}>
            {translate('Welcome to Kestova')}
          </Text>
        </FadeUp>
        <FadeUp delay={720}>
          <Text {...BALANCED_LINES_PROPS} style={styles.subtitle}>
            {translate('Learn faster. Get better grades.')}
          </Text>
        </FadeUp>
      </View>

      <View style={styles.column}>
        <FadeUp delay={960}>
          <TrustLine style={styles.trust} />
        </FadeUp>
        <FadeUp delay={1020}>
          <OnboardingButton
            ph-label="onboarding.intro.get_started_button"
            label={translate('Get started')}
            color={SCENE_COLORS.flame.fill}
            shade={SCENE_COLORS.flame.shade}
            onPress={onStart}
          />
        </FadeUp>
        <FadeUp delay={1080}>
          <ExistingAccountLink />
        </FadeUp>
      </View>
    </ScrollView>
  );
}

function signInInstead() {
  trackOnboardingExistingAccountChosen();
  rootNavigationRef.reset({ index: 0, routes: [{ name: 'SignIn' }] });
}

function ExistingAccountLink() {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();

  return (
    <Pressable ph-label="onboarding.intro.sign_in_button" onPress={signInInstead} style={styles.link}>
      <Text {...BALANCED_LINES_PROPS} style={styles.linkText}>
        {translate('Already have an account?')} <Text style={styles.signIn}>{translate('Sign in')}</Text>
      </Text>
    </Pressable>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    screen: { backgroundColor: colors.surfacePage },
    page: { flexGrow: 1 },
    language: { position: 'absolute', zIndex: 1 },
    column: { width: '100%', maxWidth: s(MAX_CONTENT_WIDTH), alignSelf: 'center', paddingHorizontal: s(20) },
    hero: { flexGrow: 1, justifyContent: 'center', paddingBottom: s(24) },
    // In a low window the deck gives way first. Only below half its size does the page scroll.
    deck: { flexGrow: 1, height: s(DECK_HEIGHT) / 2, maxHeight: s(DECK_HEIGHT) },
    title: { fontSize: s(30), lineHeight: s(38), fontWeight: '800', textAlign: 'center', color: colors.fg },
    subtitle: { marginTop: s(6), fontSize: s(17), lineHeight: s(24), textAlign: 'center', color: colors.fgMuted },
    trust: { marginBottom: s(14) },
    link: {
      alignSelf: 'center',
      justifyContent: 'center',
      minHeight: s(MIN_TOUCH_SIZE),
      marginTop: s(6),
      paddingHorizontal: s(4),
      borderRadius: RADIUS.md,
    },
    linkText: { fontSize: s(15), lineHeight: s(20), textAlign: 'center', color: colors.fgMuted },
    signIn: { fontWeight: '700', color: colors.brandText },
  });
}
