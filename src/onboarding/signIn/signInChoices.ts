/** What a page that offers the ways in is given. It only shows them: the sign-in screen does the work. */
export type SignInChoices = {
  /** A Google or Apple sign-in is under way. */
  isAuthenticating: boolean;
  onGoogle: () => void;
  onApple: () => void;
  onEmail: () => void;
  onTerms: () => void;
  onPrivacy: () => void;
};

export type OnboardingSignInProps = SignInChoices & { showApple: boolean };
