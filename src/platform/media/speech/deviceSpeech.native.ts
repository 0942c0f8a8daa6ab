import * as FileSystem from 'expo-file-system/legacy';
import { ExpoSpeechRecognitionModule as engine } from 'expo-speech-recognition';
import { Platform } from 'react-native';
import { wholeFrames } from '@/platform/media/speech/adtsFrames';
import type { HeardPassage, Passage } from '@/platform/media/speech/deviceSpeech.types';

/** Some twenty seconds. */
const MOST_BYTES = 80_000;
const SAMPLE_RATE = 22_050;
const PATIENCE_MS = 60_000;

/** From Android 13 on, the system's recogniser takes a file, and has a form that never leaves the phone. */
export const isSpeechHeard = () =>
  Platform.OS === 'android' && engine.supportsRecording() && engine.supportsOnDeviceRecognition();

/** Reads the recorder's own file, so that nobody else asks for the microphone. */
export async function hearPassage(passage: Passage): Promise<HeardPassage> {
  const { uri, from, signal } = passage;
  const range = { encoding: 'base64', position: from, length: MOST_BYTES } as const;
  const sound = atob(await FileSystem.readAsStringAsync(uri, range));
  const { start, end } = wholeFrames(sound);
  if (signal.aborted) return { text: '', to: from };
  if (start === end) throw new Error('The recording holds no whole frame there');

  const piece = `${FileSystem.cacheDirectory}heard_${from}.aac`;
  try {
    await FileSystem.writeAsStringAsync(piece, btoa(sound.slice(start, end)), { encoding: 'base64' });
    const text = await recognise(piece, passage);
    return text === null ? null : { text, to: from + end };
  } finally {
    await FileSystem.deleteAsync(piece, { idempotent: true }).catch(() => {});
  }
}

function recognise(uri: string, { language, onInterim, signal }: Passage) {
  const heard: string[] = [];
  let failure = '';

  return new Promise<string | null>((resolve, reject) => {
    const subscriptions = [
      engine.addListener('result', ({ results, isFinal }) => {
        const text = results[0]?.transcript.trim() ?? '';
        onInterim([...heard, text].join(' ').trim());
        if (isFinal && text) heard.push(text);
      }),
      engine.addListener('error', ({ error }) => void (failure = error)),
      // Comes last, also after an error.
      engine.addListener('end', () => {
        subscriptions.forEach((subscription) => subscription.remove());
        clearTimeout(timer);
        signal.removeEventListener('abort', abort);
        if (failure === 'language-not-supported') resolve(null);
        else if (failure && failure !== 'no-speech') reject(new Error(`Speech was not recognised: ${failure}`));
        else resolve(heard.join(' '));
      }),
    ];
    const abort = () => engine.abort();
    const timer = setTimeout(abort, PATIENCE_MS);
    signal.addEventListener('abort', abort);

    engine.start({
      lang: language,
      interimResults: true,
      addsPunctuation: true,
      // Without this the sound would go to a recogniser elsewhere. Where the phone has none of its own, it fails.
      requiresOnDeviceRecognition: true,
      audioSource: { uri, audioChannels: 1, sampleRate: SAMPLE_RATE },
    });
  });
}
