import { toWav } from '../../localservice/speech/pcm.ts';
import { synthesise, VOICE_RATE } from '../../localservice/speech/synthesis.ts';
import { SPEAKERS } from '../../localservice/speech/voices.ts';

const GREETING = 'Looks like we have a question, how can I help?';

/** What each speaker says when a hand is raised, in the voice that the local service gives them. */
export const GREETING_FILES = SPEAKERS.map((speaker) => ({
  path: `speakers/greetings/${speaker}.wav`,
  render: () => Promise.resolve(toWav(synthesise(GREETING, speaker, VOICE_RATE), VOICE_RATE)),
}));
