import { analyticsContext } from '@/contract/analyticsContext';
import type { StudySet } from '@/contract/models/studySet';
import { progressTotal } from '@/contract/rules/progress';
import { useTranslate } from '@/core/localisation/useTranslate';
import { CardMenuItem, CardMenuLayer, MENU_FADE_MS } from '@/features/library/card/CardMenuLayer';
import type { CardMenuPosition } from '@/features/library/card/cardMenuPosition';
import { useLingering } from '@/features/library/card/useLingering';
import { useResetStudySet } from '@/features/library/data/studySetChanges';
import { shareStudySet } from '@/features/library/sharing/shareStudySet';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { useModalHandoff } from '@/ui/menus/useModalHandoff';
import { useModalActions } from '@/ui/sheets/useModal';
import type { ToastOptions } from '@/ui/toasts/toastOptions';
import { useToast } from '@/ui/toasts/useToast';

const SHARE_DELAY_MS = 350;
const TOAST_DELAY_MS = 100;

type Props = {
  studySet: StudySet;
  isOpen: boolean;
  position: CardMenuPosition;
  isInFolder: boolean;
  listPosition?: number;
  onClose: () => void;
  onRename: () => void;
  onMove: () => void;
  onRemoveFromFolder: () => void;
  onDelete: () => void;
  /** Tells the card to show its progress as reset, or to take that back. */
  onShowReset: (isReset: boolean) => void;
};

/** The actions of one card. It outlives its layer, since some of them start once that is gone. */
export function CardMenu({ studySet, isOpen, position, isInFolder, listPosition, onClose, ...actions }: Props) {
  const translate = useTranslate();
  const { showToast } = useToast();
  const { showModal, hideModal } = useModalActions();
  const reset = useResetStudySet();
  const hasLayer = useLingering(isOpen, MENU_FADE_MS);
  const { dismissThenRun, handleDismiss } = useModalHandoff(hasLayer, onClose);
  if (!hasLayer) return null;

  const isAllUnfamiliar = (studySet.progress?.unfamiliar ?? 0) === progressTotal(studySet.progress);

  function runNow(action: () => void) {
    onClose();
    action();
  }

  function shareSoon() {
    setTimeout(() => {
      shareStudySet(studySet, translate, showToast).catch((error) =>
        console.error('ERROR - sharing study set:', error),
      );
    }, SHARE_DELAY_MS);
  }

  function endReset(toast: ToastOptions) {
    hideModal();
    setTimeout(() => showToast(toast), TOAST_DELAY_MS);
  }

  function confirmReset() {
    void impactAsync(ImpactFeedbackStyle.Medium);
    actions.onShowReset(true);
    return reset.mutateAsync({ studySetId: studySet._id }).then(
      () => endReset({ type: 'success', title: translate('Study set progress has been reset') }),
      (error) => {
        console.error('ERROR - resetting study set', error);
        actions.onShowReset(false);
        endReset({ type: 'error', title: translate('Failed to reset study set') });
      },
    );
  }

  const askToReset = () => showModal('reset', { canReset: true, onReset: confirmReset, isResetting: reset.isPending });

  return (
    <CardMenuLayer
      isOpen={isOpen}
      position={position}
      context={analyticsContext({ study_set_id: studySet._id, list_position: listPosition })}
      onClose={onClose}
      onDismiss={handleDismiss}
    >
      <CardMenuItem
        ph-label="library.study_set_card_menu.rename_item"
        label="Rename"
        icon="pen-edit"
        onPress={withImpact(() => dismissThenRun(actions.onRename))}
      />
      <CardMenuItem
        ph-label="library.study_set_card_menu.share_item"
        label="Share"
        icon="share-out"
        onPress={withImpact(() => runNow(shareSoon))}
      />
      <CardMenuItem
        ph-label="library.study_set_card_menu.reset_item"
        label="Reset"
        icon="reset-loop"
        disabled={isAllUnfamiliar}
        onPress={withImpact(() => dismissThenRun(askToReset))}
      />
      <CardMenuItem
        ph-label="library.study_set_card_menu.folder_submenu_item"
        label="Move to"
        icon="move-to-folder"
        onPress={withImpact(() => runNow(actions.onMove))}
      />
      {isInFolder && (
        <CardMenuItem
          ph-label="library.study_set_card_menu.remove_from_folder_item"
          label="Remove from"
          icon="remove-from-folder"
          onPress={() => runNow(actions.onRemoveFromFolder)}
        />
      )}
      <CardMenuItem
        ph-label="library.study_set_card_menu.delete_item"
        label="Delete"
        icon="trash"
        destructive
        onPress={withImpact(() => runNow(actions.onDelete))}
      />
    </CardMenuLayer>
  );
}

function withImpact(action: () => void) {
  return () => {
    void impactAsync(ImpactFeedbackStyle.Light);
    action();
  };
}
