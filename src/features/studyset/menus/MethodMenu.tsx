import { useNavigation } from '@react-navigation/native';
import type { ProgressMethod } from '@/contract/constants';
import type { StudySet } from '@/contract/models/studySet';
import { msg } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { RootNavigation } from '@/core/navigation/routes';
import { STUDY_METHOD_LABELS, type ShownStudyMethod } from '@/features/library/model/studyMethods';
import { useExportItems } from '@/features/studyset/menus/useExportItems';
import { hasItems, type LoadedContent } from '@/features/studyset/tabs/useLoadedContent';
import { showAlert } from '@/platform/view/alert';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import type { MenuActionItem } from '@/ui/menus/MenuPanel';
import { MethodActionsMenu } from '@/ui/menus/MethodActionsMenu';
import { useModalActions } from '@/ui/sheets/useModal';

const EDITORS = {
  quiz: { route: 'EditQuestions', label: msg('Edit questions') },
  flashcards: { route: 'EditFlashcards', label: msg('Edit flashcards') },
  writtenTests: { route: 'EditWrittenTest', label: msg('Edit tests') },
  fillInTheBlank: { route: 'EditFillInTheBlank', label: msg('Edit questions') },
} as const satisfies Record<ProgressMethod, object>;

type Props = {
  studySet: StudySet;
  method: ShownStudyMethod;
  isGenerating: boolean;
  loaded: LoadedContent;
  selectedTopics: readonly string[];
  onSelectTopics: (topics: string[]) => void;
  onExportLesson: () => void;
  onRegenerate: () => void;
  onDelete: () => void;
};

/** What can be done with the method of the active tab. */
export function MethodMenu(props: Props) {
  const { studySet, method, isGenerating, loaded, selectedTopics, onSelectTopics } = props;
  const { onExportLesson, onRegenerate, onDelete } = props;
  const translate = useTranslate();
  const navigation = useNavigation<RootNavigation>();
  const { showModal } = useModalActions();
  const exportItems = useExportItems({ method, name: studySet.name, loaded, onExportLesson });
  const name = translate(STUDY_METHOD_LABELS[method]);
  const deleteLabel = `${translate('Delete')} ${name}`;

  function itemActions(itemType: ProgressMethod): MenuActionItem[] {
    const items = loaded[itemType] ?? [];
    const topics = [...new Set(items.flatMap(({ topic }) => topic || []))].sort();
    const editor = EDITORS[itemType];
    return [
      {
        key: 'filterByTopic',
        label: translate('Filter by topic'),
        icon: 'filter-funnel',
        disabled: topics.length === 0,
        onPress: () => showModal('topicFilter', { topics, selectedTopics, items, itemType, onApply: onSelectTopics }),
      },
      {
        key: 'edit',
        label: translate(editor.label),
        icon: 'pen-edit',
        onPress() {
          void impactAsync(ImpactFeedbackStyle.Medium);
          navigation.navigate(editor.route, { studySetData: studySet });
        },
      },
    ];
  }

  function confirmDeleteMethod() {
    showAlert(
      deleteLabel,
      translate("Are you sure you want to permanently delete {name}? This can't be undone.", { name }),
      [
        { text: translate('Cancel'), style: 'cancel' },
        { text: translate('Delete'), style: 'destructive', onPress: onDelete },
      ],
    );
  }

  return (
    <MethodActionsMenu
      analyticsId="study_set.method_actions_menu"
      triggerDisabled={isGenerating}
      items={[
        ...exportItems,
        ...(hasItems(method) ? itemActions(method) : []),
        { key: 'regenerate', label: translate('Regenerate'), icon: 'regenerate-loop', onPress: onRegenerate },
        { key: 'deleteMethod', label: deleteLabel, icon: 'trash', destructive: true, onPress: confirmDeleteMethod },
      ]}
    />
  );
}
