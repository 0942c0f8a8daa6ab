import { SAMPLE_RATE, toWav } from '../../localservice/ground/sound/pcm.ts';
import { speak } from '../../localservice/skills/speaking/speak.ts';
import { SPEAKERS } from '../../localservice/skills/speaking/voices.ts';

const GREETING = 'Looks like we have a question, how can I help?';

/** What each speaker says when a hand is raised, in the voice that the local service gives them. */
export const greetingFiles = (model: string) =>
  SPEAKERS.map((speaker) => ({
    path: `speakers/greetings/${speaker}.wav`,
    render: async () => toWav(await speak(GREETING, { speaker, language: 'en' }, { model }), SAMPLE_RATE),
  }));
