import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { TextInput, type TextInputProps } from '@/ui/controls/TextInput';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** `aside` follows the title in lighter type. */
export function OptionGroup({ label, aside, children }: { label: string; aside?: string; children: ReactNode }) {
  const styles = useStyles();
  return (
    <View style={styles.group}>
      <Text style={styles.title}>
        {label}
        {!!aside && <Text style={styles.aside}> {aside}</Text>}
      </Text>
      {children}
    </View>
  );
}

export function InstructionsField({ label, aside, ...input }: TextInputProps & { label: string; aside: string }) {
  const styles = useStyles();
  const colors = useThemeColors();
  return (
    <OptionGroup label={label} aside={aside}>
      <TextInput {...input} aria-label={label} multiline placeholderTextColor={colors.fgMuted} style={styles.field} />
    </OptionGroup>
  );
}

const useStyles = themedStyles((colors) => ({
  group: { gap: SPACE.sm },
  title: { fontSize: FONT_SIZE.label, textAlign: textAlignStart, fontWeight: '600', color: colors.fg },
  aside: { fontWeight: '400', color: colors.fgMuted },
  field: {
    minHeight: 88,
    maxHeight: 180,
    padding: SPACE.md,
    borderWidth: 1,
    borderRadius: RADIUS.md,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceCard,
    fontSize: FONT_SIZE.body,
    textAlignVertical: 'top',
    color: colors.fg,
  },
}));
