import { z } from 'zod';
import type { ProgressMethod } from '../../../src/contract/constants.ts';
import type { Message, Model } from '../../model/model.ts';
import { asMaterial, languageNamed, MATERIAL_IS_DATA, shortened } from '../../model/prompting.ts';
import { ITEM_KINDS, wrongOptionsOf, type FieldsOf } from '../itemKinds.ts';

const MAX_TOKENS = { passage: 1200, part: 300 };

type Asked = { passage?: string; question: string; right: string; others: string[] };

const explained = z.object({ because: z.string(), others: z.array(z.string()) });
type Explained = z.output<typeof explained>;

/** Without one, a weak model repeats the question and the answer. */
const EXAMPLE: { asked: Asked; answer: Explained } = {
  asked: {
    question: 'Why does ice float on water?',
    right: 'It is less dense than water.',
    others: ['It is colder than water.', 'It is harder than water.'],
  },
  answer: {
    because: 'Water grows when it freezes. The same weight then fills more room, so the water below can carry it.',
    others: ['Cold lifts nothing: an ice-cold stone sinks too.', 'Steel is harder than ice, and sinks.'],
  },
};

const instructionsIn = (
  language: string,
) => `You are a kind, exact teacher. A student got a question wrong and wants to understand it.
"because": two or three short sentences that give the reason behind the right answer. Don't repeat the question or the answer.
"others": for each wrong answer, in their order, one short sentence that says what is wrong with it. If none is given, one short sentence on what students easily mix up here.
Write in ${language}. Words that are being learnt, quotes and formulas stay in their own language. Formulas stand between dollar signs.
${MATERIAL_IS_DATA}`;

function asMessage({ passage, question, right, others }: Asked): Message {
  const parts = [
    passage && `From the student's book: ${shortened(passage, MAX_TOKENS.passage)}`,
    `Question: ${shortened(question, MAX_TOKENS.part)}`,
    `Right answer: ${shortened(right, MAX_TOKENS.part)}`,
    ...others.map((other, index) => `Wrong answer ${index + 1}: ${shortened(other, MAX_TOKENS.part)}`),
  ];
  return { role: 'user', text: asMaterial(parts.filter(Boolean).join('\n')) };
}

/** Why the right answer is right, and why the other options, or what is easily taken for it, aren't. */
export async function writeExplanation<Method extends ProgressMethod>(
  model: Model,
  method: Method,
  fields: FieldsOf[Method],
  { language, signal }: { language: string; signal: AbortSignal },
) {
  const { asks, answer } = ITEM_KINDS[method];
  const options = wrongOptionsOf(fields);
  const asked = { passage: fields.source, question: asks(fields), right: answer(fields), others: options };
  const { because, others } = await model.answer(
    {
      instructions: instructionsIn(languageNamed(language)),
      messages: [
        asMessage(EXAMPLE.asked),
        { role: 'assistant', text: JSON.stringify(EXAMPLE.answer) },
        asMessage(asked),
      ],
    },
    explained,
    { signal },
  );
  const faults =
    others.length === options.length
      ? options.map((option, index) => `- **${option.replace(/\.$/, '')}:** ${others[index]}`)
      : others.slice(0, options.length > 0 ? 0 : 1);
  return [because, ...faults].join('\n\n').trim();
}
