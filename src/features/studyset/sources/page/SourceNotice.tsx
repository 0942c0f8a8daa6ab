import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

type Props = {
  /** Without one, `figure` stands above the text. */
  icon?: IconName;
  figure?: ReactNode;
  text: string;
  /** Where the ground isn't the theme's. */
  color?: string;
  children?: ReactNode;
};

/** Fills the place of a source that isn't there, or not yet. */
export function SourceNotice({ icon, figure, text, color, children }: Props) {
  const styles = useStyles();

  return (
    <View style={styles.area}>
      {icon ? <KestovaIcon name={icon} size={ICON_SIZE.hero} /> : figure}
      <Text role={icon === 'error' ? 'alert' : 'status'} style={[styles.text, !!color && { color }]}>
        {text}
      </Text>
      {children}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.lg, padding: SPACE.xxxl },
  text: { maxWidth: 300, fontSize: FONT_SIZE.control, lineHeight: 23, textAlign: 'center', color: colors.fgMuted },
}));
