import { useIsFocused } from '@react-navigation/native';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { LIBRARY_BAR_HEIGHT } from '@/features/library/collection/collectionLayout';
import { MultiDeleteButton, SelectionActionButton } from '@/features/library/collection/SelectionActionButton';
import type { BulkActions } from '@/features/library/collection/useBulkActions';
import type { SelectionAction } from '@/features/library/collection/useSelection';
import { useFocusReturnFromMode } from '@/platform/input/focusReturn';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { Pressable } from '@/ui/controls/Pressable';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const SLOT_WIDTH = 60;

export function SelectionBar({ count, onCancel }: { count: number; onCancel: () => void }) {
  const translate = useTranslate();
  const styles = useStyles();
  useFocusReturnFromMode();
  // Beneath a sheet, back belongs to the sheet.
  useBackHandler(useIsFocused(), onCancel);

  return (
    <View style={styles.bar}>
      <Pressable
        ph-label="library.selection_bar.cancel_button"
        hitSlop={SPACE.sm}
        onPress={onCancel}
        style={({ pressed }) => [styles.slot, styles.cancel, pressed && styles.pressed]}
      >
        <Text style={styles.cancelLabel}>{translate('Cancel')}</Text>
      </Pressable>
      <Text aria-live="polite" numberOfLines={1} style={styles.count}>
        {translate('{count} Selected', { count: String(count) })}
      </Text>
      <View style={styles.slot} />
    </View>
  );
}

type SelectionButtonsProps = { action: SelectionAction | undefined; disabled: boolean; bulkActions: BulkActions };

/** All three stay mounted, so that the one in use can spring out when selection mode ends. */
export function SelectionButtons({ action, disabled, bulkActions }: SelectionButtonsProps) {
  const translate = useTranslate();
  const colors = useThemeColors();

  return (
    <>
      <MultiDeleteButton
        ph-label="library.selection_bar.delete_button"
        visible={action === 'delete'}
        disabled={disabled}
        onPress={bulkActions.handleMultiDelete}
      />
      <SelectionActionButton
        ph-label="library.selection_bar.move_button"
        accessibilityLabel={translate('Move to')}
        icon="move-to-folder"
        color={colors.blue}
        visible={action === 'move'}
        disabled={disabled}
        onPress={bulkActions.handleMultiMove}
      />
      <SelectionActionButton
        ph-label="library.selection_bar.remove_from_folder_button"
        accessibilityLabel={translate('Remove from folder')}
        icon="remove-from-folder"
        color={colors.brand}
        visible={action === 'remove'}
        disabled={disabled}
        onPress={bulkActions.handleMultiRemove}
      />
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  bar: {
    minHeight: LIBRARY_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SPACE.xl,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  slot: { minWidth: SLOT_WIDTH },
  cancel: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', borderRadius: RADIUS.sm },
  pressed: { opacity: 0.6 },
  cancelLabel: { fontSize: FONT_SIZE.control, fontWeight: '600', color: colors.actionText },
  count: { flex: 1, textAlign: 'center', fontSize: FONT_SIZE.lead, fontWeight: '700', color: colors.fg },
}));
