import type { EventProperties } from '@/platform/tracking/analytics.types';

export type DialogDismissMethod = 'close_button' | 'minimize' | 'back_button' | 'outside' | 'swipe';

type OnboardingFlow = { flow_version: string };
type OnboardingStep = OnboardingFlow & { step: string; step_index: number; branch: string };
type Listening = { study_set_id: string; position_s: number; duration_s: number };
type OnboardingSignIn = OnboardingFlow & { method: 'google' | 'apple' | 'email' };

/** Every event that `trackEvent` sends, with its properties. Study events have a table of their own in the library. */
export type AnalyticsEvents = {
  // Shell
  app_review_prompt_shown: { trigger: 'first_study_set' | 'first_answer' | 'settings' };
  deep_link_opened: { link_type: string; opened_from: 'cold_start' | 'running' };
  permission_answered: { permission: 'camera' | 'microphone'; granted: boolean; surface: string };
  push_permission_prompted: { surface: string };
  push_permission_answered: { surface: string; granted: boolean };
  push_opened: {
    notification_type: string | null;
    notification_action: string | null;
    opened_from: 'killed' | 'foreground' | 'background';
  };

  // UI kit
  api_error_shown: { screen: string | null; status: number | null; error_code: string | null };
  component_viewed: { component: string } & EventProperties;
  dialog_viewed: { dialog: string };
  dialog_dismissed: { dialog: string; method: DialogDismissMethod };
  preference_changed: { preference: 'haptics' | 'sound_effects'; value: boolean };

  // Account
  sign_in_error_shown: { method: string; error_code: string };

  // Library
  native_share_completed: {
    content: 'study_set' | 'podcast_link';
    study_set_id: string;
    action: 'shared' | 'dismissed';
  };
  search_performed: { surface: 'search_screen'; query_length: number; results_count: number };
  search_result_opened: { result_type: 'study_set'; position: number };

  // Podcast
  podcast_played: Listening & { speed: number; resumed: boolean };
  podcast_paused: Listening & { speed: number };
  podcast_completed: Omit<Listening, 'position_s'> & { speed: number };
  podcast_progressed: Listening & { percent: number; speed: number };
  podcast_playback_failed: Listening & { error_code: string };
  podcast_seeked: Omit<Listening, 'position_s'> & { from_s: number; to_s: number; method: string };
  podcast_speed_changed: Omit<Listening, 'duration_s'> & { speed: number; previous_speed: number };

  // Creation
  upload_rejected: {
    reason: 'image_processing_failed' | 'too_many';
    input_type: 'camera' | 'photo' | 'shared_photo' | 'file' | 'shared_file';
    file_count: number;
  };

  // Onboarding
  onboarding_first_study_set_skipped: { reason: 'returning_account' };
  onboarding_first_study_set_choice: { choice: string };
  onboarding_intro_viewed: OnboardingFlow;
  onboarding_intro_started: OnboardingFlow;
  onboarding_existing_account_chosen: OnboardingFlow;
  onboarding_step_viewed: OnboardingStep;
  onboarding_step_completed: OnboardingStep & { duration_ms: number; skipped: boolean };
  onboarding_step_back: OnboardingStep & { method: 'button' | 'system_back' | 'swipe' };
  onboarding_abandoned: OnboardingStep;
  onboarding_reminders_answered: OnboardingFlow & { accepted: boolean; granted: boolean };
  onboarding_completed: OnboardingFlow & Record<'role' | 'intent' | 'goal' | 'referral_source', string | null>;
  onboarding_answers_submitted: OnboardingFlow & EventProperties;
  onboarding_sign_in_viewed: OnboardingFlow;
  onboarding_sign_in_started: OnboardingSignIn;
  onboarding_sign_in_failed: OnboardingSignIn;
  onboarding_sign_in_completed: OnboardingSignIn;
};
