import type { ProgressMethod } from '../../../src/contract/constants.ts';
import type { Model } from '../../model/model.ts';
import { asMaterial, languageNamed, MATERIAL_IS_DATA, shortened } from '../../model/prompting.ts';
import { ITEM_KINDS, wrongOptionsOf, type FieldsOf } from '../itemKinds.ts';

const MAX_TOKENS = { passage: 1200, part: 300 };

function instructionsIn(language: string) {
  return `You are a kind, exact teacher. A student got a question wrong and wants to understand it.
Say in two or three sentences why the right answer is right. Then say in a sentence each why the other options are wrong, or, where there are none, what students usually mix up here.
Explain, don't repeat the question, and don't greet. Write at most 120 words of Markdown, with formulas between dollar signs.
Write in ${language}. Words that are being learnt, quotes and formulas stay in their own language.
${MATERIAL_IS_DATA}`;
}

/** Why the right answer is right, and why what is easily taken for it isn't. */
export async function writeExplanation<Method extends ProgressMethod>(
  model: Model,
  method: Method,
  fields: FieldsOf[Method],
  { language, signal }: { language: string; signal: AbortSignal },
) {
  const { asks, answer } = ITEM_KINDS[method];
  const parts: [name: string, text: string, tokens?: number][] = [
    ['From the student’s material', fields.source ?? '', MAX_TOKENS.passage],
    ['Question', asks(fields)],
    ['Right answer', answer(fields)],
    ['Other options', wrongOptionsOf(fields).join('\n')],
  ];
  const text = parts
    .filter(([, content]) => content)
    .map(([name, content, tokens = MAX_TOKENS.part]) => `${name}:\n${asMaterial(shortened(content, tokens))}`)
    .join('\n\n');

  const prompt = { instructions: instructionsIn(languageNamed(language)), messages: [{ role: 'user' as const, text }] };
  return (await Array.fromAsync(model.write(prompt, signal))).join('').trim();
}
