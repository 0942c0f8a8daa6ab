import { decodeAudioData } from 'react-native-audio-api';
import type { AudioPlayerStatus } from '@/platform/media/audioPlayer.types';
import { createPcmAudio } from '@/platform/media/pcm/pcmAudio.native';
import type { PcmAudio } from '@/platform/media/pcm/pcmAudio.types';
import type { SoundPlayer } from '@/platform/media/soundPlayer.types';

const SAMPLE_RATE = 44_100;
const READY: AudioPlayerStatus = {
  isLoaded: true,
  playbackState: 'ready',
  playing: false,
  didJustFinish: false,
  isBuffering: false,
  isWaitingToPlay: false,
  currentTime: 0,
  duration: 0,
};

/**
 * Each of the other engine's players has media buttons, and the phone gives a headset's to whichever app sounded last.
 * After a single sound of ours they would no longer pause another app's music.
 */
export async function createSoundPlayer(uri: string): Promise<SoundPlayer> {
  const samples = (await decodeAudioData(uri, SAMPLE_RATE)).getChannelData(0).slice();
  const listeners = new Set<(status: AudioPlayerStatus) => void>();
  const report = (news: Partial<AudioPlayerStatus>) => listeners.forEach((listener) => listener({ ...READY, ...news }));
  let volume = 1;
  /** Open only while it sounds: an engine at rest would start up by itself when a headset is unplugged. */
  let audio: PcmAudio | undefined;

  function close() {
    void audio?.close();
    audio = undefined;
  }

  return {
    isLoaded: true,
    isBuffering: false,
    play() {
      close();
      const opened = (audio = createPcmAudio(SAMPLE_RATE));
      const output = opened.openOutput(SAMPLE_RATE);
      output.setGain(volume);
      output.play(samples, 0, () => {
        if (opened !== audio) return;
        close();
        report({ didJustFinish: true });
      });
      report({ playing: true });
    },
    pause() {
      close();
      report({});
    },
    seekTo: () => Promise.resolve(),
    setVolume: (wanted) => void (volume = wanted),
    onStatus(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
