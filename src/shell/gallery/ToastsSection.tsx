import { useState } from 'react';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Chip, LONG_SENTENCE, LONG_WORD, Outcome, Specimen } from '@/shell/gallery/Specimen';
import type { ToastOptions } from '@/ui/toasts/toastOptions';
import { useToast } from '@/ui/toasts/useToast';

/** Long enough to look at a banner, and to handle it, at leisure. */
const LINGER_MS = 120_000;

export function ToastsSection() {
  const translate = useTranslate();
  const { showToast } = useToast();
  const [actions, setActions] = useState(0);
  const action = (label: string) => ({ label, onPress: () => setActions((before) => before + 1) });
  const failure = {
    type: 'error',
    title: translate('Error'),
    message: translate('Something went wrong. Please try again.'),
  } as const;

  const chip = (id: string, label: string, options: ToastOptions) => (
    <Chip id={`toasts.${id}_button`} label={label} onPress={() => showToast(options)} />
  );

  return (
    <>
      <Specimen title="Leaving by themselves" layout="row">
        {chip('success', 'Success', { type: 'success', title: translate('Success') })}
        {chip('error', 'Error', failure)}
      </Specimen>
      <Specimen title="Staying for two minutes" layout="row">
        {chip('action', 'With an action', { ...failure, action: action(translate('Retry')), duration: LINGER_MS })}
        {chip('long', 'Long texts', {
          type: 'success',
          title: `${LONG_WORD} erfolgreich wiederhergestellt`,
          message: LONG_SENTENCE,
          action: action('Rückgängig'),
          duration: LINGER_MS,
        })}
      </Specimen>
      <Outcome>{`Actions: ${actions}`}</Outcome>
    </>
  );
}
