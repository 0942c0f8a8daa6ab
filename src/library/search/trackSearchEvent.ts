import { trackAppEvent } from '@/shell/analytics/events';

type SearchEvents = {
  search_performed: { surface: 'search_screen'; query_length: number; results_count: number };
  search_result_opened: { result_type: 'study_set'; position: number };
};

export function trackSearchEvent<Name extends keyof SearchEvents>(name: Name, properties: SearchEvents[Name]): void {
  trackAppEvent(name, properties);
}
