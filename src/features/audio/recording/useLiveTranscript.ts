import { useEffect } from 'react';
import { useLocale } from '@/core/localisation/useTranslate';
import { isSpeechSupported, readTranscript } from '@/features/audio/recording/engine/liveTranscript';
import { useRecording } from '@/features/audio/recording/RecordingProvider';

/** What is said in the running recording, heard on the phone alone, and only while something uses this. */
export function useLiveTranscript() {
  const locale = useLocale();
  useEffect(() => readTranscript(locale), [locale]);

  return {
    speechSupported: useRecording(() => isSpeechSupported(locale)),
    transcriptSegments: useRecording((recording) => recording.transcriptSegments),
    interimTranscript: useRecording((recording) => recording.interimTranscript),
  };
}
