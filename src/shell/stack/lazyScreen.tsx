import { useEffect, useState, type ComponentType } from 'react';
import { useTranslate } from '@/shell/localisation/useTranslate';
import { MascotScreen } from '@/shell/stack/MascotScreen';
import { BevelButton } from '@/ui/controls/BevelButton';

/** A screen whose code is fetched when it first opens. When that fails, it says so and offers another try. */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let loaded: { Screen: ComponentType<Props> } | undefined;
  const fetchScreen = async () => (loaded = { Screen: await load() });

  return function LazyScreen(props: Props) {
    const [code, setCode] = useState<NonNullable<typeof loaded> | 'loading' | 'failed'>(loaded ?? 'loading');

    useEffect(() => {
      if (code !== 'loading') return;
      fetchScreen().then(setCode, (error) => {
        console.error('ERROR - Could not load a screen:', error);
        setCode('failed');
      });
    }, [code]);

    if (code === 'loading') return null;
    if (code === 'failed') return <LoadFailure onRetry={() => setCode('loading')} />;
    return <code.Screen {...props} />;
  };
}

function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const translate = useTranslate();
  return (
    <MascotScreen title="" pose="puzzled" text={translate('Check your connection and try again.')} showBackButton>
      <BevelButton ph-label="app.screen_load_failure.retry_button" label={translate('Retry')} onPress={onRetry} />
    </MascotScreen>
  );
}
