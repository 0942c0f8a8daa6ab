// Routes that already have their place in the stack and the tabs, while their screens are still to be built.
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { MascotScreen } from '@/shell/stack/MascotScreen';

export function reservedScreen(title: MessageKey, { isTab = false } = {}) {
  return function ReservedScreen() {
    const translate = useTranslate();
    return <MascotScreen title={translate(title)} pose="plan" showBackButton={!isTab} />;
  };
}
