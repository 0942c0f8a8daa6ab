import type { EventProperties } from '@/platform/tracking/analytics.types';

export type DialogDismissMethod = 'close_button' | 'minimize' | 'back_button' | 'outside' | 'swipe';

type OnboardingSignIn = { flow_version: string; method: 'google' | 'apple' | 'email' };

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

  // Creation
  upload_rejected: {
    reason: 'image_processing_failed' | 'too_many';
    input_type: 'camera' | 'photo' | 'shared_photo' | 'file' | 'shared_file';
    file_count: number;
  };

  // Onboarding
  onboarding_first_study_set_skipped: { reason: 'returning_account' };
  onboarding_sign_in_viewed: { flow_version: string };
  onboarding_sign_in_started: OnboardingSignIn;
  onboarding_sign_in_failed: OnboardingSignIn;
  onboarding_sign_in_completed: OnboardingSignIn;
};
