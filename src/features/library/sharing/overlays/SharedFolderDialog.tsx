import { useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import type { SharedFolder } from '@/contract/models/folder';
import { trackApiErrorShown } from '@/core/analytics/events';
import { useTranslate } from '@/core/localisation/useTranslate';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { useLibraryFolder } from '@/features/library/folders/LibraryFolderProvider';
import {
  FOLDER_DIALOG,
  loggableToken,
  type PendingSharedLink,
} from '@/features/library/sharing/overlays/pendingSharedLink';
import { previewBarWidths } from '@/features/library/sharing/overlays/previewBarWidths';
import { PreviewCard } from '@/features/library/sharing/overlays/PreviewCard';
import { SharedItemDialog } from '@/features/library/sharing/overlays/SharedItemDialog';
import type { SharedKind } from '@/features/library/sharing/overlays/sharedKind';
import { api } from '@/service/api';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const FOLDER: SharedKind<SharedFolder> = {
  analyticsId: FOLDER_DIALOG,
  getShared: (id) => api.folders.getShared({ id }),
  reportLoadFailure(token, error) {
    console.error(`[SharedFolderOverlay] Failed to load shared folder ${loggableToken(token)}:`, error);
    trackApiErrorShown(error);
  },
  unavailable: {
    title: 'Folder unavailable',
    body: "This shared folder couldn't be found. The link may be broken or the folder may have been deleted.",
  },
  isOwn: (preview) => preview.viewerOwnsFolder,
  openOwnButton: { part: 'open_own_folder_button', label: 'Open your folder' },
  saveButton: { part: 'add_button', label: 'Save folder to my library', iconSize: ICON_SIZE.control },
  addToLibrary: async (id, wishKey) => (await api.folders.addSharedToLibrary({ id, wishKey }))?.folder?._id,
  savedTitle: 'Folder added to your library',
  saveFailure: { title: "Couldn't add this folder. Please try again.", reportsError: true },
};

export function SharedFolderDialog(link: PendingSharedLink) {
  const { selectFolder } = useLibraryFolder();

  function open(id: string) {
    selectFolder(id);
    rootNavigationRef.navigate('MainApp', { screen: 'StudySets' }, { pop: true });
  }

  return (
    <SharedItemDialog kind={FOLDER} link={link} onOpen={open} renderPreview={(folder) => <Preview folder={folder} />} />
  );
}

function Preview({ folder: { name, studySetCount, studySets } }: { folder: SharedFolder }) {
  const styles = useStyles();
  const translate = useTranslate();
  // Drawn here rather than by each card, which the list drops when it scrolls away.
  const [cards] = useState(() => studySets.map((studySet) => ({ ...studySet, barWidths: previewBarWidths() })));

  return (
    <>
      <View style={styles.intro}>
        <Text style={styles.kicker}>{translate('Shared with you')}</Text>
        <View style={styles.titleRow}>
          <KestovaIcon name="file-folder" size={ICON_SIZE.row} />
          <Text role="heading" numberOfLines={2} style={styles.title}>
            {name}
          </Text>
        </View>
        <Text style={styles.count}>
          {studySetCount === 1
            ? translate('Includes 1 study set')
            : translate('Includes {count} study sets', { count: studySetCount })}
        </Text>
      </View>

      {cards.length === 0 ? (
        <View style={styles.empty}>
          <Text style={styles.emptyText}>{translate('This folder has no study sets yet.')}</Text>
        </View>
      ) : (
        <FlatList
          data={cards}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => <PreviewCard name={item.name} barWidths={item.barWidths} />}
          initialNumToRender={4}
          // Nothing inside takes the focus, so the list does, to be scrolled by keyboard.
          tabIndex={0}
          style={styles.list}
          contentContainerStyle={styles.cards}
        />
      )}
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  intro: { padding: SPACE.xl, paddingTop: SPACE.xxl, paddingBottom: SPACE.lg, gap: SPACE.sm },
  kicker: { marginEnd: MIN_TOUCH_SIZE, fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.actionText },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: {
    flex: 1,
    minWidth: 0,
    fontSize: FONT_SIZE.headline,
    fontWeight: '700',
    textAlign: textAlignStart,
    color: colors.fg,
  },
  count: { fontSize: FONT_SIZE.body, color: colors.fgMuted },
  list: { maxHeight: 390, flexGrow: 0, outlineOffset: -2 },
  cards: { paddingHorizontal: SPACE.xl, paddingBottom: SPACE.xl, gap: SPACE.md },
  empty: {
    marginHorizontal: SPACE.xl,
    marginBottom: SPACE.xl,
    padding: SPACE.xxxl,
    borderRadius: RADIUS.xl,
    backgroundColor: colors.surfaceSunken,
  },
  emptyText: { fontSize: FONT_SIZE.body, textAlign: 'center', color: colors.fgMuted },
}));
