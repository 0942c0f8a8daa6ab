import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { shareSourceFile } from '@/features/studyset/sources/file/shareRemoteFile';
import { SourceCard } from '@/features/studyset/sources/page/SourceCard';
import { SectionHeading, SourcePage } from '@/features/studyset/sources/page/SourcePage';
import { useAddedLabel } from '@/features/studyset/sources/rules/sourceLabels';
import { useSourceFiles, useSourceHeader, type SourceFileEntry } from '@/features/studyset/sources/views/sourceFiles';
import { Picture } from '@/platform/media/Picture';
import { Pressable } from '@/ui/controls/Pressable';
import { ChevronForward } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const THUMBNAIL_SIZE = 46;

export function FileSource({ fileType, urls, createdAt }: { fileType: string; urls: string[]; createdAt?: string }) {
  const translate = useTranslate();
  const files = useSourceFiles(fileType, urls);
  const header = useSourceHeader(files);
  const added = useAddedLabel(createdAt);
  const only = files.length === 1 ? files[0] : undefined;

  return (
    <SourcePage rows={files} renderRow={(file, index) => <FileRow file={file} index={index} />} ruled>
      <SourceCard
        {...header}
        details={added}
        actions={[
          !!only && {
            key: 'share',
            icon: 'share-out',
            label: translate('Share'),
            onPress: () => shareSourceFile(only.url, only.name),
          },
        ]}
      />
      <SectionHeading>{translate('Open one to read it')}</SectionHeading>
    </SourcePage>
  );
}

function FileRow({ file: { url, name, isImage, typeLabel, icon }, index }: { file: SourceFileEntry; index: number }) {
  const styles = useStyles();
  const colors = useThemeColors();
  const navigation = useNavigation();
  const [hasNoPicture, setHasNoPicture] = useState(false);

  return (
    <Pressable
      ph-label="study_set.source_files.file_item"
      {...analyticsContext({ list_position: index })}
      aria-label={`${name}, ${typeLabel}`}
      onPress={() => navigation.navigate('SourceFile', { url, name, isImage })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {isImage && !hasNoPicture ? (
        <Picture source={{ uri: url }} onError={() => setHasNoPicture(true)} style={styles.thumbnail} />
      ) : (
        <View style={styles.thumbnail}>
          <KestovaIcon name={icon} size={ICON_SIZE.row} />
        </View>
      )}
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.type}>{typeLabel}</Text>
      </View>
      <ChevronForward size={ICON_SIZE.small} color={colors.lineStrong} />
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.lg,
    paddingVertical: SPACE.md,
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.surfaceSunken },
  thumbnail: {
    width: THUMBNAIL_SIZE,
    height: THUMBNAIL_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.md,
    backgroundColor: colors.surfaceSunken,
  },
  texts: { flex: 1, gap: SPACE.xxs },
  name: { fontSize: FONT_SIZE.control, textAlign: textAlignStart, fontWeight: '600', color: colors.fg },
  type: { fontSize: FONT_SIZE.footnote, textAlign: textAlignStart, color: colors.fgMuted },
}));
