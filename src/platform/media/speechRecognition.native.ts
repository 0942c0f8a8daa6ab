import { ExpoSpeechRecognitionModule as engine } from 'expo-speech-recognition';
import type { SpeechEvent, SpeechRecognizer } from '@/platform/media/speechRecognition.types';

export function createSpeechRecognizer(onEvent: (event: SpeechEvent) => void): SpeechRecognizer {
  const subscribe = () => [
    engine.addListener('result', ({ results, isFinal }) =>
      onEvent({ type: 'result', text: results[0]?.transcript ?? '', isFinal }),
    ),
    engine.addListener('error', ({ error }) => onEvent({ type: 'error', error })),
    engine.addListener('end', () => onEvent({ type: 'end' })),
  ];

  let subscriptions: ReturnType<typeof subscribe> = [];

  return {
    start({ lang, onDevice }) {
      // From Android 13 on the engine hears through the app's own microphone. Before, the system would give that to
      // either the recogniser or the recorder, and leave the other one deaf.
      if (!engine.supportsRecording()) throw new Error('Speech is not recognised beside a recording');
      if (subscriptions.length === 0) subscriptions = subscribe();
      engine.start({
        lang,
        interimResults: true,
        continuous: true,
        requiresOnDeviceRecognition: onDevice,
        addsPunctuation: true,
      });
    },
    stop: () => engine.stop(),
    remove: () => subscriptions.forEach((subscription) => subscription.remove()),
  };
}
