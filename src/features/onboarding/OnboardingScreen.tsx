import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { currentLocale } from '@/core/localisation/i18n';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { RootScreenProps } from '@/core/navigation/routes';
import { storage } from '@/platform/storage/storage';
import { BevelButton } from '@/ui/controls/BevelButton';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

async function storeCompletion() {
  await storage.set('onboarding_language', currentLocale());
  await storage.set('has_completed_onboarding', true);
}

/** The first-run route. Its questionnaire is still to be built: for now it greets, and hands over to sign-in. */
export function OnboardingScreen({ navigation }: RootScreenProps<'Onboarding'>) {
  const styles = useStyles();
  const translate = useTranslate();
  const { bottom } = useSafeAreaInsets();

  async function finish() {
    await storeCompletion().catch((error) => console.warn('WARN - Could not store the finished onboarding:', error));
    navigation.replace('SignIn', { fromOnboarding: true });
  }

  return (
    <ScrollView style={styles.screen} contentContainerStyle={[styles.column, { paddingBottom: bottom + SPACE.xxl }]}>
      <View style={styles.greeting}>
        <ZubPose pose="wave" size={160} />
        <Text role="heading" style={styles.title}>
          {translate('Welcome to Kestova')}
        </Text>
        <Text style={styles.text}>{translate('Turn your study materials into study methods proven to work!')}</Text>
      </View>
      <BevelButton
        ph-label="onboarding.intro.get_started_button"
        label={translate('Get started')}
        onPress={() => void finish()}
      />
    </ScrollView>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { backgroundColor: colors.surfaceCream },
  column: { flexGrow: 1, width: '100%', maxWidth: 440, alignSelf: 'center', padding: SPACE.xxl, gap: SPACE.xxl },
  greeting: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.md },
  title: { fontSize: FONT_SIZE.display, fontWeight: '700', color: colors.fg, textAlign: 'center' },
  text: { fontSize: FONT_SIZE.lead, lineHeight: 24, color: colors.fgMuted, textAlign: 'center' },
}));
