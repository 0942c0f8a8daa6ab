import { useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { FolderArea } from '@/features/library/folders/FolderArea';
import { FolderSidebarRow } from '@/features/library/folders/FolderSidebarRow';
import { VERTICAL_PAN_PROPS } from '@/platform/input/verticalPan';
import { useFolders, type ListedFolder } from '@/service/queries/folders';
import { IconButton } from '@/ui/controls/IconButton';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ChevronsBack } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { useIsSidePanelOpen, type SidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { SearchField } from '@/ui/search/SearchField';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_TEXT_GROWTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export type FolderSidebarProps = {
  motion: SidePanelMotion;
  /** Null for all study sets, here and in `onSelectFolder`. */
  selectedFolderId: string | null;
  onSelectFolder: (folder: ListedFolder | null) => void;
  onFolderDeleted: (folder: ListedFolder) => void;
  onCreateFolder: () => void;
};

export function FolderSidebarContent({
  motion,
  selectedFolderId,
  onSelectFolder,
  onFolderDeleted,
  onCreateFolder,
}: FolderSidebarProps) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const { data } = useFolders();
  const [searchText, setSearchText] = useState('');

  const isOpen = useIsSidePanelOpen(motion);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    if (!isOpen) setSearchText('');
  }

  function handleSelect(folder: ListedFolder | null) {
    void impactAsync(ImpactFeedbackStyle.Light);
    onSelectFolder(folder);
  }

  function handleCreate() {
    void impactAsync(ImpactFeedbackStyle.Light);
    onCreateFolder();
  }

  return (
    <>
      <View style={styles.header}>
        <IconButton
          ph-label="folders.folder_sidebar.close_button"
          aria-label={translate('Close folders')}
          onPress={() => motion.close()}
        >
          <ChevronsBack size={ICON_SIZE.control} color={colors.fgMuted} />
        </IconButton>
        <Text role="heading" maxFontSizeMultiplier={MAX_TEXT_GROWTH} numberOfLines={1} style={styles.title}>
          {translate('Folders')}
        </Text>
      </View>

      <View style={styles.top}>
        <SearchField
          analyticsId="folders.folder_sidebar"
          value={searchText}
          onChangeText={setSearchText}
          style={styles.search}
        />
        <FolderSidebarRow
          ph-label="folders.folder_sidebar.all_study_sets_item"
          icon={<KestovaIcon name="study-sets" size={ICON_SIZE.control} />}
          title={translate('All Study Sets')}
          studySetCount={data?.totalStudySetCount ?? 0}
          isSelected={selectedFolderId === null}
          onPress={() => handleSelect(null)}
        />
      </View>

      <View {...VERTICAL_PAN_PROPS} style={styles.folders}>
        <FolderArea
          query={searchText.trim()}
          selectedFolderId={selectedFolderId}
          onSelect={handleSelect}
          onDeleted={onFolderDeleted}
        />
      </View>

      <View style={[styles.footer, { paddingBottom: Math.max(insets.bottom, SPACE.lg) }]}>
        <Pressable
          ph-label="folders.folder_sidebar.new_folder_button"
          {...analyticsContext({ source: 'sidebar' })}
          onPress={handleCreate}
          style={({ pressed }) => [styles.create, pressed && styles.createPressed]}
        >
          <KestovaIcon name="add" size={ICON_SIZE.small} color={colors.brandText} />
          <Text numberOfLines={2} style={styles.createLabel}>
            {translate('Create New Folder')}
          </Text>
        </Pressable>
      </View>
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  header: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: SPACE.xxs, paddingHorizontal: 14 },
  title: { flex: 1, fontSize: FONT_SIZE.title, textAlign: textAlignStart, fontWeight: '700', color: colors.fg },
  top: {
    gap: SPACE.md,
    marginHorizontal: SPACE.md,
    paddingTop: SPACE.xs,
    paddingBottom: SPACE.sm,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  search: { minHeight: MIN_TOUCH_SIZE, borderRadius: RADIUS.md },
  folders: { flex: 1 },
  footer: { padding: SPACE.md },
  create: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.md,
    backgroundColor: withAlpha(colors.brand, 0.1),
  },
  createPressed: { backgroundColor: withAlpha(colors.brand, 0.18) },
  createLabel: {
    flexShrink: 1,
    textAlign: 'center',
    fontSize: FONT_SIZE.body,
    fontWeight: '700',
    color: colors.brandText,
  },
}));
