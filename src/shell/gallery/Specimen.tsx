import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Pressable } from '@/ui/controls/Pressable';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export const LONG_WORD = 'Wahrscheinlichkeitsverteilungsfunktion';
export const LONG_SENTENCE =
  'Die Prüfungsvorbereitungsunterlagen konnten wegen einer Netzwerkverbindungsunterbrechung nicht gespeichert werden.';

type SpecimenProps = { title: string; children: ReactNode; layout?: 'column' | 'row' | 'bare' };

/** A titled card that shows one piece of the kit. */
export function Specimen({ title, children, layout = 'column' }: SpecimenProps) {
  const styles = useStyles();
  return (
    <View style={styles.specimen}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      <View style={[styles.card, styles[layout]]}>{children}</View>
    </View>
  );
}

export function Captioned({ caption, children }: { caption: string; children: ReactNode }) {
  const styles = useStyles();
  return (
    <View style={styles.captioned}>
      {children}
      <Text style={styles.caption}>{caption}</Text>
    </View>
  );
}

type ChipProps = { id: string; label: string; onPress: () => void; isOn?: boolean };

/** A small button labelled "kit.<id>"; with `isOn`, a switch. */
export function Chip({ id, label, onPress, isOn }: ChipProps) {
  const styles = useStyles();
  return (
    <Pressable
      ph-label={`kit.${id}`}
      aria-pressed={isOn}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, (isOn || pressed) && styles.chipOn]}
    >
      <Text style={styles.chipLabel}>{label}</Text>
    </Pressable>
  );
}

/** Says what the specimen last did. */
export function Outcome({ children }: { children: string }) {
  const styles = useStyles();
  return (
    <Text testID="kit.outcome" style={styles.outcome}>
      {children}
    </Text>
  );
}

const useStyles = themedStyles((colors) => ({
  specimen: { paddingHorizontal: SPACE.lg, paddingTop: SPACE.xl, gap: SPACE.sm },
  title: { paddingHorizontal: SPACE.xs, fontSize: FONT_SIZE.footnote, fontWeight: '600', color: colors.fgMuted },
  card: { borderRadius: RADIUS.xl, borderWidth: 1, borderColor: colors.line, backgroundColor: colors.surfaceCard },
  column: { padding: SPACE.lg, gap: SPACE.md },
  row: { padding: SPACE.lg, gap: SPACE.md, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end' },
  bare: { overflow: 'hidden' },
  captioned: { alignItems: 'center', gap: SPACE.xs },
  caption: { fontSize: FONT_SIZE.caption, color: colors.fgMuted },
  chip: {
    minHeight: MIN_TOUCH_SIZE,
    maxWidth: '100%',
    paddingHorizontal: SPACE.lg,
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceCard,
  },
  chipOn: { borderColor: colors.brand, backgroundColor: colors.selectedTint },
  chipLabel: { fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.fg },
  outcome: { paddingHorizontal: SPACE.xl, paddingTop: SPACE.lg, fontSize: FONT_SIZE.label, color: colors.fgMuted },
}));
