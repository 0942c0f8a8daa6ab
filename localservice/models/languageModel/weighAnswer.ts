import { z } from 'zod';
import type { FieldsOf } from '../../ground/itemKinds.ts';
import type { Message, Model } from './model.ts';
import { asMaterial, MATERIAL_IS_DATA, shortened } from './prompting.ts';

const INSTRUCTIONS = `A student answered a question. Compare the answer with the model answer.
Students write briefly, in their own words and with spelling mistakes. That never counts against them, and details may be missing.
"contradicts": does the student claim something that the model answer denies?
"says_main_point": does the student say the main point of the model answer, in whatever words? Something else that is true, or only a word of it, isn't the main point.
${MATERIAL_IS_DATA}`;

const weighed = z.object({ contradicts: z.boolean(), says_main_point: z.boolean() });

type Weighed = z.output<typeof weighed>;

const SEASONS = {
  question: 'Why do we have seasons?',
  modelAnswer: "Because the Earth's axis is tilted, so each half gets more sunlight for a part of the year.",
};
const PENINSULA = {
  question: 'What is a peninsula?',
  modelAnswer: 'A piece of land that is surrounded by water on three sides.',
};
const TOAD = {
  question: 'What is the difference between a frog and a toad?',
  modelAnswer: 'Frogs have smooth, wet skin; toads have dry skin with warts.',
};

const YES: Weighed = { contradicts: false, says_main_point: true };
const BESIDE_IT: Weighed = { contradicts: false, says_main_point: false };
const OPPOSITE: Weighed = { contradicts: true, says_main_point: false };

/** Without them a small model takes everyday words for something else. Two in three are no, or it would wave all through. */
const EXAMPLES: [asked: FieldsOf['writtenTests'], typed: string, weighed: Weighed][] = [
  [PENINSULA, 'land with sea nearly all around it', YES],
  [SEASONS, 'the earth leans over so we get more sun in summer', YES],
  [TOAD, 'they both live near water', BESIDE_IT],
  [SEASONS, 'the earth is closer to the sun in summer', OPPOSITE],
  [SEASONS, 'because it is warm and cold', BESIDE_IT],
  [PENINSULA, 'a place by the sea', BESIDE_IT],
  [TOAD, 'frogs are dry and toads are wet', OPPOSITE],
  [TOAD, 'toad skin is dry, frogs are slimy', YES],
  [PENINSULA, 'its a high piece of land', BESIDE_IT],
];

const MAX_TOKENS = 700;

const asked = ({ question, modelAnswer }: FieldsOf['writtenTests'], typed: string): Message => ({
  role: 'user',
  text: asMaterial(
    [
      `Question: ${shortened(question, MAX_TOKENS)}`,
      `Model answer: ${shortened(modelAnswer, MAX_TOKENS)}`,
      `Student: ${shortened(typed, MAX_TOKENS)}`,
    ].join('\n'),
  ),
});

const SHOWN = EXAMPLES.flatMap(([example, typed, answer]): Message[] => [
  asked(example, typed),
  { role: 'assistant', text: JSON.stringify(answer) },
]);

/**
 * Two plain questions to a language model. Asked for a mark, a small one finds nearly everything partly right. All marks
 * begin alike, so that a server reads the examples once, and the student waits a second or two.
 */
export async function isRightAnswer(
  model: Model,
  fields: FieldsOf['writtenTests'],
  typed: string,
  work: { isJob?: boolean; signal: AbortSignal },
) {
  const prompt = { instructions: INSTRUCTIONS, messages: [...SHOWN, asked(fields, typed)] };
  const { contradicts, says_main_point } = await model.answer(prompt, weighed, work);
  return says_main_point && !contradicts;
}
