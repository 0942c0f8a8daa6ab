import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { outlinedPill } from '@/features/solve/conversation/layout';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export function ErrorCard({ text, onRetry }: { text: string; onRetry?: () => void }) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View style={styles.block}>
      <View role="alert" style={styles.card}>
        <KestovaIcon name="error" size={ICON_SIZE.control} />
        <Text style={styles.title}>{text}</Text>
      </View>
      {onRetry && (
        <Pressable
          ph-label="solve.chat.retry_button"
          onPress={onRetry}
          style={({ pressed }) => [styles.retry, pressed && styles.pressed]}
        >
          <KestovaIcon name="regenerate-loop" size={ICON_SIZE.small} />
          <Text style={styles.retryLabel}>{translate('Retry')}</Text>
        </Pressable>
      )}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  block: { gap: SPACE.sm },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    padding: SPACE.lg,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: withAlpha(colors.redDark, 0.2),
    backgroundColor: withAlpha(colors.redDark, 0.08),
  },
  title: { flex: 1, fontSize: FONT_SIZE.body, lineHeight: 21, fontWeight: '600', color: colors.fg },
  retry: { ...outlinedPill(colors), alignSelf: 'flex-start' },
  pressed: { opacity: 0.7 },
  retryLabel: { fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fg },
}));
