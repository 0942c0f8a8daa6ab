import { STUDY_STATUSES, type StudyStatus } from '@/contract/constants';
import { knownStatus } from '@/contract/rules/progress';
import type { ItemForm } from '@/features/editors/form/formRules';

export type InlineEdit = { id: string; form: ItemForm };

export type EditorState = {
  filter: readonly StudyStatus[];
  sheet: 'add' | 'filter' | null;
  edit: InlineEdit | null;
  /** The picked items' ids, in the order of picking. Null outside selection mode. */
  selection: readonly string[] | null;
};

export type EditorEvent =
  | { type: 'sheetChanged'; sheet: EditorState['sheet'] }
  | { type: 'filterToggled'; status: StudyStatus }
  | { type: 'editChanged'; edit: InlineEdit | null }
  | { type: 'selectionStarted'; ids: string[]; endsEdit: boolean }
  | { type: 'itemToggled'; id: string }
  | { type: 'selectionEnded' };

export const BROWSING: EditorState = { filter: STUDY_STATUSES, sheet: null, edit: null, selection: null };

function toggled<Value>(list: readonly Value[], value: Value) {
  return list.includes(value) ? list.filter((other) => other !== value) : [...list, value];
}

export function editorReducer(state: EditorState, event: EditorEvent): EditorState {
  switch (event.type) {
    case 'sheetChanged':
      return { ...state, sheet: event.sheet };
    case 'filterToggled': {
      const filter = toggled(state.filter, event.status);
      return filter.length > 0 ? { ...state, filter } : state;
    }
    case 'editChanged':
      return { ...state, edit: event.edit };
    case 'selectionStarted':
      return { ...state, selection: event.ids, edit: event.endsEdit ? null : state.edit };
    case 'itemToggled':
      return { ...state, selection: state.selection && toggled(state.selection, event.id) };
    case 'selectionEnded':
      return { ...state, selection: null };
  }
}

export function passesFilter(status: string, filter: readonly StudyStatus[]) {
  return filter.includes(knownStatus(status.toLowerCase()));
}
