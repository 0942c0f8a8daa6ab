import { useNavigationState } from '@react-navigation/native';
import type { ComponentType } from 'react';
import Animated, { css } from 'react-native-reanimated';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { Spinner } from '@/ui/feedback/Spinner';
import { Header } from '@/ui/header/Header';
import { lazyCode } from '@/ui/loading/lazyCode';

/** A screen whose code is fetched when it first opens. When that fails, it says so and offers another try. */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const useScreenCode = lazyCode(load);

  function LazyScreen(props: Props) {
    const screen = useScreenCode();
    if (screen.status === 'loading') return <Waiting />;
    if (screen.status === 'failed') return <LoadFailure onRetry={screen.retry} />;
    return <screen.code {...props} />;
  }

  return Object.assign(LazyScreen, { preload: useScreenCode.preload });
}

/** The listeners of a screen that leads to these, so that they open without a blank moment. */
export function fetchingAhead(...screens: { preload: () => void }[]) {
  return { focus: () => screens.forEach(({ preload }) => preload()) };
}

// Code that comes quickly needs no spinner, which would only flicker.
const WAITING = {
  flex: 1,
  alignItems: 'center',
  justifyContent: 'center',
  animationName: css.keyframes({ from: { opacity: 0 }, to: { opacity: 1 } }),
  animationDelay: 250,
  animationDuration: 200,
  animationFillMode: 'backwards',
} as const;

function Waiting() {
  return (
    <Animated.View aria-busy style={WAITING}>
      <Spinner />
    </Animated.View>
  );
}

function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const canGoBack = useNavigationState(({ type, index }) => type === 'stack' && index > 0);

  return (
    <>
      {canGoBack && <Header title="" showBackButton />}
      <NetworkErrorView onRetry={onRetry} />
    </>
  );
}
