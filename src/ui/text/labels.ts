import { msg, type MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';

const byLowerCase = (labels: MessageKey[]) => new Map(labels.map((label) => [label.toLowerCase(), label]));

const STATUS_LABELS = byLowerCase([msg('Familiar'), msg('Learning'), msg('Mastered'), msg('Unfamiliar')]);

const SUBJECT_LABELS = byLowerCase([
  msg('Psychology'),
  msg('Physics'),
  msg('Biology'),
  msg('Math'),
  msg('General'),
  msg('Chemistry'),
  msg('Language'),
  msg('History'),
  msg('Economics'),
]);

function useLabels(labels: Map<string, MessageKey>) {
  const translate = useTranslate();
  return (name: string): string => {
    const label = labels.get(name.toLowerCase());
    return label ? translate(label) : name;
  };
}

/** An unknown status is shown as it is. */
export function useTranslatedStatus(): (status: string) => string {
  return useLabels(STATUS_LABELS);
}

/** An unknown subject is shown as it is, a missing one as "General". */
export function useTranslatedSubject(): (subject?: string | null) => string {
  const labelOf = useLabels(SUBJECT_LABELS);
  return (subject) => labelOf(subject || 'General');
}
