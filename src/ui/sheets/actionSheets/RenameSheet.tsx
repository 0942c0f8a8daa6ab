import { Text } from 'react-native';
import { MAX_STUDY_SET_NAME_LENGTH } from '@/contract/constants';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useUnsentState } from '@/core/unsentTexts';
import { BevelButton } from '@/ui/controls/BevelButton';
import {
  SheetBody,
  SheetCancelButton,
  SheetError,
  SheetTextInput,
  SheetTitle,
} from '@/ui/sheets/actionSheets/sheetParts';
import { useSheetOperation } from '@/ui/sheets/actionSheets/useSheetOperation';
import { featureTypeSelectKey } from '@/ui/sheets/featureType';
import type { SheetProps } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';

/** Names are kept short, but a longer one that came from elsewhere can still be mended. */
const USUAL_LIMIT = 100;

export function RenameSheet({
  type,
  id,
  title,
  onRename,
  isRenaming = false,
  analyticsId,
  onClose,
}: SheetProps<'rename'>) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const [value, setValue] = useUnsentState(`rename ${id}`, title);
  const { isRunning, hasFailed, run } = useSheetOperation('ERROR - Error during rename:', onClose);
  const isBusy = isRunning || isRenaming;
  const limit = title.length > USUAL_LIMIT ? MAX_STUDY_SET_NAME_LENGTH : USUAL_LIMIT;
  const name = value.trim();
  const isNewName = name !== '' && name !== title;
  const heading = translate(
    'Rename your {type, select, studySet {study set} flashcard {flashcard} question {question} writtenTest {written test} folder {folder} other {item}}',
    { type: featureTypeSelectKey[type] ?? 'other' },
  );

  function confirm() {
    if (isRunning) return;
    if (!isNewName) onClose();
    else if (!isRenaming) run(() => onRename(name));
  }

  return (
    <SheetBody>
      <SheetTitle>{heading}</SheetTitle>
      <SheetTextInput
        aria-label={heading}
        value={value}
        onChangeText={setValue}
        onSubmitEditing={confirm}
        blurOnSubmit={false}
        maxLength={limit}
        autoFocus
        selectTextOnFocus
      />
      <Text style={sheet.characterCount}>{`${value.length}/${limit}`}</Text>
      {hasFailed && <SheetError />}
      <BevelButton
        ph-label={analyticsLabel(analyticsId, 'save_button')}
        icon={isBusy ? undefined : 'pen-edit'}
        label={translate(isBusy ? 'Renaming...' : 'Rename')}
        disabled={isBusy || !isNewName}
        onPress={confirm}
        style={sheet.primary}
      />
      <SheetCancelButton analyticsId={analyticsId} disabled={isRunning} onPress={onClose} />
    </SheetBody>
  );
}
