import { ScrollView, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { FolderSidebarRow } from '@/features/library/folders/FolderSidebarRow';
import { useFolderMenuItems } from '@/features/library/folders/useFolderMenuItems';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { useFolders, type ListedFolder } from '@/service/queries/folders';
import { Pressable } from '@/ui/controls/Pressable';
import { SkeletonBar } from '@/ui/feedback/SkeletonBar';
import { FolderGlyph } from '@/ui/folders/FolderGlyph';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { MethodActionsMenu } from '@/ui/menus/MethodActionsMenu';
import { normalizeSearchText } from '@/ui/search/normalizeSearchText';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type FolderActions = { onSelect: (folder: ListedFolder) => void; onDeleted: (folder: ListedFolder) => void };
type FolderAreaProps = FolderActions & { query: string; selectedFolderId: string | null };

/** The drawer's folders whose names hold the query, or the reason why there are none. */
export function FolderArea({ query, selectedFolderId, onSelect, onDeleted }: FolderAreaProps) {
  const translate = useTranslate();
  const styles = useStyles();
  const { data, isPending, isError, refetch } = useFolders();
  const folders = data?.folders ?? [];

  if (isPending) {
    return (
      <View accessible role="progressbar" aria-label={translate('Loading folders...')} style={styles.rows}>
        {[0, 1, 2].map((row) => (
          <SkeletonBar key={row} width="100%" height={MIN_TOUCH_SIZE} style={styles.placeholder} />
        ))}
      </View>
    );
  }

  if (isError && folders.length === 0) {
    return (
      <View style={styles.failure}>
        <Text style={styles.failureText}>{translate('Failed to load folders')}</Text>
        <Pressable
          ph-label="folders.folder_sidebar.retry_button"
          hitSlop={SPACE.sm}
          onPress={() => void refetch()}
          style={styles.retry}
        >
          <Text style={[styles.failureText, styles.retryLabel]}>{translate('Try again')}</Text>
        </Pressable>
      </View>
    );
  }

  if (folders.length === 0) {
    return (
      <View style={styles.notice}>
        <KestovaIcon name="file-folder" size={ICON_SIZE.feature} style={styles.noticeIcon} />
        <Text style={styles.noticeTitle}>{translate('No folders yet')}</Text>
        <Text style={styles.noticeText}>{translate('Create your first folder to organize your study sets')}</Text>
      </View>
    );
  }

  const searchKey = normalizeSearchText(query);
  const shown = folders.filter(({ name }) => normalizeSearchText(name).includes(searchKey));

  return (
    <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag" contentContainerStyle={styles.rows}>
      {shown.map((folder, index) => (
        <FolderItem
          key={folder.id}
          folder={folder}
          listPosition={index}
          isSelected={folder.id === selectedFolderId}
          onSelect={onSelect}
          onDeleted={onDeleted}
        />
      ))}
      {shown.length === 0 && (
        <View style={styles.notice}>
          <Text style={styles.noticeText}>{translate('No results found for "{query}"', { query })}</Text>
        </View>
      )}
    </ScrollView>
  );
}

type FolderItemProps = FolderActions & { folder: ListedFolder; listPosition: number; isSelected: boolean };

function FolderItem({ folder, listPosition, isSelected, onSelect, onDeleted }: FolderItemProps) {
  const items = useFolderMenuItems(folder, () => onDeleted(folder));

  return (
    <View {...withControlAttributes(analyticsContext({ folder_id: folder.id, list_position: listPosition }))}>
      <FolderSidebarRow
        ph-label="folders.folder_sidebar.folder_item"
        icon={<FolderGlyph color={folder.color} size={ICON_SIZE.control} />}
        title={folder.name}
        studySetCount={folder.studySetCount ?? 0}
        isSelected={isSelected}
        accentColor={folder.color}
        onPress={() => onSelect(folder)}
        actions={<MethodActionsMenu analyticsId="folders.folder_actions_menu" placement="trigger" items={items} />}
      />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  rows: { gap: SPACE.xs, paddingHorizontal: SPACE.md, paddingVertical: SPACE.sm },
  placeholder: { borderRadius: RADIUS.md },
  failure: {
    alignItems: 'center',
    margin: SPACE.md,
    paddingTop: SPACE.lg,
    paddingBottom: SPACE.xs,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.md,
    backgroundColor: withAlpha(colors.danger, 0.08),
  },
  failureText: { textAlign: 'center', fontSize: FONT_SIZE.label, color: colors.dangerText },
  retry: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', paddingHorizontal: SPACE.md, borderRadius: RADIUS.sm },
  retryLabel: { fontWeight: '700', textDecorationLine: 'underline' },
  notice: { alignItems: 'center', gap: 6, padding: SPACE.xxxl },
  noticeIcon: { marginBottom: SPACE.xs, opacity: 0.6 },
  noticeTitle: { textAlign: 'center', fontSize: FONT_SIZE.control, fontWeight: '700', color: colors.fg },
  noticeText: { textAlign: 'center', fontSize: FONT_SIZE.label, lineHeight: 20, color: colors.fgMuted },
}));
