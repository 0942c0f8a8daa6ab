import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

/** Fills the place of something that could not be loaded, and offers another try. */
export function NetworkErrorView({ onRetry, message }: { onRetry: () => void; message?: string }) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View style={styles.area}>
      <KestovaIcon name="error" size={ICON_SIZE.hero} />
      <Text role="alert" style={styles.message}>
        {message ?? translate('Network error. Check your connection and try again.')}
      </Text>
      <BevelButton
        ph-label="study_set.network_error.retry_button"
        label={translate('Retry')}
        onPress={onRetry}
        style={styles.retry}
      />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.lg, padding: SPACE.xxxl },
  message: { maxWidth: 300, fontSize: FONT_SIZE.control, lineHeight: 23, textAlign: 'center', color: colors.fgMuted },
  retry: { minWidth: 140, marginTop: SPACE.xs },
}));
