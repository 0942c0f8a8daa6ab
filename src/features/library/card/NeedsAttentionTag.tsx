import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

export function NeedsAttentionTag() {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View style={styles.tag}>
      <KestovaIcon name="alert-badge" size={ICON_SIZE.inline} />
      <Text numberOfLines={1} style={styles.label}>
        {translate('Needs attention')}
      </Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  tag: { flexShrink: 0, flexDirection: 'row', alignItems: 'center', gap: SPACE.xs },
  label: { fontSize: FONT_SIZE.caption, fontWeight: '600', color: colors.dangerText },
}));
