// What a model is shown where its server doesn't tell whether it sees.
import { APIError } from 'openai';

/** A square in a colour on which a model without eyes wouldn't guess. */
const PURPLE =
  'iVBORw0KGgoAAAANSUhEUgAAAEAAAABACAMAAACdt4HsAAAAA1BMVEWAAKCQmYWyAAAAG0lEQVR42u3BgQAAAADDoPlT3+AEVQEAAAB8AxBAAAG9PLePAAAAAElFTkSuQmCC';

export const SIGHT_TEST = {
  instructions: 'Answer in one word.',
  messages: [
    {
      role: 'user' as const,
      text: 'Which colour has this square?',
      pictures: [{ bytes: Buffer.from(PURPLE, 'base64'), contentType: 'image/png' }],
    },
  ],
};

export const tellsColour = (answer: string) => /purple|violet|magenta/i.test(answer);

/** Whether a server says that this model takes no pictures, rather than that something went wrong. */
export const refusesPictures = (error: unknown) =>
  error instanceof APIError &&
  Number(error.status) >= 400 &&
  Number(error.status) < 500 &&
  /image|vision|multi-?modal/i.test(error.message);
