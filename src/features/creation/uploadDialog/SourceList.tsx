import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Pressable } from '@/ui/controls/Pressable';
import { ChevronForward } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export type UploadSourceKey = 'files' | 'googleDrive' | 'photos';

type Props = { disabled: boolean; onChoose: (source: UploadSourceKey) => void };

/** The places from which more files can be added. */
export function SourceList({ disabled, onChoose }: Props) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();

  const otherKinds = (['Word', 'PowerPoint', 'Audio', 'Video'] as const).map((kind) => translate(kind));
  const sources = [
    { key: 'files', icon: 'upload', label: 'Files', hint: [translate('PDF'), 'EPUB', ...otherKinds].join(', ') },
    {
      key: 'googleDrive',
      icon: 'google-drive',
      label: 'Google Drive',
      hint: translate('Import files from your Drive'),
    },
    { key: 'photos', icon: 'image', label: 'Photos', hint: translate('Choose from your photo library') },
  ] as const;

  return (
    <View style={styles.list}>
      {sources.map(({ key, icon, label, hint }) => (
        <Pressable
          key={key}
          ph-label="library.upload_dialog.source_item"
          {...analyticsContext({ source: key })}
          aria-label={translate(label)}
          accessibilityHint={hint}
          disabled={disabled}
          onPress={() => onChoose(key)}
          style={({ pressed }) => [styles.row, (pressed || disabled) && styles.faded]}
        >
          <KestovaIcon name={icon} size={ICON_SIZE.row} />
          <View style={styles.texts}>
            <Text style={styles.label}>{translate(label)}</Text>
            <Text numberOfLines={1} style={styles.hint}>
              {hint}
            </Text>
          </View>
          <ChevronForward size={ICON_SIZE.small} color={colors.fgMuted} />
        </Pressable>
      ))}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  list: { gap: SPACE.sm },
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.md,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
    outlineOffset: -2,
  },
  faded: { opacity: 0.5 },
  texts: { flex: 1, gap: SPACE.xxs, paddingVertical: SPACE.sm },
  label: { fontSize: FONT_SIZE.control, fontWeight: '600', color: colors.fg },
  hint: { fontSize: FONT_SIZE.footnote, color: colors.fgMuted },
}));
