import { useNavigationState } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { useTranslate } from '@/core/localisation/useTranslate';
import { MascotScreen } from '@/shell/stack/MascotScreen';
import { BevelButton } from '@/ui/controls/BevelButton';
import { lazyCode } from '@/ui/loading/lazyCode';

/** A screen whose code is fetched when it first opens. When that fails, it says so and offers another try. */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const useScreenCode = lazyCode(load);

  function LazyScreen(props: Props) {
    const screen = useScreenCode();
    if (screen.status === 'loading') return null;
    if (screen.status === 'failed') return <LoadFailure onRetry={screen.retry} />;
    return <screen.code {...props} />;
  }

  return Object.assign(LazyScreen, { preload: useScreenCode.preload });
}

function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const translate = useTranslate();
  const text = translate('Check your connection and try again.');
  const canGoBack = useNavigationState(({ type, index }) => type === 'stack' && index > 0);

  return (
    <MascotScreen pose="puzzled" text={text} showBackButton={canGoBack}>
      <BevelButton ph-label="app.screen_load_failure.retry_button" label={translate('Retry')} onPress={onRetry} />
    </MascotScreen>
  );
}
