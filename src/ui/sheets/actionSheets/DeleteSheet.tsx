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
import { featureTypeSelectKey } from '@/ui/sheets/featureType';
import type { SheetProps } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';

const ONE = {
  title:
    'Delete {type, select, studySet {study set} flashcard {flashcard} question {question} writtenTest {written test} folder {folder} other {item}}',
  description:
    'This action cannot be undone. Are you sure you want to delete this {type, select, studySet {study set} flashcard {flashcard} question {question} writtenTest {written test} folder {folder} other {item}}?',
} as const;

const MANY = {
  title:
    'Delete {count} {type, select, studySet {study sets} flashcard {flashcards} question {questions} writtenTest {written tests} folder {folders} other {items}}',
  description:
    'This action cannot be undone. Are you sure you want to delete these {count} {type, select, studySet {study sets} flashcard {flashcards} question {questions} writtenTest {written tests} folder {folders} other {items}}?',
} as const;

export function DeleteSheet({
  type,
  count = 1,
  onDelete,
  isDeleting = false,
  analyticsId,
  onClose,
}: SheetProps<'delete'>) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const { isRunning, hasFailed, run } = useSheetOperation('ERROR - Error during delete:', onClose);
  const isBusy = isRunning || isDeleting;
  const texts = count > 1 ? MANY : ONE;
  const values = { count, type: featureTypeSelectKey[type] ?? 'other' };

  return (
    <SheetBody>
      <SheetIcon name="trash" />
      <SheetTitle>{translate(texts.title, values)}</SheetTitle>
      <SheetDescription>{translate(texts.description, values)}</SheetDescription>
      {hasFailed && <SheetError />}
      <BevelButton
        ph-label={analyticsLabel(analyticsId, 'confirm_button')}
        variant="danger"
        icon={isBusy ? undefined : 'trash'}
        label={translate(isBusy ? 'Deleting...' : 'Delete')}
        disabled={isBusy}
        onPress={() => run(onDelete)}
        style={sheet.primary}
      />
      <SheetCancelButton analyticsId={analyticsId} disabled={isRunning} onPress={onClose} />
    </SheetBody>
  );
}
