import type { ProgressMethod } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { STUDY_METHOD_ICONS } from '@/features/library/model/studyMethods';
import { EmptyPanel, EmptyPanelAddButton } from '@/features/study/kit/EmptyPanel';
import { STUDY_MODES } from '@/features/study/session/studyModes';

type Props = { method: ProgressMethod; selectedTopics: readonly string[]; onAdd: () => void };

/** Nothing to study: the set has no such items yet, or the topic filter lets none through. */
export function EmptyState({ method, selectedTopics, onAdd }: Props) {
  const translate = useTranslate();
  const { analyticsArea, empty } = STUDY_MODES[method];

  function title() {
    const [topic, ...others] = selectedTopics;
    if (topic === undefined) return translate(empty.title);
    if (others.length > 0) return translate(empty.severalTopicsTitle);
    return translate(method === 'flashcards' ? 'No flashcards for "{topic}"' : 'No questions for "{topic}"', { topic });
  }

  const icon = STUDY_METHOD_ICONS[method];
  if (selectedTopics.length > 0) return <EmptyPanel icon={icon} title={title()} />;

  return (
    <EmptyPanel icon={icon} title={title()} subtitle={translate(empty.subtitle)}>
      <EmptyPanelAddButton
        ph-label={`${analyticsArea}.empty_state.add_button`}
        label={translate(empty.button)}
        actsOnPressIn={method === 'quiz'}
        onPress={onAdd}
      />
    </EmptyPanel>
  );
}
