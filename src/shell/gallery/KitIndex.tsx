import { Text } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { Specimen } from '@/shell/gallery/Specimen';
import { Pressable } from '@/ui/controls/Pressable';
import { ChevronForward } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** "rich-text" and "richText" both read "Rich text". */
export function sectionTitle(name: string): string {
  const words = name.replace(/-|(?=[A-Z])/g, ' ').toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

export function KitIndex({ names, onOpen }: { names: string[]; onOpen: (name: string) => void }) {
  const styles = useStyles();
  const colors = useThemeColors();

  return (
    <Specimen title="Sections" layout="bare">
      {names.map((name, index) => (
        <Pressable
          key={name}
          ph-label="kit.index.section_item"
          {...analyticsContext({ section: name })}
          onPress={() => onOpen(name)}
          style={({ pressed }) => [styles.row, index > 0 && styles.divided, pressed && styles.pressed]}
        >
          <Text style={styles.name}>{sectionTitle(name)}</Text>
          <ChevronForward size={ICON_SIZE.small} color={colors.fgMuted} />
        </Pressable>
      ))}
    </Specimen>
  );
}

const useStyles = themedStyles((colors) => ({
  row: { minHeight: 52, paddingHorizontal: SPACE.lg, flexDirection: 'row', alignItems: 'center', outlineOffset: -4 },
  divided: { borderTopWidth: 1, borderTopColor: colors.line },
  pressed: { backgroundColor: colors.surfaceSunken },
  name: { flex: 1, fontSize: FONT_SIZE.control, fontWeight: '500', color: colors.fg },
}));
