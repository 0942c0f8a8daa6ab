import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useUnsentState } from '@/core/unsentTexts';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { SUCCESS_FEEDBACK_MS, SuccessSwapIcon } from '@/ui/feedback/SuccessSwapIcon';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import {
  SheetBody,
  SheetCancelButton,
  SheetError,
  SheetTextInput,
  SheetTitle,
} from '@/ui/sheets/actionSheets/sheetParts';
import { useSheetOperation } from '@/ui/sheets/actionSheets/useSheetOperation';
import type { ReadOnlyField, SheetProps } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS } from '@/ui/theme/tokens';

const COPY_BUTTON_WIDTH = 48;

export function TextPromptSheet({
  title,
  label,
  initialValue = '',
  confirmText,
  onConfirm,
  isValid,
  readOnlyField,
  analyticsId,
  onClose,
  ...fieldSettings
}: SheetProps<'textPrompt'>) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const [value, setValue] = useUnsentState(`prompt ${title}`, initialValue);
  const { isRunning, hasFailed, run } = useSheetOperation('ERROR - TextPromptSheet confirm:', onClose);
  const trimmed = value.trim();
  const canConfirm = (isValid ? isValid(trimmed) : trimmed !== '') && trimmed !== initialValue.trim() && !isRunning;

  function confirm() {
    if (canConfirm) run(() => onConfirm(trimmed));
  }

  return (
    <SheetBody>
      <SheetTitle>{title}</SheetTitle>
      {readOnlyField && <FixedField field={readOnlyField} analyticsId={analyticsId} />}
      {label ? <FieldLabel>{label}</FieldLabel> : null}
      <SheetTextInput
        {...fieldSettings}
        aria-label={label ?? title}
        value={value}
        onChangeText={setValue}
        onSubmitEditing={confirm}
        blurOnSubmit={false}
        autoFocus
      />
      {hasFailed && <SheetError />}
      <BevelButton
        ph-label={analyticsLabel(analyticsId, 'confirm_button')}
        label={isRunning ? translate('Saving...') : confirmText}
        disabled={!canConfirm}
        onPress={confirm}
        style={sheet.primary}
      />
      <SheetCancelButton analyticsId={analyticsId} disabled={isRunning} onPress={onClose} />
    </SheetBody>
  );
}

function FieldLabel({ children }: { children: string }) {
  const sheet = useSheetStyles();
  const styles = useStyles();
  return <Text style={[sheet.description, styles.label]}>{children}</Text>;
}

function FixedField({ field: { label, value, onCopy }, analyticsId }: { field: ReadOnlyField; analyticsId: string }) {
  const translate = useTranslate();
  const styles = useStyles();
  // Counted, so that each copy starts the timer again.
  const [recentCopies, setRecentCopies] = useState(0);

  useEffect(() => {
    if (recentCopies === 0) return;
    const timer = setTimeout(() => setRecentCopies(0), SUCCESS_FEEDBACK_MS);
    return () => clearTimeout(timer);
  }, [recentCopies]);

  async function copy() {
    if (await onCopy?.(value)) setRecentCopies((count) => count + 1);
  }

  return (
    <>
      <FieldLabel>{label}</FieldLabel>
      <View>
        <SheetTextInput aria-label={label} value={value} readOnly style={[styles.fixed, onCopy && styles.besideCopy]} />
        {onCopy && (
          <Pressable
            ph-label={analyticsLabel(analyticsId, 'copy_button')}
            aria-label={translate('Copy')}
            onPress={() => void copy()}
            style={styles.copy}
          >
            <SuccessSwapIcon active={recentCopies > 0} size={ICON_SIZE.control}>
              <KestovaIcon name="copy-pages" size={ICON_SIZE.control} />
            </SuccessSwapIcon>
          </Pressable>
        )}
      </View>
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  label: { textAlign: textAlignStart, fontWeight: '600' },
  fixed: { color: colors.fgMuted },
  besideCopy: { paddingEnd: COPY_BUTTON_WIDTH },
  copy: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    end: 0,
    width: COPY_BUTTON_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.lg,
  },
}));
