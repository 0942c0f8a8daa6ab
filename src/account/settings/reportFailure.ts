import { showAlert } from '@/platform/alert';
import { trackApiErrorShown } from '@/shell/analytics/events';
import { translate, type MessageKey } from '@/shell/localisation/translate';

type Report = { log: string; title?: MessageKey; message: MessageKey };

/** Tells the log, analytics and the user that a request to the service has failed. */
export function reportFailure(error: unknown, { log, title = 'Error', message }: Report) {
  console.error(log, error);
  trackApiErrorShown(error);
  showAlert(translate(title), translate(message));
}
