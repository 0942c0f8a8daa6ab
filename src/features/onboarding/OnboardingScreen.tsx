import { useEffect, useState, type ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Keyframe, LayoutAnimationConfig } from 'react-native-reanimated';
import { useIsFirstScreenDone } from '@/core/firstScreen';
import type { RootScreenProps } from '@/core/navigation/routes';
import { flowSnapshot } from '@/features/onboarding/flow/flowSnapshot';
import type { Questionnaire } from '@/features/onboarding/flow/Questionnaire';
import { IntroScreen } from '@/features/onboarding/intro/IntroScreen';
import { trackOnboardingIntroStarted, trackOnboardingIntroViewed } from '@/features/onboarding/onboardingEvents';
import { SCENE_EASING } from '@/features/onboarding/scene/Entering';
import { useInertOnceRemoved } from '@/platform/input/inert';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { Spinner } from '@/ui/feedback/Spinner';
import { lazyCode } from '@/ui/loading/lazyCode';
import { preloadZubPoses } from '@/ui/mascot/poses';
import { themedStyles } from '@/ui/theme/themedStyles';

const useQuestionnaireCode = lazyCode(() => import('@/features/onboarding/flow/Questionnaire'));

const introExit = new Keyframe({
  0: { opacity: 1, transform: [{ scale: 1 }] },
  100: { opacity: 0, transform: [{ scale: 0.94 }], easing: SCENE_EASING },
}).duration(320);

/** The first-run route: the intro, then the questionnaire, then on to sign-in. */
export function OnboardingScreen({ navigation }: RootScreenProps<'Onboarding'>) {
  const styles = useStyles();
  const [hasStarted, showStarted] = useState(() => flowSnapshot.get().hasStarted);
  const setStarted = (isStarted: boolean) => showStarted(flowSnapshot.change({ hasStarted: isStarted }).hasStarted);

  const isFirstScreenDone = useIsFirstScreenDone();
  useEffect(() => {
    if (!isFirstScreenDone) return;
    void useQuestionnaireCode.preload();
    void preloadZubPoses();
  }, [isFirstScreenDone]);

  return (
    <LayoutAnimationConfig skipExiting>
      <View style={styles.page}>
        {hasStarted ? (
          <StepsLayer
            onLeave={() => setStarted(false)}
            onFinished={() => navigation.replace('SignIn', { fromOnboarding: true })}
          />
        ) : (
          <IntroLayer onStart={() => setStarted(true)} />
        )}
      </View>
    </LayoutAnimationConfig>
  );
}

function IntroLayer({ onStart }: { onStart: () => void }) {
  const inertOnceRemoved = useInertOnceRemoved();
  useEffect(() => trackOnboardingIntroViewed(), []);

  function start() {
    trackOnboardingIntroStarted();
    onStart();
  }

  return (
    <Animated.View exiting={introExit} style={StyleSheet.absoluteFill}>
      <View ref={inertOnceRemoved} style={StyleSheet.absoluteFill}>
        <IntroScreen onStart={start} />
      </View>
    </Animated.View>
  );
}

function StepsLayer(props: ComponentProps<typeof Questionnaire>) {
  const styles = useStyles();
  const steps = useQuestionnaireCode();
  useBackHandler(steps.status !== 'ready', props.onLeave);

  if (steps.status === 'ready') return <steps.code.Questionnaire {...props} />;
  if (steps.status === 'failed') return <NetworkErrorView onRetry={steps.retry} />;
  return (
    <View style={styles.waiting}>
      <Spinner />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.surfacePage },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
}));
