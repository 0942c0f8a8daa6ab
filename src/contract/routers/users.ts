import { acknowledgement, checked, contractBuilder, result, route } from '../contractBuilder.ts';
import {
  commitProfilePictureBodySchema,
  saveOnboardingAnswersBodySchema,
  saveOnboardingProgressBodySchema,
  updateEmailPreferenceBodySchema,
  updateUserBodySchema,
} from '../inputs/users.ts';
import type { UserProfile } from '../models/user.ts';

export const usersContract = contractBuilder.prefix('/users').router({
  getProfile: route('GET', '/').output(result<UserProfile>()),
  update: route('PUT', '/', { invalidInputErrorCode: 'INVALID_PROFILE_UPDATE' })
    .input(checked(() => updateUserBodySchema.prefault({})))
    .output(acknowledgement),
  commitProfilePicture: route('PATCH', '/profile-picture', { invalidInputErrorCode: 'INVALID_FILE_URL' })
    .input(checked(() => commitProfilePictureBodySchema))
    .output(result<Pick<UserProfile, 'profilePicture'>>()),
  saveOnboarding: route('PUT', '/onboarding', { invalidInputErrorCode: 'INVALID_ONBOARDING_ANSWERS' })
    .input(checked(() => saveOnboardingAnswersBodySchema))
    .output(acknowledgement),
  saveOnboardingProgress: route('PUT', '/onboarding/progress', { invalidInputErrorCode: 'INVALID_ONBOARDING_ANSWERS' })
    .input(checked(() => saveOnboardingProgressBodySchema))
    .output(acknowledgement),
  requestPasswordLink: route('POST', '/password-link').output(acknowledgement),
  deleteAccount: route('DELETE', '/').output(acknowledgement),
  sendDeletionEmail: route('POST', '/deletion-email').output(acknowledgement),
  restore: route('POST', '/restore').output(acknowledgement),
  updateEmailPreferences: route('PUT', '/email-preferences', { invalidInputErrorCode: 'INVALID_EMAIL_PREFERENCE' })
    .input(checked(() => updateEmailPreferenceBodySchema))
    .output(acknowledgement),
});
