import { NavigationContainerRefContext } from '@react-navigation/native';
import { use } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** The apology that replaces a failed screen. It needs no provider, since it may replace them all. */
export function ErrorFallback({ onReset }: { onReset: () => void }) {
  const styles = useStyles();
  const translate = useTranslate();
  const navigation = use(NavigationContainerRefContext);

  function backToStudySets() {
    onReset();
    navigation?.navigate('MainApp', undefined, { pop: true });
  }

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.centring}>
      <View style={styles.column}>
        <ZubPose pose="sad" size={150} />
        <Text role="heading" style={styles.title}>
          {translate('Something went wrong')}
        </Text>
        <Text style={styles.message}>
          {translate('An unexpected error occurred. Try again or go back to your study sets.')}
        </Text>
        <BevelButton
          ph-label="app.error_fallback.try_again_button"
          label={translate('Try again')}
          icon="regenerate-loop"
          onPress={onReset}
          style={styles.tryAgain}
        />
        <Pressable
          ph-label="app.error_fallback.back_to_study_sets_button"
          onPress={backToStudySets}
          style={styles.back}
        >
          <Text style={styles.backLabel}>{translate('Back to your study sets')}</Text>
        </Pressable>
      </View>
    </ScrollView>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.surfacePage },
  centring: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: SPACE.xxxl },
  column: { width: '100%', maxWidth: 400, alignItems: 'center', gap: SPACE.sm },
  title: {
    marginTop: SPACE.sm,
    fontSize: 22,
    lineHeight: 28,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.fg,
  },
  message: { fontSize: FONT_SIZE.body, lineHeight: 21, textAlign: 'center', color: colors.fgMuted },
  tryAgain: { alignSelf: 'stretch', marginTop: SPACE.lg },
  back: { minHeight: MIN_TOUCH_SIZE, paddingHorizontal: SPACE.sm, borderRadius: RADIUS.pill, justifyContent: 'center' },
  backLabel: { fontSize: FONT_SIZE.body, fontWeight: '600', textAlign: 'center', color: colors.fgMuted },
}));
