import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

type Props = {
  icon?: IconName;
  /** Stands in the icon's place: the mascot, or a spinner. */
  figure?: ReactNode;
  title?: string;
  text?: string;
  /** What the text is to a screen reader. */
  role?: 'alert' | 'status';
  /** The texts' colour, where the ground isn't the theme's. */
  color?: string;
  /** The ways on. Beneath a title they are as wide as the column. */
  children?: ReactNode;
};

/** Fills a place whose content is missing, not there yet or broken, and scrolls where that place is small. */
export function Notice({ icon, figure, title, text, role, color, children }: Props) {
  const styles = useStyles();
  const tinted = !!color && { color };

  return (
    <ScrollView style={styles.area} contentContainerStyle={styles.centring}>
      <View style={styles.column}>
        {icon ? <KestovaIcon name={icon} size={ICON_SIZE.hero} /> : figure}
        {!!title && (
          <Text role="heading" {...BALANCED_LINES_PROPS} style={[styles.title, tinted]}>
            {title}
          </Text>
        )}
        {!!text && (
          <Text role={role} {...BALANCED_LINES_PROPS} style={[styles.text, tinted]}>
            {text}
          </Text>
        )}
        {children && <View style={[styles.actions, !!title && styles.wide]}>{children}</View>}
      </View>
    </ScrollView>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1 },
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
  text: { maxWidth: 340, fontSize: FONT_SIZE.body, lineHeight: 21, textAlign: 'center', color: colors.fgMuted },
  actions: { minWidth: 140, maxWidth: '100%', gap: SPACE.sm, marginTop: SPACE.lg },
  wide: { alignSelf: 'stretch' },
}));
