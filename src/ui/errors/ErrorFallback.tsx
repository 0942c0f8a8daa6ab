import { NavigationContainerRefContext } from '@react-navigation/native';
import { use } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { Notice } from '@/ui/feedback/Notice';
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
    <View style={styles.screen}>
      <Notice
        figure={<ZubPose pose="sad" size={150} />}
        title={translate('Something went wrong')}
        text={translate('An unexpected error occurred. Try again or go back to your study sets.')}
      >
        <BevelButton
          ph-label="app.error_fallback.try_again_button"
          label={translate('Try again')}
          icon="regenerate-loop"
          onPress={onReset}
        />
        <Pressable
          ph-label="app.error_fallback.back_to_study_sets_button"
          onPress={backToStudySets}
          style={styles.back}
        >
          <Text style={styles.backLabel}>{translate('Back to your study sets')}</Text>
        </Pressable>
      </Notice>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.surfacePage },
  back: {
    minHeight: MIN_TOUCH_SIZE,
    alignSelf: 'center',
    justifyContent: 'center',
    paddingHorizontal: SPACE.sm,
    borderRadius: RADIUS.pill,
  },
  backLabel: { fontSize: FONT_SIZE.body, fontWeight: '600', textAlign: 'center', color: colors.fgMuted },
}));
