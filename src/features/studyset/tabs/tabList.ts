import type { StudySet } from '@/contract/models/studySet';
import { msg, type MessageKey } from '@/core/localisation/translate';
import {
  STUDY_METHOD_ENTRY_ORDER,
  STUDY_METHOD_ICONS,
  STUDY_METHOD_LABELS,
  STUDY_METHOD_TAB,
  studyMethodForTab,
  type ShownStudyMethod,
  type StudySetTab,
} from '@/features/library/model/studyMethods';
import type { MethodStates } from '@/features/studyset/generation/useGeneration';
import type { IconName } from '@/ui/icons/iconMap';

export type TabState = 'ready' | 'generating' | 'failed';
export type StudySetTabItem = { id: StudySetTab; icon: IconName; label: MessageKey; state: TabState };

export function isStudySetTab(tab: string | undefined): tab is StudySetTab {
  return tab === 'content' || tab === 'add' || !!studyMethodForTab(tab ?? '');
}

export const hasMethod = (set: StudySet, method: ShownStudyMethod) => !!set.studyMethods?.[method];

/** None for a method that the set doesn't have. */
export function methodState(set: StudySet, states: MethodStates, method: ShownStudyMethod): TabState | undefined {
  if (states.generatingComponents.has(method)) return 'generating';
  if (states.failedComponents.has(method)) return 'failed';
  return hasMethod(set, method) ? 'ready' : undefined;
}

export function studySetTabs(set: StudySet, states: MethodStates): StudySetTabItem[] {
  const tabs = STUDY_METHOD_ENTRY_ORDER.flatMap((method): StudySetTabItem[] => {
    const state = methodState(set, states, method);
    const icon = state === 'failed' ? 'alert-badge' : STUDY_METHOD_ICONS[method];
    return state ? [{ id: STUDY_METHOD_TAB[method], icon, label: STUDY_METHOD_LABELS[method], state }] : [];
  });
  tabs.push({ id: 'content', icon: 'file', label: msg('Content'), state: 'ready' });

  // A failed reading is retried on the add tab, so then it is needed even with nothing left to add.
  const hasAll = STUDY_METHOD_ENTRY_ORDER.every((method) => hasMethod(set, method));
  if (!hasAll || set.generationStatus === 'failed')
    tabs.push({ id: 'add', icon: 'add', label: msg('Add'), state: 'ready' });
  return tabs;
}
