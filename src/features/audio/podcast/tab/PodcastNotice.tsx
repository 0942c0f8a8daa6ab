import { BevelButton } from '@/ui/controls/BevelButton';
import { Notice } from '@/ui/feedback/Notice';

type Props = { title?: string; text: string; retry?: { label: string; onPress: () => void } };

/** Stands in the middle of the tab when there is no episode to show. */
export function PodcastNotice({ title, text, retry }: Props) {
  return (
    <Notice icon="podcast" title={title} text={text} role={retry && 'alert'}>
      {retry && <BevelButton ph-label="podcast.audio_error.retry_button" icon="regenerate-loop" {...retry} />}
    </Notice>
  );
}
