import { z } from 'zod';
import type { Prompt } from '../../../models/languageModel/model.ts';
import { asMaterial, asWish, languageNamed, MATERIAL_IS_DATA } from '../../../models/languageModel/prompting.ts';
import { quote, toMarkdown } from '../page/markup.ts';
import { bareText, headingOf, isSound, withBold, wordCount, type Languages } from './soundness.ts';

export const lessonPart = z.object({
  explanation: z.array(z.string()),
  heading: z.string(),
  question: z.string(),
  solution: z.string(),
});
export type LessonPart = z.output<typeof lessonPart>;

const LENGTHS = { concise: 'one paragraph', standard: 'two or three paragraphs', detailed: 'four or five paragraphs' };

const INSTRUCTIONS = `You are a patient teacher. You get one part of a student's material at a time and teach it to somebody who meets it for the first time. Write
- "explanation": paragraphs of two to four short sentences. Say first what the thing is, then why it is so or how it works, then an example from the material. Set the terms to learn in **bold**;
- "heading": what this part is about, in two to five words;
- "question": one question that shows whether the student understood the main point;
- "solution": its answer, in one or two full sentences.
Say only what the material says, and never speak of "the material", "the passage" or "the text".
${MATERIAL_IS_DATA}`;

export function lessonPrompt(
  passage: string,
  { length, language, instructions }: { length: keyof typeof LENGTHS; language?: string; instructions?: string | null },
): Prompt {
  const wishes = [
    `Explain it in ${LENGTHS[length]}.`,
    language && `Write in ${languageNamed(language)}.`,
    instructions && `The student asks for this: ${asWish(instructions)}`,
  ];
  return {
    instructions: INSTRUCTIONS,
    messages: [{ role: 'user', text: `${asMaterial(passage)}\n${wishes.filter(Boolean).join(' ')}` }],
  };
}

const MAX_PARAGRAPH_WORDS = 150;
/** Of a whole part. With fewer it has only a term to say. */
const FEWEST_WORDS = 10;

/** A weak model writes about the text rather than about its subject, whatever it was told. */
const IS_ABOUT_TEXT = /^(?:The|This) (?:text|passage|material|section|part) /;

/** What holds of the lesson on a passage, with a question at its end and the answer below. Nothing, if that is too little. */
export function soundLesson(answer: LessonPart, passage: string, languages: Languages) {
  const holds = (text: string) => isSound(bareText(text), passage, languages);
  const paragraphs = answer.explanation.filter(
    (text) => wordCount(text) <= MAX_PARAGRAPH_WORDS && !IS_ABOUT_TEXT.test(text) && holds(text),
  );
  const heading = headingOf(answer.heading, INSTRUCTIONS);
  if (!heading || wordCount(paragraphs.join(' ')) < FEWEST_WORDS) return undefined;
  const [question, solution] = [bareText(answer.question), bareText(answer.solution)];
  const isAnswered = question && solution && holds(solution);
  return [
    heading,
    ...new Set(paragraphs.map(withBold)),
    ...(isAnswered ? [quote(`**${toMarkdown(question)}**\n\n${toMarkdown(solution)}`)] : []),
  ].join('\n\n');
}
