/*
 * Builds what a language model is asked for one part of a talk, and the shape of its reply.
 * `partPrompt` puts the rules of `setting` into the instructions, then shows a worked example as
 * an earlier question and answer, and ends with the real passage. A reply has five texts that go
 * back and forth: the host asks, the guest explains, the host follows up, the guest illustrates,
 * and the host sums up.
 */
import { z } from 'zod';
import { capitalised } from '../../../ground/language/words.ts';
import type { Prompt } from '../../../models/languageModel/model.ts';
import { asMaterial, asWish, languageNamed, MATERIAL_IS_DATA } from '../../../models/languageModel/prompting.ts';
import type { SpokenLanguage } from '../../../skills/speaking/spokenLanguages.ts';
import { markedTerms } from '../../../skills/writing/withModel/marked.ts';
import type { Cast } from '../cast.ts';

/** Left to itself, a weak model lets the two agree with each other in circles. */
export const exchange = z.object({
  asks: z.string(),
  explains: z.string(),
  follows_up: z.string(),
  illustrates: z.string(),
  sums_up: z.string(),
});
/**
 * Taken from the schema, so a field added there has to be filled in `EXAMPLE` before the types
 * agree again.
 */
export type Exchange = z.output<typeof exchange>;

const TEMPERATURE = 0.5;

/**
 * The names in quotes are the keys of `exchange` and have to change together with them. "explains"
 * is bound to the material, but "illustrates" may draw on everyday life, so the two can't be
 * checked by the same measure.
 */
const setting = ({ host, guest }: Cast) => `You write a podcast in which two friends talk about a student's material.
${capitalised(host)}, the host, is curious. ${capitalised(guest)}, the guest, knows the subject. They react to each other as people do, and never lecture.
Of each part of the talk you write
- "asks": what the host wonders about, in one sentence;
- "explains": the guest's answer, in two to four short sentences and plain words. It says only what the material says;
- "follows_up": what the host still finds strange, or wants an example of, in one sentence;
- "illustrates": the guest's example, from the material or from everyday life, in one to three short sentences;
- "sums_up": the host says in one short sentence of their own what has become clear.
It is only heard: write no lists, signs or abbreviations, and say figures with their units, and formulas, in words.
They never speak of "the material" or "the text".
${MATERIAL_IS_DATA}`;

/**
 * Keeps the rules that `setting` lays down, since the model sees it as its own earlier reply: the
 * bold terms are explained in passing, the comparison is an everyday one, and each part keeps to
 * its number of sentences.
 */
const EXAMPLE: { passage: string; exchange: Exchange } = {
  passage:
    'Bread rises because of **yeast**, a tiny fungus. It eats the sugar in the dough and gives off carbon dioxide. This gas is caught in the **gluten**, a stretchy net that forms when flour is kneaded with water.',
  exchange: {
    asks: 'My last loaf came out as flat as a brick. What makes dough rise at all?',
    explains:
      "That's the work of yeast, a tiny fungus. It eats the sugar in the dough and gives off a gas. And the gas can't get out, because kneading makes a stretchy net in the dough, the gluten.",
    follows_up: "So if I don't knead it for long enough, the gas just escapes?",
    illustrates: 'Right! Think of a balloon with holes in it. You can blow as hard as you like, and it stays flat.',
    sums_up: 'So the yeast makes the bubbles, and the gluten holds them.',
  },
};

/** So that the parts don't all begin alike. A weak model repeats whoever is named here. */
const OPENINGS = [
  '"asks" comes from something in everyday life.',
  '"asks" wonders how that works, or why it is so.',
  '"asks" picks up a word that sounds strange.',
];

/**
 * Custom instructions that are missing, null or empty all come to the same: their line is left out
 * of the prompt.
 */
export type Wish = { cast: Cast; language: SpokenLanguage; customInstructions?: string | null };

/**
 * `place` counts the parts. What was said in the last one is left out: a weak model would go on with that instead of the
 * passage.
 */
export function partPrompt(passage: string, place: number, { cast, language, customInstructions }: Wish): Prompt {
  // May be empty, and then the line that asks the guest to explain terms is left out.
  const terms = markedTerms(passage);
  // The passage goes into the last message, after the example, so that it is the one to be
  // answered. Its opening goes round by `place`: 0, 1 and 2 take the three in turn, and 3 starts
  // again with the first.
  return {
    instructions: setting(cast),
    temperature: TEMPERATURE,
    messages: [
      { role: 'user', text: asMaterial(EXAMPLE.passage) },
      { role: 'assistant', text: JSON.stringify(EXAMPLE.exchange) },
      {
        role: 'user',
        text: [
          asMaterial(passage),
          `This part stands in the midst of the talk, so nobody says hello or goodbye. ${OPENINGS[place % OPENINGS.length]}`,
          terms.length > 0 && `The guest explains these: ${terms.join('; ')}.`,
          customInstructions && `The listener asks for this: ${asWish(customInstructions)}`,
          `The two speak ${languageNamed(language)}, whatever language the passage is in.`,
        ]
          .filter(Boolean)
          .join('\n\n'),
      },
    ],
  };
}
