import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import type { StudySet } from '@/contract/models/studySet';
import { afterFirstScreen } from '@/core/firstScreen';
import { useTranslate } from '@/core/localisation/useTranslate';
import { CardBody } from '@/features/library/card/CardBody';
import { UNMEASURED_POSITION, type CardMenuPosition } from '@/features/library/card/cardMenuPosition';
import { MoreActionsButton } from '@/features/library/card/MoreActionsButton';
import { NeedsAttentionTag } from '@/features/library/card/NeedsAttentionTag';
import { useWorkingCopy } from '@/features/library/card/useWorkingCopy';
import { ALL_STUDY_SETS } from '@/features/library/data/queryKeys';
import type { StudySetTab } from '@/features/library/model/studyMethods';
import { reorderProps } from '@/platform/input/reorder';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { useIsTablet } from '@/ui/layout/useIsTablet';
import { lazyLayer } from '@/ui/loading/lazyLayer';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export type StudySetBlockProps = {
  studySet: StudySet;
  onRenameClick: (studySet: StudySet) => void;
  /** Asks the host to open or close this card's menu. Only `isMenuOpen` does it. */
  globalClickHandler: (studySetId: string, isOpen: boolean) => void;
  isMenuOpen?: boolean;
  /** The folder that the list shows, or "all". */
  currentFolderId?: string;
  isSelectionMode?: boolean;
  isSelected?: boolean;
  onSelect?: (studySetId: string) => void;
  /** The card lies in the drag grid, which owns the gestures: it fills its cell, and doesn't shrink when pressed. */
  isCustomOrder?: boolean;
  /** The places among which the card can be moved without a drag. */
  order?: { count: number; columns: number; moveCard: (studySetId: string, position: number) => void };
  fullWidth?: boolean;
  onEnterSelectionMode: (studySetId: string) => void;
  onEnterMoveMode: (studySetId: string) => void;
  onEnterRemoveMode: (studySetId: string) => void;
  listPosition?: number;
};

const CardMenu = lazyLayer(async () => (await import('@/features/library/card/CardMenu')).CardMenu);
// Ahead of its use, so that it opens at once, also without a connection.
void afterFirstScreen().then(CardMenu.preload);

const PRESS_TRANSITION = {
  transitionProperty: 'transform',
  transitionDuration: 100,
  transitionTimingFunction: 'ease-in-out',
} as const;

