import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Notice } from '@/ui/feedback/Notice';

/** Fills the place of something that could not be loaded, and offers another try. */
export function NetworkErrorView({ onRetry, message }: { onRetry: () => void; message?: string }) {
  const translate = useTranslate();

  return (
    <Notice
      icon="error"
      text={message ?? translate('Network error. Check your connection and try again.')}
      role="alert"
    >
      <BevelButton ph-label="study_set.network_error.retry_button" label={translate('Retry')} onPress={onRetry} />
    </Notice>
  );
}
