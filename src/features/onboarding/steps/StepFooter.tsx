import { View } from 'react-native';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { answeredDailyMinutes } from '@/features/onboarding/answers/onboardingAnswers';
import { OnboardingButton } from '@/features/onboarding/controls/OnboardingButton';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import { AUTO_ADVANCING_STEPS, type OnboardingStep } from '@/features/onboarding/flow/onboardingSteps';
import type { OnboardingFlow } from '@/features/onboarding/flow/useOnboardingFlow';
import { TrustLine } from '@/features/onboarding/intro/TrustLine';
import { DailyProof } from '@/features/onboarding/proof/DailyProof';
import type { SceneColor } from '@/features/onboarding/scene/sceneColors';
import { RemindersFooter } from '@/features/onboarding/steps/RemindersFooter';

const LABELS: Partial<Record<OnboardingStep, MessageKey>> = {
  name: "That's me",
  'profile-ready': "I'm ready to start",
};

export function hasFooter({ step, isTyped }: OnboardingFlow) {
  return AUTO_ADVANCING_STEPS.has(step) ? isTyped : step !== 'personalizing';
}

export function StepFooter({ flow, color }: { flow: OnboardingFlow; color: SceneColor }) {
  const s = useTabletSize();
  const translate = useTranslate();
  const { step, answers, canContinue, advance, whileSystemPromptOpen } = flow;

  if (step === 'reminders')
    return <RemindersFooter color={color} onDone={advance} whileSystemPromptOpen={whileSystemPromptOpen} />;

  return (
    <View style={{ gap: s(14) }}>
      {step === 'daily-payoff' && <DailyProof dailyMinutes={answeredDailyMinutes(answers)} />}
      {step === 'profile-ready' && <TrustLine />}
      <OnboardingButton
        ph-label="onboarding.step_footer.continue_button"
        label={translate(LABELS[step] ?? 'Continue')}
        color={color.fill}
        shade={color.shade}
        disabled={!canContinue}
        onPress={advance}
      />
    </View>
  );
}
