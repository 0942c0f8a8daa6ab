import { lazyScreen } from '@/shell/stack/lazyScreen';

// The screens whose code the start fetches ahead of their use.

export const SignInRoute = lazyScreen(
  async () => (await import('@/features/onboarding/signIn/SignInRoute')).SignInRoute,
);
export const EmailSignInScreen = lazyScreen(
  async () => (await import('@/features/account/signIn/SignInScreen')).SignInScreen,
);
export const FirstStudySetScreen = lazyScreen(
  async () => (await import('@/features/onboarding/firstSet/FirstStudySetScreen')).FirstStudySetScreen,
);
export const StudySetScreen = lazyScreen(
  async () => (await import('@/features/studyset/StudySetScreen')).StudySetScreen,
);
export const SettingsScreen = lazyScreen(
  async () => (await import('@/features/account/settings/menu/SettingsScreen')).SettingsScreen,
);
export const SearchScreen = lazyScreen(
  async () => (await import('@/features/library/search/SearchScreen')).SearchScreen,
);
