import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { OnboardingTextButton } from '@/features/onboarding/controls/OnboardingTextButton';
import { finishOnboarding } from '@/features/onboarding/flow/finishOnboarding';
import { allowsGoingBack, SKIPPABLE_STEPS } from '@/features/onboarding/flow/onboardingSteps';
import { useBackSwipe } from '@/features/onboarding/flow/useBackSwipe';
import { useOnboardingFlow } from '@/features/onboarding/flow/useOnboardingFlow';
import { OnboardingScene } from '@/features/onboarding/scene/OnboardingScene';
import { sceneFor } from '@/features/onboarding/scene/sceneFor';
import { SCENE_TIMING } from '@/features/onboarding/scene/sceneMotion';
import { StepBody } from '@/features/onboarding/steps/StepBody';
import { stepCopy } from '@/features/onboarding/steps/stepCopy';
import { hasFooter, StepFooter } from '@/features/onboarding/steps/StepFooter';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { VERTICAL_PAN_PROPS } from '@/platform/input/verticalPan';
import { announce } from '@/platform/view/announce';

type Props = { onFinished: () => void; onLeave: () => void };

/** The steps between the intro and sign-in. */
export function Questionnaire({ onFinished, onLeave }: Props) {
  const translate = useTranslate();
  const flow = useOnboardingFlow({ onFinish: (answers) => void finishOnboarding(answers).then(onFinished), onLeave });
  const { step, answers } = flow;
  const scene = sceneFor(step);
  const { title, subtitle } = stepCopy(step, answers, translate);
  const canGoBack = allowsGoingBack(step);

  const stepsEnter = useStepsEnter();
  const swipe = useBackSwipe(canGoBack, () => void flow.back('swipe'));
  useBackHandler(true, () => void (canGoBack && flow.back('system_back')), { ignoresEscape: true });
  // One step follows the other within one screen, which a screen reader would not notice.
  useEffect(() => announce(title), [title]);
  useEffect(() => {
    // Fetched during the build-up, so that no blank page follows the last step. A failure is left for sign-in to meet.
    if (step === 'personalizing') import('@/features/onboarding/signIn/OnboardingSignIn').catch(() => {});
  }, [step]);

  return (
    <Animated.View style={[StyleSheet.absoluteFill, stepsEnter]}>
      <GestureDetector gesture={swipe}>
        <View {...VERTICAL_PAN_PROPS} collapsable={false} style={styles.swipeArea}>
          <OnboardingScene
            sceneKey={step}
            scene={scene}
            title={title}
            subtitle={subtitle}
            progress={scene.headerless ? undefined : flow.progress}
            onBack={canGoBack ? () => void flow.back('button') : undefined}
            footer={hasFooter(flow) && <StepFooter flow={flow} color={scene.color} />}
            footerAccessory={
              step in SKIPPABLE_STEPS && (
                <OnboardingTextButton
                  ph-label="onboarding.step_footer.skip_button"
                  label={translate('Skip')}
                  onPress={flow.skip}
                />
              )
            }
          >
            <StepBody flow={flow} title={title} accent={scene.color.fill} />
          </OnboardingScene>
        </View>
      </GestureDetector>
    </Animated.View>
  );
}

/** The first scene comes down from above while the intro fades. */
function useStepsEnter() {
  const presence = useSharedValue(useReducedMotion() ? 1 : 0);
  useEffect(() => presence.set(withDelay(80, withTiming(1, SCENE_TIMING))), [presence]);
  return useAnimatedStyle(() => ({ opacity: presence.get(), transform: [{ translateY: (presence.get() - 1) * 36 }] }));
}

const styles = StyleSheet.create({ swipeArea: { flex: 1, userSelect: 'none' } });
