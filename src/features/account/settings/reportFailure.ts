import { trackApiErrorShown } from '@/core/analytics/events';
import { translate, type MessageKey } from '@/core/localisation/translate';
import { showAlert } from '@/platform/view/alert';

type Report = { log: string; title?: MessageKey; message: MessageKey };

/** Tells the log, analytics and the user that a request to the service has failed. */
export function reportFailure(error: unknown, { log, title = 'Error', message }: Report) {
  console.error(log, error);
  trackApiErrorShown(error);
  showAlert(translate(title), translate(message));
}
