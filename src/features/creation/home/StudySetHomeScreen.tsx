import { useState } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { latestViewedAt } from '@/contract/rules/studySetView';
import { useAuth } from '@/features/account/session/useAuth';
import { useHasRecording } from '@/features/audio/recording/RecordingProvider';
import { CreationHost } from '@/features/creation/home/CreationHost';
import { EmptyFolderCard, FirstStudySetCard } from '@/features/creation/home/emptyCards';
import { HomeTopBar } from '@/features/creation/home/HomeTopBar';
import { SearchButton } from '@/features/creation/home/SearchButton';
import { useCreateMenu } from '@/features/creation/home/useCreateMenu';
import { useFolderDrawer } from '@/features/creation/home/useFolderDrawer';
import { useLibraryGreeting } from '@/features/creation/home/useLibraryGreeting';
import { CreateButton } from '@/features/creation/menu/CreateButton';
import { useStudySetCreation } from '@/features/creation/StudySetCreationProvider';
import { ALL_STUDY_SETS } from '@/features/library/data/queryKeys';
import { useStudySetLibrary } from '@/features/library/data/useStudySetLibrary';
import { FolderSidebar } from '@/features/library/folders/FolderSidebar';
import { useLibraryFolder } from '@/features/library/folders/LibraryFolderProvider';
import { LibraryHero } from '@/features/library/list/LibraryHero';
import { StudySetLibraryList } from '@/features/library/list/StudySetLibraryList';
import { useFolders } from '@/service/queries/folders';
import { directionSign } from '@/ui/layout/direction';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { useIsSidePanelOpen } from '@/ui/panels/useSidePanelMotion';
import { RootPortal } from '@/ui/portal/RootPortal';
import { firstName } from '@/ui/text/firstName';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';

/** The first tab: the user's library, with the folder drawer beside it and the ways to add to it. */
export function StudySetHomeScreen() {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const { createButtonBottom, createButtonSize } = usePillMetrics();
  const { user } = useAuth();
  const [isSelectionMode, setIsSelectionMode] = useState(false);

  const { data: folderList } = useFolders();
  const { selectedFolderId } = useLibraryFolder();
  const folder = folderList?.folders.find(({ id }) => id === selectedFolderId) ?? null;
  const library = useStudySetLibrary(folder?.id ?? ALL_STUDY_SETS);

  const greeting = useLibraryGreeting({
    firstName: firstName(user?.name),
    hasStudySets: (folderList?.totalStudySetCount ?? library.studySets.length) > 0,
    lastViewedAt: folder ? undefined : latestViewedAt(library.studySets),
    isLibraryLoaded: !!folderList && !library.isInitialLoading,
  });

  const { startMethod } = useStudySetCreation();
  const hasRecording = useHasRecording();
  const { createButtonRef, isCreateMenuOpen, setIsCreateMenuOpen, closeCreateMenu } = useCreateMenu();

  const { motion, switchingTo, onSelectFolder, onFolderDeleted, onCreateFolder } = useFolderDrawer(closeCreateMenu);
  const isDrawerOpen = useIsSidePanelOpen(motion);
  const { shift } = motion;
  const pushedAside = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() * directionSign }] }));

  return (
    <>
      <GestureDetector gesture={motion.gestures.edgeSwipe} touchAction="pan-y">
        <View style={styles.screen}>
          <Animated.View style={[styles.content, { paddingTop: insets.top }, pushedAside]}>
            {!isSelectionMode && <HomeTopBar drawer={motion} />}
            <StudySetLibraryList
              library={library}
              folder={folder}
              isFolderPickerOpen={isDrawerOpen}
              switchingTo={switchingTo}
              header={<LibraryHero greeting={greeting} />}
              emptyState={folder ? <EmptyFolderCard /> : <FirstStudySetCard onPress={() => startMethod('pasteText')} />}
              onSelectionModeChange={setIsSelectionMode}
              contentBottomPadding={createButtonBottom + createButtonSize + SPACE.lg}
            />
            {!isSelectionMode && <SearchButton isHidden={isCreateMenuOpen} />}
            {!isSelectionMode && (
              <CreateButton
                ref={createButtonRef}
                disabledOptions={hasRecording ? ['record'] : []}
                onPress={startMethod}
                onMenuToggle={setIsCreateMenuOpen}
              />
            )}
          </Animated.View>
        </View>
      </GestureDetector>

      <CreationHost shownFolderId={folder?.id} isCreationLikely={isCreateMenuOpen} />

      <RootPortal id="folder-sidebar">
        <FolderSidebar
          motion={motion}
          selectedFolderId={folder?.id ?? null}
          onSelectFolder={onSelectFolder}
          onFolderDeleted={onFolderDeleted}
          onCreateFolder={onCreateFolder}
        />
      </RootPortal>
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.surfacePage },
  content: { flex: 1 },
}));
