import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { IconName } from '@/ui/icons/iconMap';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** The side margin of the conversation, which dividers, open cards and the row of resources reach across. */
export const GUTTER = SPACE.xl;

type Props = { icon: IconName; iconSize: number; title: string; style?: StyleProp<ViewStyle> };

export function SectionHeading({ icon, iconSize, title, style }: Props) {
  const styles = useStyles();
  const { fgMuted } = useThemeColors();

  return (
    <View style={[styles.row, style]}>
      <KestovaIcon name={icon} size={iconSize} color={fgMuted} />
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACE.sm, marginTop: SPACE.xxl, marginBottom: SPACE.md },
  title: {
    flexShrink: 1,
    fontSize: FONT_SIZE.footnote,
    fontWeight: '600',
    letterSpacing: 0.6,
    textTransform: 'uppercase',
    color: colors.fgMuted,
  },
}));
