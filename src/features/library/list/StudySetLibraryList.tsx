import type { ReactElement, RefCallback } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { Folder } from '@/contract/models/folder';
import { useTranslate } from '@/core/localisation/useTranslate';
import { ListPlaceholder } from '@/features/library/collection/ListPlaceholder';
import type { StudySetLibrary } from '@/features/library/data/useStudySetLibrary';
import { useCardsCode } from '@/features/library/list/cardsCode';
import { StudySetSortMenu } from '@/features/library/list/StudySetSortMenu';
import { useFocusHandover } from '@/platform/input/focusHandover';
import { inertProps } from '@/platform/input/inert';
import { FolderGlyph } from '@/ui/folders/FolderGlyph';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { useIsTablet } from '@/ui/layout/useIsTablet';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_TEXT_GROWTH, SPACE } from '@/ui/theme/tokens';

const GLYPH_SIZE = 36;

/** The list that the user has picked in the drawer, until it is in force. Null stands for all study sets. */
export type FolderSwitch = { folder: Folder | null };

type StudySetLibraryListProps = {
  library: StudySetLibrary;
  folder: Folder | null;
  isFolderPickerOpen: boolean;
  switchingTo: FolderSwitch | null;
  header: ReactElement;
  emptyState: ReactElement;
  onSelectionModeChange: (isSelectionMode: boolean) => void;
  contentBottomPadding: number;
};

/** The body of the Study Sets tab: a header, the list's title and sort, and its cards. */
export function StudySetLibraryList({
  library,
  folder,
  isFolderPickerOpen,
  switchingTo,
  header,
  emptyState,
  onSelectionModeChange,
  contentBottomPadding,
}: StudySetLibraryListProps) {
  const styles = useStyles();
  // Another sort brings another list, and with it another header.
  const sortMenuRef = useFocusHandover();
  const isSwitching = switchingTo !== null;
  const targetFolder = switchingTo ? switchingTo.folder : folder;
  const cards = useCardsCode();

  const listHeader = (titledFolder: Folder | null) => (
    <>
      {header}
      <TitleRow folder={titledFolder} library={library} sortMenuRef={sortMenuRef} />
    </>
  );

  // One tap asks again for all that is missing.
  function retry() {
    if (cards.status === 'failed') cards.retry();
    if (library.hasFailed) library.refresh();
  }

  if (library.isInitialLoading || library.hasFailed || cards.status !== 'ready') {
    const hasFailed = library.hasFailed || (cards.status === 'failed' && !library.isInitialLoading);
    return (
      <ListPlaceholder header={listHeader(targetFolder)} onRetry={hasFailed && !isSwitching ? retry : undefined} />
    );
  }

  return (
    <View style={styles.area}>
      <View {...inertProps(isSwitching)} style={styles.area}>
        <cards.code.StudySetCollection
          key={`${library.folderId}:${library.sort.sortBy}`}
          studySets={library.studySets}
          currentFolderId={library.folderId}
          folderName={folder?.name}
          customOrder={library.sort.sortBy === 'custom'}
          onOrderChange={library.saveOrder}
          onOrderingBusyChange={library.setIsOrdering}
          onSelectionModeChange={onSelectionModeChange}
          onEndReached={library.loadMore}
          onLookAt={library.lookAt}
          isLoadingMore={library.isLoadingMore}
          hasPageFailed={library.hasPageFailed}
          refreshing={library.isRefreshing}
          onRefresh={library.refresh}
          contentBottomPadding={contentBottomPadding}
          ListHeaderComponent={listHeader(folder)}
          ListEmptyComponent={emptyState}
        />
      </View>

      {/* Laid out unseen while the drawer is open, so that a choice there covers the list without a hitch. */}
      {(isFolderPickerOpen || isSwitching) && (
        <View
          {...inertProps(!isSwitching)}
          aria-hidden={!isSwitching}
          style={[StyleSheet.absoluteFill, styles.cover, !isSwitching && styles.unseen]}
        >
          <ListPlaceholder header={listHeader(targetFolder)} />
        </View>
      )}
    </View>
  );
}

/** In the title's row: for a letter of its longest word or the sort button, and for all that isn't text. */
const ROOM_PER_LETTER = 10;
const ROOM_BESIDE = 144;

type TitleRowProps = Pick<StudySetLibraryListProps, 'folder' | 'library'> & { sortMenuRef: RefCallback<unknown> };

function TitleRow({ folder, library, sortMenuRef }: TitleRowProps) {
  const translate = useTranslate();
  const styles = useStyles();
  const isTablet = useIsTablet();
  const { width } = useWindowDimensions();
  const title = folder?.name ?? translate('All Study Sets');
  const isLongTitle = !folder && !isTablet && title.length > 18;
  const letterCount = Math.max(...title.split(' ').map((word) => word.length)) + translate('Sort').length;
  const hasRoomForLabel = !isLongTitle || letterCount * ROOM_PER_LETTER < width - ROOM_BESIDE;

  return (
    <View style={[styles.titleRow, isTablet && styles.wideTitleRow]}>
      {folder ? (
        <FolderGlyph color={folder.color} size={GLYPH_SIZE} />
      ) : (
        <KestovaIcon name="study-sets" size={GLYPH_SIZE} />
      )}
      <Text
        role="heading"
        maxFontSizeMultiplier={MAX_TEXT_GROWTH}
        numberOfLines={folder ? 1 : 3}
        style={[styles.title, isLongTitle && styles.longTitle]}
      >
        {title}
      </Text>
      <View ref={sortMenuRef}>
        <StudySetSortMenu isLabelled={hasRoomForLabel} value={library.sort} onChange={library.changeSort} />
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1 },
  cover: { backgroundColor: colors.surfacePage },
  unseen: { opacity: 0 },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: SPACE.lg,
    paddingTop: SPACE.xs,
    paddingBottom: SPACE.md,
  },
  wideTitleRow: { paddingHorizontal: 28 },
  title: {
    flex: 1,
    minWidth: 0,
    fontSize: FONT_SIZE.title,
    fontWeight: '700',
    textAlign: textAlignStart,
    color: colors.fg,
  },
  longTitle: { fontSize: FONT_SIZE.body },
}));