/** A study set's card in the library. */
export function StudySetBlock({
  studySet,
  onRenameClick,
  globalClickHandler,
  isMenuOpen = false,
  currentFolderId = ALL_STUDY_SETS,
  isSelectionMode = false,
  isSelected = false,
  onSelect,
  isCustomOrder = false,
  order,
  fullWidth = false,
  onEnterSelectionMode,
  onEnterMoveMode,
  onEnterRemoveMode,
  listPosition,
}: StudySetBlockProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const navigation = useNavigation();
  const sharesRow = useIsTablet() && !fullWidth;
  const canShrink = !useReducedMotion() && !isCustomOrder;
  const { workingCopy, showAsReset } = useWorkingCopy(studySet);
  const { _id: id, name, generationStatus } = workingCopy;
  const [isPressed, setIsPressed] = useState(false);
  // None until the menu first opens, and until then nothing of the menu is mounted.
  const [menuPosition, setMenuPosition] = useState<CardMenuPosition>();
  if (isMenuOpen && !menuPosition) setMenuPosition(UNMEASURED_POSITION);

  function handlePress() {
    void impactAsync(ImpactFeedbackStyle.Medium);
    if (isSelectionMode && onSelect) onSelect(id);
    else navigation.navigate('StudySet', { studySetData: workingCopy });
  }

  function openTab(initialTab: StudySetTab) {
    void impactAsync(ImpactFeedbackStyle.Medium);
    navigation.navigate('StudySet', { studySetData: workingCopy, initialTab });
  }

  function openMenu(position?: CardMenuPosition) {
    if (position) setMenuPosition(position);
    globalClickHandler(id, true);
  }

  const closeMenu = () => globalClickHandler(id, false);

  const reorder = order && {
    ...order,
    position: listPosition ?? 0,
    labelOf: (position: number) => `${translate('Custom order')}: ${position + 1}`,
    onMove: (position: number) => order.moveCard(id, position),
  };

  const context = analyticsContext({
    study_set_id: id,
    list_position: listPosition,
    state: generationStatus,
    selection_mode: isSelectionMode,
  });

  return (
    <Animated.View
      testID="study-set-card"
      {...withControlAttributes(context)}
      style={[
        styles.card,
        sharesRow && styles.half,
        isCustomOrder && styles.cell,
        PRESS_TRANSITION,
        isPressed && canShrink && styles.pressed,
      ]}
    >
      {/* The card's own button lies beneath its content, so that the other buttons are not inside it. */}
      <Pressable
        ph-label="library.study_set_card.open_card"
        {...analyticsContext({ study_set_id: id })}
        role={isSelectionMode ? 'checkbox' : 'button'}
        aria-checked={isSelectionMode ? isSelected : undefined}
        aria-label={name}
        {...(reorder && reorderProps(reorder))}
        onPress={handlePress}
        onPressIn={() => setIsPressed(true)}
        onPressOut={() => setIsPressed(false)}
        style={[StyleSheet.absoluteFill, styles.surface, isSelected && styles.selectedSurface]}
      />

      <View style={styles.header}>
        <View style={styles.title}>
          <Text aria-hidden numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {generationStatus === 'failed' && <NeedsAttentionTag />}
        </View>
        {isSelectionMode ? (
          <View style={[styles.circle, isSelected && styles.selectedCircle]}>
            {isSelected && <KestovaIcon name="done" size={ICON_SIZE.inline} tone="on-color" color={ON_FILL} />}
          </View>
        ) : (
          <MoreActionsButton studySetId={id} isMenuOpen={isMenuOpen} onOpen={openMenu} onClose={closeMenu} />
        )}
      </View>

      <CardBody studySet={workingCopy} isSelectionMode={isSelectionMode} onOpenTab={openTab} />

      {menuPosition && (
        <CardMenu
          studySet={workingCopy}
          isOpen={isMenuOpen}
          position={menuPosition}
          isInFolder={currentFolderId !== ALL_STUDY_SETS}
          listPosition={listPosition}
          onClose={closeMenu}
          onRename={() => onRenameClick(workingCopy)}
          onMove={() => onEnterMoveMode(id)}
          onRemoveFromFolder={() => onEnterRemoveMode(id)}
          onDelete={() => onEnterSelectionMode(id)}
          onShowReset={showAsReset}
        />
      )}
    </Animated.View>
  );
}

// The menu button's touch area is larger than its icon; the header's margin takes the difference back.
const BUTTON_OVERHANG = (MIN_TOUCH_SIZE - ICON_SIZE.control) / 2;

const useStyles = themedStyles((colors) => ({
  card: { width: '100%', marginBottom: 10, padding: SPACE.lg, paddingTop: SPACE.sm, gap: 6 },
  cell: { flexGrow: 1 },
  half: { width: '48%' },
  pressed: { transform: [{ scale: 0.98 }] },
  surface: {
    borderRadius: RADIUS.xl,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
    boxShadow: '0 1px 3px rgba(30, 24, 34, 0.05)',
  },
  selectedSurface: { borderWidth: 2, borderColor: colors.action },
  header: {
    minHeight: MIN_TOUCH_SIZE,
    marginEnd: -BUTTON_OVERHANG,
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: SPACE.sm, pointerEvents: 'none' },
  name: { flex: 1, fontSize: FONT_SIZE.lead, fontWeight: '700', textAlign: textAlignStart, color: colors.fg },
  circle: {
    width: ICON_SIZE.control,
    height: ICON_SIZE.control,
    marginHorizontal: BUTTON_OVERHANG,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    borderWidth: 2,
    borderColor: colors.lineStrong,
    pointerEvents: 'none',
  },
  selectedCircle: { borderColor: colors.action, backgroundColor: colors.action },
}));
