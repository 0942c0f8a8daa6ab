import { ExpoSpeechRecognitionModule as engine } from 'expo-speech-recognition';
import type { SpeechEvent, SpeechRecognizer } from '@/platform/media/speechRecognition.types';

export function createSpeechRecognizer(onEvent: (event: SpeechEvent) => void): SpeechRecognizer {
  const subscriptions = [
    engine.addListener('result', ({ results, isFinal }) =>
      onEvent({ type: 'result', text: results[0]?.transcript ?? '', isFinal }),
    ),
    engine.addListener('error', ({ error }) => onEvent({ type: 'error', error })),
    engine.addListener('end', () => onEvent({ type: 'end' })),
  ];

  return {
    start: ({ lang, onDevice }) =>
      engine.start({
        lang,
        interimResults: true,
        continuous: true,
        requiresOnDeviceRecognition: onDevice,
        addsPunctuation: true,
      }),
    stop: () => engine.stop(),
    remove: () => subscriptions.forEach((subscription) => subscription.remove()),
  };
}
