import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { IconButton } from '@/ui/controls/IconButton';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export function EditBanner({ onCancel }: { onCancel: () => void }) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View style={styles.banner}>
      <View style={styles.accent} />
      <View style={styles.texts}>
        <Text style={styles.title}>{translate('Editing message')}</Text>
        <Text numberOfLines={1} style={styles.subtitle}>
          {translate('Replies after this will be deleted')}
        </Text>
      </View>
      <IconButton
        ph-label="tutor.chat_sheet.cancel_edit_button"
        aria-label={translate('Cancel edit')}
        onPress={onCancel}
      >
        <KestovaIcon name="close" size={ICON_SIZE.small} />
      </IconButton>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  banner: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md, marginEnd: -SPACE.xs },
  accent: {
    alignSelf: 'stretch',
    width: 3,
    marginVertical: SPACE.xs,
    borderRadius: RADIUS.pill,
    backgroundColor: colors.brand,
  },
  texts: { flex: 1, gap: SPACE.xxs },
  title: { fontSize: FONT_SIZE.label, fontWeight: '700', color: colors.brandText },
  subtitle: { fontSize: FONT_SIZE.footnote, color: colors.fgMuted },
}));
