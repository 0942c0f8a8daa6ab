import { useEffect } from 'react';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import {
  SheetBody,
  SheetCancelButton,
  SheetDescription,
  SheetError,
  SheetIcon,
  SheetTitle,
} from '@/ui/sheets/actionSheets/sheetParts';
import { useSheetOperation } from '@/ui/sheets/actionSheets/useSheetOperation';
import type { SheetProps } from '@/ui/sheets/modalTypes';
import { useModalActions } from '@/ui/sheets/useModal';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';

export function ResetSheet({
  title,
  description,
  canReset = true,
  onReset,
  isResetting = false,
  analyticsId,
  onClose,
}: SheetProps<'reset'>) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const { setDismissLocked } = useModalActions();
  const { isRunning, hasFailed, run } = useSheetOperation('ERROR - Error during reset:');
  const isBusy = isRunning || isResetting;

  useEffect(() => {
    if (!isRunning) return;
    setDismissLocked(true);
    return () => setDismissLocked(false);
  }, [isRunning, setDismissLocked]);

  return (
    <SheetBody>
      <SheetIcon name="reset-loop" />
      <SheetTitle>{title ?? translate('Reset your study set')}</SheetTitle>
      <SheetDescription>
        {canReset
          ? (description ?? translate('Are you sure you want to reset all questions to New?'))
          : translate('All items are already New. Nothing to reset.')}
      </SheetDescription>
      {hasFailed && <SheetError />}
      <BevelButton
        ph-label={analyticsLabel(analyticsId, 'confirm_button')}
        icon={isBusy ? undefined : 'reset-loop'}
        label={translate(isBusy ? 'Resetting...' : 'Reset')}
        disabled={isBusy || !canReset}
        onPress={() => run(onReset)}
        style={sheet.primary}
      />
      <SheetCancelButton analyticsId={analyticsId} disabled={isRunning} onPress={onClose} />
    </SheetBody>
  );
}
