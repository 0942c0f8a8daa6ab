import { useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { pause } from '@/service/pause';
import { useFolders, type ListedFolder } from '@/service/queries/folders';
import { Pressable } from '@/ui/controls/Pressable';
import { FolderGlyph } from '@/ui/folders/FolderGlyph';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { listSheetStyles } from '@/ui/sheets/actionSheets/listSheetStyles';
import { SheetCancelButton, SheetDescription, SheetError, SheetTitle } from '@/ui/sheets/actionSheets/sheetParts';
import type { SheetProps } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { withAlpha } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** Long enough to see the tick on the chosen row. */
const MOVE_DELAY_MS = 350;

export function MoveToFolderSheet({
  studySetName,
  currentFolderId,
  onMoveToFolder,
  analyticsId,
  onClose,
}: SheetProps<'moveToFolder'>) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const styles = useStyles();
  const { data, isLoading } = useFolders();
  const [chosenId, setChosenId] = useState<string>();
  const choice = useOneAtATime(async (folderId: string) => {
    setChosenId(folderId);
    // Never cancelled: the choice stands even if the sheet is swiped away first.
    await pause(MOVE_DELAY_MS);
    onMoveToFolder(folderId);
    onClose();
  });

  return (
    <View style={[sheet.body, listSheetStyles.column]}>
      <SheetTitle numberOfLines={3}>{translate('Move "{studySetName}"', { studySetName })}</SheetTitle>
      <SheetDescription>{translate('Select a folder to move this study set to')}</SheetDescription>
      {data?.folders.length ? (
        <FlatList
          role="radiogroup"
          data={data.folders}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <FolderRow
              folder={item}
              analyticsId={analyticsId}
              isCurrent={item.id === currentFolderId}
              chosenId={chosenId}
              onPress={() => void choice.start(item.id)}
            />
          )}
          initialNumToRender={16}
          nestedScrollEnabled
          style={listSheetStyles.list}
          contentContainerStyle={[listSheetStyles.listContent, styles.rows]}
        />
      ) : (
        <View style={listSheetStyles.notice}>
          {data || isLoading ? (
            <SheetDescription>{translate(data ? 'No folders available' : 'Loading folders...')}</SheetDescription>
          ) : (
            <SheetError />
          )}
        </View>
      )}
      <SheetCancelButton analyticsId={analyticsId} disabled={chosenId !== undefined} onPress={onClose} />
    </View>
  );
}

type FolderRowProps = {
  folder: ListedFolder;
  analyticsId: string;
  isCurrent: boolean;
  chosenId: string | undefined;
  onPress: () => void;
};

function FolderRow({ folder, analyticsId, isCurrent, chosenId, onPress }: FolderRowProps) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const isChosen = folder.id === chosenId;

  return (
    <Pressable
      ph-label={analyticsLabel(analyticsId, 'folder_item')}
      {...analyticsContext({ folder_id: folder.id, current: isCurrent })}
      role="radio"
      aria-checked={chosenId === undefined ? isCurrent : isChosen}
      disabled={isCurrent || chosenId !== undefined}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        pressed && styles.pressed,
        isCurrent && { borderColor: folder.color, backgroundColor: withAlpha(folder.color, 0.08) },
      ]}
    >
      <FolderGlyph color={folder.color} size={ICON_SIZE.row} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {folder.name}
        </Text>
        <Text style={styles.count}>
          {translate('{count, plural, one {# study set} other {# study sets}}', { count: folder.studySetCount ?? 0 })}
        </Text>
      </View>
      {(isCurrent || isChosen) && (
        <View style={[styles.badge, { backgroundColor: isChosen ? colors.mint : folder.color }]}>
          <KestovaIcon name="done" tone="on-color" color={ON_FILL} size={ICON_SIZE.inline} />
        </View>
      )}
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  rows: { gap: SPACE.sm },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.lg,
    paddingVertical: SPACE.md,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: colors.line,
  },
  pressed: { backgroundColor: colors.surfaceSunken },
  texts: { flex: 1, gap: SPACE.xxs },
  name: { fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: textAlignStart, color: colors.fg },
  count: { fontSize: FONT_SIZE.footnote, color: colors.fgMuted },
  badge: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill },
}));
