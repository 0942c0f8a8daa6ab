import { z } from 'zod';
import type { Prompt } from '../../model/model.ts';
import { asMaterial, MATERIAL_IS_DATA } from '../../model/prompting.ts';
import { capitalised } from '../../writing/text/words.ts';
import type { Cast } from '../cast.ts';
import type { Turn } from '../talk.ts';

export const conversation = z.object({
  lines: z.array(z.object({ speaker: z.enum(['host', 'guest']), text: z.string() })),
});
export type Conversation = z.output<typeof conversation>;

const TEMPERATURE = 0.5;

const setting = ({ host, guest }: Cast) => `You write a podcast in which two friends talk about a student's material.
${capitalised(host)}, the host, is curious, asks what a listener wonders about, and says in simple words what has become clear.
${capitalised(guest)}, the guest, knows the subject and explains it with pictures from everyday life.
Each line has one to three short sentences. The two react to each other as people do, and never lecture.
It is only heard: write no lists, signs or abbreviations, and say figures with their units, and formulas, in words.
They never speak of "the material" or "the text".
${MATERIAL_IS_DATA}`;

/** So that the parts don't all begin alike. */
const OPENINGS = [
  'The host begins with something from everyday life that leads to this.',
  'The host begins with a guess that is nearly right.',
  'The host begins with the question that this part answers.',
  'The guest begins with a surprising fact of this part.',
];

export type Wish = { cast: Cast; customInstructions?: string | null };

/** `place` counts the parts, and `before` is what was said last. */
export function partPrompt(passage: string, { place, before }: { place: number; before: Turn[] }, wish: Wish): Prompt {
  const { cast, customInstructions } = wish;
  const terms = Array.from(passage.matchAll(/\*\*([^*\n]+)\*\*/g), ([, term]) => term);
  const lastLines = before.map(({ role, message }) => `${role}: ${message}`).join('\n');
  return {
    instructions: setting(cast),
    temperature: TEMPERATURE,
    messages: [
      {
        role: 'user',
        text: [
          asMaterial(passage),
          lastLines ? `So far the talk ended like this:\n${lastLines}` : 'They have just said hello.',
          `Go on with how they talk about this part, in 8 to 12 lines. ${OPENINGS[place % OPENINGS.length]} All that matters in it is explained, and nothing that it doesn't say. The talk goes on afterwards, so nobody says goodbye.`,
          terms.length > 0 && `They come to speak of these, one after another: ${terms.join('; ')}.`,
          customInstructions && `The listener asks for this: "${customInstructions}"`,
        ]
          .filter(Boolean)
          .join('\n\n'),
      },
    ],
  };
}

/** What was said of each part is all that the ending goes over again. */
export function endingPrompt(gists: string[], { cast }: Wish): Prompt {
  return {
    instructions: setting(cast),
    temperature: TEMPERATURE,
    messages: [
      {
        role: 'user',
        text: `${asMaterial(gists.join('\n'))}\n\nThat is what they have talked about. Now the host asks what to remember, and the guest says it in three or four sentences. The host then asks one question about it, and the guest answers it rightly. Write only these four lines.`,
      },
    ],
  };
}
