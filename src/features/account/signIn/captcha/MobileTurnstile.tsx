import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { parseTurnstileMessage } from '@/features/account/signIn/captcha/turnstileMessage';
import { WebFrame } from '@/platform/media/WebFrame';
import { FRONTEND_URL } from '@/service/addresses';
import { SPACE } from '@/ui/theme/tokens';

export type CaptchaAction = 'signin' | 'signup' | 'reset' | 'verify';

type Props = {
  action: CaptchaAction;
  isDark: boolean;
  /** Each new token, and null whenever the last one is no longer valid. */
  onTokenChange: (token: string | null) => void;
  onInteractionChange: (needsUser: boolean) => void;
};

/** The front end's captcha page, out of sight unless its challenge needs the user. Give it a new key to start over. */
export function MobileTurnstile({ action, isDark, onTokenChange, onInteractionChange }: Props) {
  const [isInteractive, setIsInteractive] = useState(false);
  const page = new URL(`/mobile-turnstile.html?action=${action}&theme=${isDark ? 'dark' : 'light'}`, FRONTEND_URL);

  function reportInteraction(needsUser: boolean) {
    setIsInteractive(needsUser);
    onInteractionChange(needsUser);
  }

  function handleMessage(text: string) {
    const message = parseTurnstileMessage(text);
    if (!message) return;
    switch (message.type) {
      case 'success':
        onTokenChange(message.token);
        return reportInteraction(false);
      case 'interactive':
      case 'hidden':
        return reportInteraction(message.type === 'interactive');
      default:
        return onTokenChange(null);
    }
  }

  return (
    <View
      testID="captcha"
      aria-hidden={!isInteractive}
      // Keeps a browser's Tab key out of the unseen frame.
      {...{ inert: !isInteractive }}
      style={[styles.strip, isInteractive ? styles.shown : styles.unseen]}
    >
      <WebFrame
        url={page.href}
        title="CAPTCHA"
        onMessage={handleMessage}
        onLoadStart={() => onTokenChange(null)}
        onError={() => onTokenChange(null)}
        style={styles.page}
      />
    </View>
  );
}

const PAGE_SIZE = { width: 300, height: 65 };

const styles = StyleSheet.create({
  strip: { alignSelf: 'stretch', alignItems: 'center' },
  unseen: { height: 1, opacity: 0, overflow: 'hidden' },
  shown: { height: PAGE_SIZE.height, marginBottom: SPACE.md },
  page: PAGE_SIZE,
});
