import { useRef, useState } from 'react';
import { useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useCreateFolder } from '@/features/library/folders/folderChanges';
import { useLibraryFolder } from '@/features/library/folders/LibraryFolderProvider';
import type { FolderSwitch } from '@/features/library/list/StudySetLibraryList';
import type { ListedFolder } from '@/service/queries/folders';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { useSidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { useModalActions } from '@/ui/sheets/useModal';

/** The folder drawer's motion and what follows from a choice in it. A new list is drawn only once the drawer is shut. */
export function useFolderDrawer(onOpened?: () => void) {
  const { selectedFolderId, selectFolder } = useLibraryFolder();
  const { showModal } = useModalActions();
  const { mutateAsync: createFolder } = useCreateFolder();
  const choice = useRef<FolderSwitch>(null);
  const [switchingTo, setSwitchingTo] = useState<FolderSwitch | null>(null);

  function endSwitch() {
    choice.current = null;
    setSwitchingTo(null);
  }

  function applyChoice() {
    if (choice.current) selectFolder(choice.current.folder?._id ?? null);
    endSwitch();
  }

  const motion = useSidePanelMotion({
    onOpened() {
      void impactAsync(ImpactFeedbackStyle.Light);
      endSwitch();
      onOpened?.();
    },
  });

  // Watching the position also catches a drawer that was grabbed on its way and then pushed shut.
  const { shift } = motion;
  useAnimatedReaction(
    () => shift.get() === 0,
    (isShut, wasShut) => {
      if (isShut && wasShut === false) scheduleOnRN(applyChoice);
    },
  );

  function onSelectFolder(folder: ListedFolder | null) {
    choice.current = (folder?.id ?? null) === selectedFolderId ? null : { folder };
    motion.close();
    // The slide sets off before the cover is drawn.
    setTimeout(() => setSwitchingTo(choice.current), 0);
  }

  function onFolderDeleted(folder: ListedFolder) {
    if (folder.id === selectedFolderId) selectFolder(null);
  }

  function onCreateFolder() {
    showModal('folder', { onSubmit: (name, color) => createFolder({ name, color }) });
  }

  return { motion, switchingTo, onSelectFolder, onFolderDeleted, onCreateFolder };
}
