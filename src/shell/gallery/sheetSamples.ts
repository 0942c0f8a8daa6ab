import { APP_LOCALES, localeNativeName } from '@/contract/locales';
import { copyText } from '@/platform/otherApps/clipboard';
import { LONG_SENTENCE, LONG_WORD } from '@/shell/gallery/Specimen';
import { FeatureType } from '@/ui/sheets/featureType';
import type { SelectOption } from '@/ui/sheets/modalTypes';
import type { useModalActions } from '@/ui/sheets/useModal';

export type SampleTools = Pick<ReturnType<typeof useModalActions>, 'showModal' | 'hideModal'> & {
  report: (outcome: string) => void;
  /** Stands for the service: it succeeds, fails or waits, as the page's switches say. */
  work: (outcome: string) => Promise<void>;
};

const THEMES: SelectOption[] = [
  { id: 'system', label: 'System', icon: 'theme-system' },
  { id: 'light', label: 'Light', icon: 'theme-light' },
  { id: 'dark', label: 'Dark', icon: 'theme-dark' },
];

const LANGUAGES = APP_LOCALES.map((id) => ({
  id,
  label: localeNativeName(id),
  flag: '🌍',
  searchAlias: id === 'el' ? 'Greek' : undefined,
}));

const TOPICS = ['Cells', 'Photosynthesis', 'Genetics', 'Enzymes', 'Evolution', LONG_WORD];
const ITEMS = [...TOPICS.flatMap((topic, index) => Array.from({ length: index * 3 }, () => ({ topic }))), {}];

/** What opens each sheet, by the name of its button. */
export function sheetSamples({ showModal, hideModal, report, work }: SampleTools): Record<string, () => void> {
  const onRename = (name: string) => work(`Renamed to ${name}`);
  const onDelete = () => work('Deleted');
  const onReset = () => work('Reset').then(hideModal);
  const onSubmit = (name: string, color: string) => work(`Saved ${name} in ${color}`);
  const onConfirm = (value: string) => work(`Confirmed ${value}`);
  const onMoveToFolder = (id: string) => report(`Moved to ${id}`);
  const onRemove = () => report('Removed');
  const onSelect = ({ id }: SelectOption) => report(`Selected ${id}`);
  const onApply = (topics: string[]) => report(`Applied ${topics.join(', ')}`);
  const prompt = () =>
    showModal('textPrompt', { title: 'Your name', initialValue: 'Ada', confirmText: 'Save', onConfirm });

  return {
    rename: () => showModal('rename', { type: FeatureType.STUDY_SET, id: 's1', title: 'Cell biology', onRename }),
    rename_while_busy: () =>
      showModal('rename', { type: FeatureType.FOLDER, id: 'f1', title: LONG_WORD, isRenaming: true, onRename }),
    delete: () => showModal('delete', { type: FeatureType.STUDY_SET, onDelete }, () => report('Closed')),
    delete_many: () => showModal('delete', { type: FeatureType.FLASHCARD, count: 12, onDelete }),
    reset: () => showModal('reset', { onReset }),
    nothing_to_reset: () => showModal('reset', { canReset: false, onReset }),
    prompt,
    email_prompt: () =>
      showModal('textPrompt', {
        title: 'Change email',
        label: 'New email',
        placeholder: 'name@example.com',
        keyboardType: 'email-address',
        autoCapitalize: 'none',
        readOnlyField: { label: 'Current email', value: 'ada@example.com', onCopy: copyText },
        isValid: (value) => value.includes('@'),
        confirmText: 'Send link',
        onConfirm,
      }),
    new_folder: () => showModal('folder', { onSubmit }),
    edit_folder: () => showModal('folder', { folder: { id: 'f1', name: 'Chemistry', color: '#6C5CE7' }, onSubmit }),
    move: () => showModal('moveToFolder', { studySetName: 'Cell biology', currentFolderId: 'f1', onMoveToFolder }),
    move_long_name: () =>
      showModal('moveToFolder', { studySetName: LONG_SENTENCE, currentFolderId: 'all', onMoveToFolder }),
    remove: () => showModal('removeFromFolder', { count: 1, folderName: 'Chemistry', onRemove }),
    remove_many: () => showModal('removeFromFolder', { count: 3, folderName: LONG_WORD, onRemove }),
    select: () => showModal('select', { title: 'Theme', options: THEMES, selectedId: 'light', onSelect }),
    search: () =>
      showModal('select', { title: 'Language', options: LANGUAGES, selectedId: 'ca', searchable: true, onSelect }),
    select_then_prompt: () => showModal('select', { title: 'Theme', options: THEMES, onSelect: prompt }),
    topics: () =>
      showModal('topicFilter', {
        topics: TOPICS,
        selectedTopics: ['Genetics'],
        items: ITEMS,
        itemType: 'flashcards',
        onApply,
      }),
    no_topics: () =>
      showModal('topicFilter', { topics: [], selectedTopics: [], items: ITEMS, itemType: 'quiz', onApply }),
  };
}
