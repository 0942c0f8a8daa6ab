import { z } from 'zod';
import type { ProgressMethod } from '../../../../src/contract/constants.ts';
import { ITEM_KINDS, wrongOptionsOf, type FieldsOf } from '../../../ground/itemKinds.ts';
import { wordsOf } from '../../../ground/language/words.ts';
import { UnusableAnswer, type Message, type Model } from '../../../models/languageModel/model.ts';
import { asMaterial, languageNamed, MATERIAL_IS_DATA, shortened } from '../../../models/languageModel/prompting.ts';
import type { Place } from '../methods.ts';
import { passageOn, termAndMeaning } from './passages.ts';

/** Of each of them. A quiz question has four answers, each with its passage. */
const MAX_TOKENS = { passage: 350, part: 200 };

/** What a student can answer, and what their material says of it. */
type Option = { text: string; passage?: string };
type Asked = { question: string; right: Option; others: Option[] };

const explained = z.object({ because: z.string(), others: z.array(z.string()) });
type Explained = z.output<typeof explained>;

/** Without one, a weak model repeats the question and the answer. */
const EXAMPLE: { asked: Asked; answer: Explained } = {
  asked: {
    question: 'Which layer of the Earth is liquid?',
    right: {
      text: 'Outer core',
      passage: 'The outer core is so hot that its iron melts. Its currents make the magnetic field.',
    },
    others: [
      { text: 'Inner core', passage: 'The inner core is even hotter, but the pressure keeps its iron solid.' },
      { text: 'Crust', passage: 'We live on the crust, a thin layer of cold rock.' },
    ],
  },
  answer: {
    because: 'It is so hot down there that iron melts, and the pressure is not yet high enough to stop that.',
    others: [
      'It is hotter still, but squeezed so hard that it stays solid.',
      'That is the cold, hard rock under our feet.',
    ],
  },
};

const instructionsIn = (
  language: string,
) => `You are a kind, exact teacher. A student got a question wrong and wants to understand it.
"because": two or three short sentences that give the reason behind the right answer. Don't repeat the question or the answer.
"others": for each wrong answer, in their order, one short sentence that says what that is instead, or what is wrong with it. If none is given, one short sentence on what students easily mix up here.
Write in ${language}. Words that are being learnt, quotes and formulas stay in their own language. Formulas stand between dollar signs.
${MATERIAL_IS_DATA}`;

function asMessage({ question, right, others }: Asked): Message {
  const line = (name: string, { text, passage }: Option) => [
    `${name}: ${shortened(text, MAX_TOKENS.part)}`,
    ...(passage ? [`  (The student's book: ${shortened(passage, MAX_TOKENS.passage)})`] : []),
  ];
  const lines = [
    `Question: ${shortened(question, MAX_TOKENS.part)}`,
    ...line('Right answer', right),
    ...others.flatMap((other, index) => line(`Wrong answer ${index + 1}`, other)),
  ];
  return { role: 'user', text: asMaterial(lines.join('\n')) };
}

/**
 * Why the right answer is right, and why the other options, or what is easily taken for it, aren't. What another
 * item of the set says of an option needs no model.
 */
export async function writeExplanation<Method extends ProgressMethod>(
  model: Model,
  place: Place<Method>,
  fields: FieldsOf[Method],
  { language, signal }: { language: string; signal: AbortSignal },
) {
  const { asks, answer } = ITEM_KINDS[place.method];
  const options = wrongOptionsOf(fields).map((text) => ({ text, known: termAndMeaning(text, place) }));
  const unknown = options.flatMap(({ text, known }) => (known ? [] : [text]));
  const right = { text: answer(fields), passage: fields.source ?? passageOn(answer(fields), place) };
  const asked = {
    question: asks(fields),
    right,
    others: unknown.map((text) => ({ text, passage: passageOn(text, place) })),
  };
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
  const known = new Set(wordsOf(`${asked.question} ${right.text}`));
  if (wordsOf(because).every((word) => known.has(word))) throw new UnusableAnswer('It only repeats the answer.');
  const isWhole = others.length === unknown.length;
  const faults = options.flatMap(({ text, known }) => {
    if (known) return `- **${known.term}:** ${known.meaning}`;
    return isWhole ? `- **${text.replace(/\.$/, '')}:** ${others[unknown.indexOf(text)]}` : [];
  });
  return [because, ...(options.length > 0 ? faults : others.slice(0, 1))].join('\n\n').trim();
}
