import { translate } from '@/core/localisation/translate';
import { stopQuietly } from '@/features/audio/live/speakerOutput';
import type { PcmOutput, Sound } from '@/platform/media/pcm/pcmAudio.types';

const WORD_EVERY_MS = 70;

export type Greeting = ReturnType<typeof startGreeting>;

type Setting = {
  clip: number | undefined;
  /** Answers nothing when the conversation has ended meanwhile. */
  whenOutputIsFree: () => Promise<PcmOutput | undefined>;
  show: (text: string) => void;
};

/** Plays the speaker's recorded greeting, and shows its words one by one. */
export function startGreeting({ clip, whenOutputIsFree, show }: Setting) {
  const text = translate('Looks like we have a question, how can I help?');
  const words = text.split(/\s+/);
  let isOver = false;
  let sound: Sound | undefined;
  let reveal: ReturnType<typeof setInterval> | undefined;

  function stop() {
    isOver = true;
    clearInterval(reveal);
    stopQuietly(sound);
  }

  function finish() {
    if (isOver) return;
    stop();
    show(text);
  }

  async function play(recording: number) {
    let shown = 1;
    const showWords = () => show(words.slice(0, shown).join(' '));
    showWords();
    const output = await whenOutputIsFree();
    const samples = await output?.decode(recording);
    if (isOver || !output || !samples) return;
    sound = output.play(samples, 0, finish);
    reveal = setInterval(() => (++shown > words.length ? clearInterval(reveal) : showWords()), WORD_EVERY_MS);
  }

  if (clip === undefined) finish();
  else {
    play(clip).catch((error) => {
      console.error('[LivePodcast] Failed to play greeting:', error);
      finish();
    });
  }

  /** `finish` completes the words, `stop` leaves them as they are. */
  return { finish, stop };
}
