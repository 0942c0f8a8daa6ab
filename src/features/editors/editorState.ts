import { STUDY_STATUSES, type StudyStatus } from '@/contract/constants';
import type { StudyItem } from '@/contract/models/studyItems';
import { knownStatus } from '@/contract/rules/progress';
import type { ItemForm } from '@/features/editors/form/formRules';

export type InlineEdit = { id: string; form: ItemForm };
/** Counts an item's texts and then its options. */
export type Overlong = { index: number };

export type EditorState = {
  filter: readonly StudyStatus[];
  sheet: 'add' | 'filter' | null;
  edit: InlineEdit | null;
  /** The text that was too long to be sent. A new record each time, since it then takes the focus. */
  overlong: Overlong | null;
  /** The picked items' ids, in the order of picking. Null outside selection mode. */
  selection: readonly string[] | null;
  /** The item that was added last, which is to be shown. */
  addedId: string | null;
};

export type EditorEvent =
  | { type: 'sheetChanged'; sheet: EditorState['sheet'] }
  | { type: 'filterToggled'; status: StudyStatus }
  | { type: 'editChanged'; edit: InlineEdit | null }
  | { type: 'refusedForLength'; index: number }
  | { type: 'selectionStarted'; ids: string[]; endsEdit: boolean }
  | { type: 'itemToggled'; id: string }
  | { type: 'selectionEnded' }
  | { type: 'itemAdded'; item: Pick<StudyItem, '_id' | 'status'> };

export const BROWSING: EditorState = {
  filter: STUDY_STATUSES,
  sheet: null,
  edit: null,
  overlong: null,
  selection: null,
  addedId: null,
};

function toggled<Value>(list: readonly Value[], value: Value) {
  return list.includes(value) ? list.filter((other) => other !== value) : [...list, value];
}

export function editorReducer(state: EditorState, event: EditorEvent): EditorState {
  switch (event.type) {
    case 'sheetChanged':
      return { ...state, sheet: event.sheet, overlong: null };
    case 'filterToggled': {
      const filter = toggled(state.filter, event.status);
      return filter.length > 0 ? { ...state, filter } : state;
    }
    case 'editChanged':
      return { ...state, edit: event.edit, overlong: null };
    case 'refusedForLength':
      return { ...state, overlong: { index: event.index } };
    case 'selectionStarted':
      return { ...state, selection: event.ids, edit: event.endsEdit ? null : state.edit };
    case 'itemToggled':
      return { ...state, selection: state.selection && toggled(state.selection, event.id) };
    case 'selectionEnded':
      return { ...state, selection: null };
    case 'itemAdded': {
      const { _id, status } = event.item;
      const filter = passesFilter(status, state.filter) ? state.filter : [...state.filter, knownStatus(status)];
      return { ...state, filter, addedId: _id };
    }
  }
}

export function passesFilter(status: string, filter: readonly StudyStatus[]) {
  return filter.includes(knownStatus(status.toLowerCase()));
}
