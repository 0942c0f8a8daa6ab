import { analyticsClient } from '@/core/analytics/client';
import type { EventProperties } from '@/platform/tracking/analytics.types';

/** Only these properties leave the device, so that nothing a student wrote goes out by accident. */
const ALLOWED_PROPERTIES = {
  study_set_generation_viewed: ['state', 'surface', 'elapsed_ms'],
  study_set_ready: ['method', 'first', 'ms_since_created', 'surface_when_ready'],
  generation_failed: ['stage', 'method', 'error_code', 'regeneration_count'],
  generation_retry_clicked: ['stage', 'method', 'surface'],
  next_step_clicked: ['kind', 'method', 'topic', 'surface'],
  study_session_started: ['method', 'resumed', 'start_index', 'items_total', 'topic_filter', 'entry'],
  first_item_answered: ['method', 'ms_since_created'],
  answer_submitted: [
    'method',
    'correct',
    'ms_to_answer',
    'attempt',
    'item_index',
    'items_total',
    'input_type',
    'hint_used',
    'topic',
  ],
  item_skipped: ['method', 'item_index', 'items_total', 'ms_on_item', 'topic'],
  flashcard_flipped: ['side', 'item_index', 'input_method'],
  flashcard_rated: ['rating', 'ms_to_rate', 'item_index', 'input_method'],
  explanation_viewed: ['method', 'correct', 'topic', 'source'],
  item_mastered: ['method', 'topic'],
  study_session_completed: ['method', 'items_seen', 'correct', 'newly_mastered', 'duration_ms', 'ended_by'],
  results_action_clicked: ['action', 'suggested_kind'],
  study_set_mastered: ['items_total', 'days_since_created'],
  study_set_returned: ['hours_since_last_view', 'learning_count'],
} as const;

export type StudyEventName = keyof typeof ALLOWED_PROPERTIES;

export type StudyEventProperties<Name extends StudyEventName> = {
  [Property in (typeof ALLOWED_PROPERTIES)[Name][number]]?: EventProperties[string];
};

export const STUDY_EVENT_NAMES = Object.keys(ALLOWED_PROPERTIES) as StudyEventName[];

export function studyEventPayload(
  name: StudyEventName,
  studySetId: string | null,
  properties: EventProperties,
): EventProperties {
  const allowed: readonly string[] = ALLOWED_PROPERTIES[name];
  const entries = Object.entries(properties).filter(([property]) => allowed.includes(property));
  return { study_set_id: studySetId, ...Object.fromEntries(entries) };
}

export function trackStudyEvent<Name extends StudyEventName>(
  name: Name,
  studySetId: string | null,
  properties: StudyEventProperties<Name>,
) {
  analyticsClient?.capture(name, studyEventPayload(name, studySetId, properties));
}
