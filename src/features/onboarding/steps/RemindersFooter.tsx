import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { OnboardingButton } from '@/features/onboarding/controls/OnboardingButton';
import { OnboardingTextButton } from '@/features/onboarding/controls/OnboardingTextButton';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import { trackOnboardingRemindersAnswered } from '@/features/onboarding/flow/stepEvents';
import type { SceneColor } from '@/features/onboarding/scene/sceneColors';
import { inertProps } from '@/platform/input/inert';
import { NotificationService } from '@/service/push/NotificationService';

type Props = {
  color: SceneColor;
  onDone: () => void;
  whileSystemPromptOpen: (task: () => Promise<boolean>) => Promise<boolean>;
};

/** The buttons come up where the last step's stood, and a double tap there must not answer: there is no way back. */
const ENTRANCE_MS = 370;

const askSystem = () => NotificationService.requestPermissions('onboarding_reminders');

/** The first tap counts, and the flow moves on whatever the system answers. */
export function RemindersFooter({ color, onDone, whileSystemPromptOpen }: Props) {
  const s = useTabletSize();
  const translate = useTranslate();
  const [hasEntered, setHasEntered] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setHasEntered(true), ENTRANCE_MS);
    return () => clearTimeout(timer);
  }, []);

  const answer = useOneAtATime(async (accepted: boolean) => {
    const granted = accepted && (await whileSystemPromptOpen(askSystem));
    trackOnboardingRemindersAnswered(accepted, granted);
    onDone();
  });

  return (
    <View {...inertProps(!hasEntered)} style={{ gap: s(14) }}>
      <OnboardingButton
        ph-label="onboarding.reminders.allow_button"
        label={translate('Turn on notifications')}
        color={color.fill}
        shade={color.shade}
        onPress={() => void answer.start(true)}
      />
      <OnboardingTextButton
        ph-label="onboarding.reminders.not_now_button"
        label={translate('Not now')}
        onPress={() => void answer.start(false)}
      />
    </View>
  );
}
