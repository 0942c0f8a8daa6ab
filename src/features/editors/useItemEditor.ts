import { useEffect, useEffectEvent, useReducer } from 'react';
import { MAX_STUDY_ITEMS_PER_METHOD, type ProgressMethod } from '@/contract/constants';
import type { ApiErrorCode } from '@/contract/errorCodes';
import { useTranslate } from '@/core/localisation/useTranslate';
import { keepUnsentText, unsentText, useUnsentText } from '@/core/unsentTexts';
import { useOneAtATime } from '@/core/useOneAtATime';
import { EDITOR_KINDS, type Change } from '@/features/editors/editorKinds';
import { BROWSING, editorReducer, passesFilter, type InlineEdit } from '@/features/editors/editorState';
import { trimmed, type FormPlace, type ItemForm } from '@/features/editors/form/formRules';
import { findTooLong } from '@/features/editors/form/textLengths';
import { STUDY_METHOD_LABELS } from '@/features/library/model/studyMethods';
import { useStudyItems } from '@/features/study/items/useStudyItems';
import { showAlert } from '@/platform/view/alert';
import { hasErrorCode, logApiError } from '@/service/errors';
import { useRetryOnReturn } from '@/service/useRetryOnReturn';
import { useModal } from '@/ui/sheets/useModal';

const FULL: ApiErrorCode[] = ['MAX_FLASHCARDS_REACHED', 'MAX_QUESTIONS_REACHED', 'MAX_TESTS_REACHED'];

/** An editor's items and state, and the three changes that it sends to the service, one at a time. */
export function useItemEditor<Method extends ProgressMethod>(method: Method, studySetId: string) {
  const translate = useTranslate();
  const { showModal } = useModal();
  const kind = EDITOR_KINDS[method];
  const list = useStudyItems(method, studySetId);
  useRetryOnReturn(!!list.error, () => void list.refetch());
  const place = `edit ${method} ${studySetId}`;
  const [state, dispatch] = useReducer(editorReducer, null, () => ({
    ...BROWSING,
    edit: unsentText<InlineEdit>(place) ?? null,
  }));
  useUnsentText(place, state.edit ?? undefined);

  // Much leads away from here by a single tap: the now-playing card, a link, the phone's own back button.
  const keepHalfMended = useEffectEvent(() => {
    const { edit } = state;
    const item = list.items.find(({ _id }) => _id === edit?.id);
    if (edit && item && JSON.stringify(edit.form) !== JSON.stringify(kind.formOf(item))) keepUnsentText(place, edit);
  });
  useEffect(() => () => keepHalfMended(), []);

  const change = useOneAtATime((work: () => Promise<unknown>) => work());

  function maySend(form: ItemForm, place: FormPlace) {
    const refusal = kind.check(form, place);
    if (typeof refusal === 'object') showAlert(translate(refusal.title), translate(refusal.message));
    if (refusal) return false;
    const index = findTooLong(form, kind.fields);
    if (index >= 0) dispatch({ type: 'refusedForLength', index });
    return index < 0;
  }

  /** Answers whether the service took the change. */
  async function send(what: Change, call: Promise<void>) {
    const isDone = await call.then(
      () => true,
      (error) => {
        const { log, message } = kind.failures[what];
        logApiError(error, log);
        if (hasErrorCode(error, ...FULL)) {
          const most = { count: MAX_STUDY_ITEMS_PER_METHOD, max: MAX_STUDY_ITEMS_PER_METHOD };
          showAlert(translate(STUDY_METHOD_LABELS[method]), translate('{count} of {max} added', most));
        } else showAlert(translate('Error'), translate(message));
        return false;
      },
    );
    if (isDone && what !== 'add' && !kind.changesInPlace) await list.refetch();
    return isDone;
  }

  async function showNewItem() {
    const knownIds = list.items.map(({ _id }) => _id);
    dispatch({ type: 'sheetChanged', sheet: null });
    const item = (await list.refetch()).findLast(({ _id }) => !knownIds.includes(_id));
    if (item) dispatch({ type: 'itemAdded', item });
  }

  async function addItem(form: ItemForm) {
    if (maySend(form, 'sheet') && (await send('add', list.add(kind.draftOf(form))))) void showNewItem();
  }

  async function saveInlineEdit() {
    const { edit } = state;
    if (!edit || !maySend(edit.form, 'card')) return;
    dispatch({ type: 'editChanged', edit: null });
    const isSaved = await send('save', list.edit(edit.id, kind.draftOf(trimmed(edit.form))));
    if (isSaved) return;
    // Its card may have left the screen meanwhile.
    keepUnsentText(place, edit);
    dispatch({ type: 'editChanged', edit });
  }

  async function removeItems(ids: string[]) {
    if (await send('delete', list.removeMany(ids))) dispatch({ type: 'selectionEnded' });
  }

  function deleteSelected() {
    const ids = [...(state.selection ?? [])];
    if (ids.length === 0) return;
    showModal('delete', {
      type: kind.deleteType,
      count: ids.length,
      onDelete: () => change.start(() => removeItems(ids)),
    });
  }

  return {
    ...state,
    dispatch,
    isBusy: change.isRunning,
    isLoading: list.loading,
    loadFailure: list.error && kind.loadFailure ? translate(kind.loadFailure) : list.error,
    hasItems: list.items.length > 0,
    shownItems: list.items.filter(({ status }) => passesFilter(status, state.filter)),
    addItem: (form: ItemForm) => change.start(() => addItem(form)),
    saveInlineEdit: () => change.start(saveInlineEdit),
    deleteSelected,
  };
}

export type ItemEditor<Method extends ProgressMethod> = ReturnType<typeof useItemEditor<Method>>;
