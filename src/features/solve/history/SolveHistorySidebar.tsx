import { useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SolveHistoryRecord } from '@/contract/models/solve';
import { useTranslate } from '@/core/localisation/useTranslate';
import { DeleteSolveSheet } from '@/features/solve/history/DeleteSolveSheet';
import { SolveHistoryEmptyState, SolveHistoryList } from '@/features/solve/history/SolveHistoryList';
import { useSolveHistory } from '@/features/solve/history/useSolveHistory';
import { PressInButton } from '@/ui/controls/PressInButton';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ChevronsBack } from '@/ui/icons/directional';
import { directionSign, textAlignStart } from '@/ui/layout/direction';
import { SidePanel } from '@/ui/panels/SidePanel';
import { useIsSidePanelOpen, type SidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_TEXT_GROWTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = {
  motion: SidePanelMotion;
  /** Called once the drawer has closed. */
  onHistoryItemSelect?: (record: SolveHistoryRecord) => void;
  /** Called before the service is asked. */
  onHistoryItemDeleted?: (solveId: string) => void;
  selectedSolveId: string | null;
  /** Each new value goes to the top of the list. */
  newSolveItem: SolveHistoryRecord | null;
};

/** The drawer of past solves. Draw it through a `RootPortal`. */
export function SolveHistorySidebar({
  motion,
  onHistoryItemSelect,
  onHistoryItemDeleted,
  selectedSolveId,
  newSolveItem,
}: Props) {
  const styles = useStyles();
  const { primary } = useThemeColors();
  const translate = useTranslate();
  const { top } = useSafeAreaInsets();
  const isOpen = useIsSidePanelOpen(motion);
  const { records, hasFailed, retry, remove } = useSolveHistory(newSolveItem, isOpen);
  const [pendingDeletion, setPendingDeletion] = useState<SolveHistoryRecord | null>(null);

  function open(record: SolveHistoryRecord) {
    void impactAsync(ImpactFeedbackStyle.Light);
    motion.close(() => onHistoryItemSelect?.(record));
  }

  function offerDeletion(record: SolveHistoryRecord) {
    void impactAsync(ImpactFeedbackStyle.Medium);
    setPendingDeletion(record);
  }

  function deleteSolve(record: SolveHistoryRecord) {
    void impactAsync(ImpactFeedbackStyle.Medium);
    onHistoryItemDeleted?.(record._id);
    remove(record);
  }

  return (
    <>
      <SidePanel
        motion={motion}
        accessibilityLabel={translate('Solve history')}
        closeLabel={translate('Close history')}
        backdropAnalyticsId="solve.history_sidebar.backdrop_button"
        style={[styles.panel, isOpen && styles.raised, { paddingTop: top }]}
      >
        <View style={styles.header}>
          <PressInButton
            ph-label="solve.history_sidebar.close_button"
            aria-label={translate('Close history')}
            hitSlop={8}
            onPress={() => motion.close()}
            style={styles.close}
          >
            <ChevronsBack size={26} />
          </PressInButton>
          <Text maxFontSizeMultiplier={MAX_TEXT_GROWTH} role="heading" numberOfLines={1} style={styles.title}>
            {translate('Solve history')}
          </Text>
        </View>
        {records === null ? (
          hasFailed && isOpen ? (
            <NetworkErrorView onRetry={retry} />
          ) : (
            <View aria-busy={!hasFailed} style={styles.waiting}>
              <Spinner size={40} color={primary} />
            </View>
          )
        ) : records.length === 0 ? (
          <SolveHistoryEmptyState />
        ) : (
          <SolveHistoryList
            records={records}
            selectedSolveId={selectedSolveId}
            onPress={open}
            onLongPress={offerDeletion}
          />
        )}
      </SidePanel>
      {pendingDeletion && (
        <DeleteSolveSheet
          record={pendingDeletion}
          onDelete={() => deleteSolve(pendingDeletion)}
          onGone={() => setPendingDeletion(null)}
        />
      )}
    </>
  );
}

const CENTRED = { alignItems: 'center', justifyContent: 'center' } as const;

const useStyles = themedStyles((colors) => ({
  panel: { backgroundColor: colors.light },
  // Closed, it would cast its shadow into the window.
  raised: { boxShadow: `${2 * directionSign}px 0 8px rgba(0, 0, 0, 0.12)` },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.xxs,
    paddingHorizontal: 10,
    paddingVertical: SPACE.sm,
    borderBottomWidth: 0.5,
    borderBottomColor: colors.grey1,
  },
  close: { ...CENTRED, width: MIN_TOUCH_SIZE, height: MIN_TOUCH_SIZE, borderRadius: RADIUS.pill },
  title: { flex: 1, fontSize: FONT_SIZE.title, textAlign: textAlignStart, fontWeight: '700', color: colors.fg },
  waiting: { ...CENTRED, flex: 1 },
}));
