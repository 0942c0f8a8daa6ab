import { useTranslate } from '@/core/localisation/useTranslate';
import { useRetryOnReturn } from '@/service/useRetryOnReturn';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Notice } from '@/ui/feedback/Notice';

/** Stands for something that could not be loaded. It tries again when asked, and once the connection is back. */
export function NetworkErrorView({ onRetry, message }: { onRetry: () => void; message?: string }) {
  const translate = useTranslate();
  useRetryOnReturn(true, onRetry);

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
