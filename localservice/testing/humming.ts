import { SPEAKERS, VOICES } from '../skills/speaking/voices.ts';

/** Between two tones that the voice for tests can hum. */
const STEP_HZ = 50;
const LETTERS = 26;

/** How strongly a tone sounds in the samples. */
function strengthOf(samples: Int16Array, waves: number, sampleRate: number) {
  let [sine, cosine] = [0, 0];
  for (const [index, sample] of samples.entries()) {
    const angle = (2 * Math.PI * waves * STEP_HZ * index) / sampleRate;
    sine += sample * Math.sin(angle);
    cosine += sample * Math.cos(angle);
  }
  return Math.hypot(sine, cosine);
}

/** Who hums there, and in which language. */
export function tonesOf(samples: Int16Array, sampleRate: number) {
  const loudest = (from: number, step: number, count: number) => {
    const strengths = Array.from({ length: count }, (_, place) => strengthOf(samples, from + place * step, sampleRate));
    return strengths.indexOf(Math.max(...strengths));
  };
  const sid = loudest(8, 2, 10);
  const language = String.fromCharCode(...[30, 60].map((lowest) => 97 + loudest(lowest, 1, LETTERS)));
  return { speaker: SPEAKERS.find((speaker) => VOICES[speaker].sid === sid), language };
}
