import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import {
  SheetBody,
  SheetCancelButton,
  SheetDescription,
  SheetIcon,
  SheetTitle,
} from '@/ui/sheets/actionSheets/sheetParts';
import type { SheetProps } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';

export function RemoveFromFolderSheet({
  count,
  folderName,
  onRemove,
  analyticsId,
  onClose,
}: SheetProps<'removeFromFolder'>) {
  const translate = useTranslate();
  const sheet = useSheetStyles();

  function remove() {
    onRemove();
    onClose();
  }

  return (
    <SheetBody>
      <SheetIcon name="remove-from-folder" />
      <SheetTitle>
        {translate(
          '{count, plural, one {Remove # study set from "{folderName}"?} other {Remove # study sets from "{folderName}"?}}',
          { count, folderName },
        )}
      </SheetTitle>
      <SheetDescription>
        {translate(
          '{count, plural, one {It stays in All Study Sets with its progress. Nothing is deleted.} other {They stay in All Study Sets with their progress. Nothing is deleted.}}',
          { count },
        )}
      </SheetDescription>
      <BevelButton
        ph-label={analyticsLabel(analyticsId, 'confirm_button')}
        icon="remove-from-folder"
        label={translate('Remove')}
        onPress={remove}
        style={sheet.primary}
      />
      <SheetCancelButton analyticsId={analyticsId} onPress={onClose} />
    </SheetBody>
  );
}
