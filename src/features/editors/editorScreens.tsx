import { useEffect } from 'react';
import { View } from 'react-native';
import type { ProgressMethod } from '@/contract/constants';
import type { RootScreenProps } from '@/core/navigation/routes';
import { ItemList } from '@/features/editors/cards/ItemList';
import { EditorHeader } from '@/features/editors/EditorHeader';
import { EDITOR_KINDS } from '@/features/editors/editorKinds';
import { AddItemSheet } from '@/features/editors/form/AddItemSheet';
import { StatusFilterPopout } from '@/features/editors/StatusFilterPopout';
import { useAddIconMotion } from '@/features/editors/useAddIconMotion';
import { useItemEditor } from '@/features/editors/useItemEditor';
import { MultiDeleteButton } from '@/features/library/collection/SelectionActionButton';
import { themedStyles } from '@/ui/theme/themedStyles';

type Props = RootScreenProps<'EditFlashcards' | 'EditQuestions' | 'EditWrittenTest' | 'EditFillInTheBlank'>;

export const EditFlashcardsScreen = (props: Props) => <EditorFrame {...props} method="flashcards" />;
export const EditQuestionsScreen = (props: Props) => <EditorFrame {...props} method="quiz" />;
export const EditWrittenTestScreen = (props: Props) => <EditorFrame {...props} method="writtenTests" />;
export const EditFillInTheBlankScreen = (props: Props) => <EditorFrame {...props} method="fillInTheBlank" />;

/** Adds, mends and deletes one kind of a study set's items. */
function EditorFrame({ method, route, navigation }: Props & { method: ProgressMethod }) {
  const styles = useStyles();
  const { studySetData, shouldOpenAddModal } = route.params;
  const editor = useItemEditor(method, studySetData._id);
  const { dispatch, sheet, selection, isBusy } = editor;
  const addIcon = useAddIconMotion(EDITOR_KINDS[method].addIconMotion, sheet === 'add', selection !== null);
  const closeSheet = () => dispatch({ type: 'sheetChanged', sheet: null });

  useEffect(() => {
    if (!shouldOpenAddModal) return;
    dispatch({ type: 'sheetChanged', sheet: 'add' });
    navigation.setParams({ shouldOpenAddModal: undefined });
  }, [shouldOpenAddModal, dispatch, navigation]);

  return (
    <View style={styles.screen}>
      <EditorHeader method={method} editor={editor} addIconMotion={addIcon.header} />
      <ItemList method={method} editor={editor} addIconMotion={addIcon.emptyState} />
      <MultiDeleteButton
        ph-label="study_set.edit.bulk_delete_button"
        visible={selection !== null}
        disabled={isBusy || !selection?.length}
        onPress={editor.deleteSelected}
      />

      <AddItemSheet
        method={method}
        studySetId={studySetData._id}
        visible={sheet === 'add'}
        isBusy={isBusy}
        overlong={editor.overlong}
        onAdd={(form) => void editor.addItem(form)}
        onClose={closeSheet}
      />
      <StatusFilterPopout
        visible={sheet === 'filter'}
        selectedFilters={editor.filter}
        onToggleFilter={(status) => dispatch({ type: 'filterToggled', status })}
        onClose={closeSheet}
      />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({ screen: { flex: 1, backgroundColor: colors.background } }));
