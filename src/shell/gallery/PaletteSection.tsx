import { Text, View } from 'react-native';
import { Specimen } from '@/shell/gallery/Specimen';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const TEXT_ROLES = [
  'fg',
  'fgMuted',
  'brandText',
  'actionText',
  'honeyText',
  'skyText',
  'mintText',
  'dangerText',
] as const;

export function PaletteSection() {
  const styles = useStyles();
  const colors = useThemeColors();
  const entries = Object.entries(colors);
  const aliasesStart = entries.findIndex(([name]) => name === 'isDark') + 1;

  return (
    <>
      <Specimen title="Text" layout="row">
        {TEXT_ROLES.map((role) => (
          <Text key={role} style={[styles.sample, { color: colors[role] }]}>
            {role}
          </Text>
        ))}
      </Specimen>
      <Swatches title="Roles" entries={entries.slice(0, aliasesStart - 1)} />
      <Swatches title="Aliases and blends" entries={entries.slice(aliasesStart)} />
    </>
  );
}

function Swatches({ title, entries }: { title: string; entries: [string, string | boolean][] }) {
  const styles = useStyles();
  return (
    <Specimen title={title} layout="row">
      {entries.map(([name, value]) => (
        <View key={name} style={styles.swatch}>
          <View style={[styles.paint, { backgroundColor: String(value) }]} />
          <Text style={styles.name}>{name}</Text>
        </View>
      ))}
    </Specimen>
  );
}

const useStyles = themedStyles((colors) => ({
  sample: { fontSize: FONT_SIZE.body, fontWeight: '600' },
  swatch: { width: 150, flexDirection: 'row', alignItems: 'center', gap: SPACE.sm },
  paint: { width: 28, height: 28, borderRadius: RADIUS.sm, borderWidth: 1, borderColor: colors.line },
  name: { flex: 1, fontSize: FONT_SIZE.caption, color: colors.fg },
}));
