import { useEffect, useEffectEvent, useState } from 'react';
import { MobileTurnstile, type CaptchaAction } from '@/features/account/signIn/captcha/MobileTurnstile';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { onConnectionReturn } from '@/platform/network/network';
import { onReturnToForeground } from '@/platform/system/appState';
import { useIsDark } from '@/ui/theme/useTheme';

/** A token works once: `renew` drops it and starts a fresh challenge. */
export type Captcha = { token: string | null; renew: () => void };

/** One page's challenge. The token goes with the widget that won it, so it never serves another page or action. */
export function useCaptcha(action: CaptchaAction) {
  const isDark = useIsDark();
  const [generation, setGeneration] = useState(0);
  const [report, setReport] = useState<{ identity: string; token: string | null }>();
  const identity = `${action}-${generation}`;

  const captcha: Captcha = {
    token: report?.identity === identity ? report.token : null,
    renew: () => setGeneration((last) => last + 1),
  };

  const renewIfLost = useEffectEvent(() => {
    if (!captcha.token) captcha.renew();
  });
  // A page that got lost on its way never says so, and without a token the form stays locked.
  useEffect(() => {
    const stops = [onConnectionReturn(() => renewIfLost()), onReturnToForeground(() => renewIfLost())];
    return () => stops.forEach((stop) => stop());
  }, []);

  const challenge = (
    <MobileTurnstile
      key={identity}
      action={action}
      isDark={isDark}
      onTokenChange={(token) => setReport({ identity, token })}
      onInteractionChange={(needsUser) => {
        if (needsUser) dismissKeyboard();
      }}
    />
  );

  return { captcha, challenge };
}
