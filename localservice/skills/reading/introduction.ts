import { z } from 'zod';
import { languageOf, languageOfCode } from '../../ground/language/languageOf.ts';
import type { Language } from '../../ground/language/languages/language.ts';
import { contentWords, wordsOf } from '../../ground/language/words.ts';
import type { Model } from '../../models/languageModel/model.ts';
import { asMaterial, languageNamed, MATERIAL_IS_DATA, shortened } from '../../models/languageModel/prompting.ts';
import { asName } from './naming.ts';

const QUESTIONS = { least: 3, most: 6 };
const FEWEST_WORDS = 2;
/** "Nierenfunktion" is about the "Niere". */
const STEM_LETTERS = 5;
const LONGEST = { name: 60, question: 120 };
/** Of what fits into a request. A text's beginning and end tell what it is about. */
const SHARE = 0.3;

const introduction = z.object({ name: z.string(), questions: z.array(z.string()) });

/** A name for the text, and what a student may ask the chat about it, in the app's language. Either may be missing. */
export async function introduce(model: Model, text: string, language: string, signal: AbortSignal) {
  const written = languageNamed(language);
  const { name, questions } = await model.answer(
    {
      instructions: `You prepare study material for a student. Write in ${written}. ${MATERIAL_IS_DATA}`,
      messages: [
        {
          role: 'user',
          text: `${asMaterial(shortened(text, Math.floor(model.contextTokens * SHARE)))}\n\nGive this material a name of two to six words that tells its subject, as on the cover of an exercise book. Then write ${QUESTIONS.most} short questions, at most 12 words each, that a student would ask a tutor about it and that the material answers. Each makes sense by itself. Write both in ${written}.`,
        },
      ],
    },
    introduction,
    { isJob: true, signal },
  );
  return { name: soundName(name, text, languageOfCode(language)), questions: soundQuestions(questions) };
}

/** It shares words with the text, unless that is in another language. A weak model says "name". */
function soundName(written: string, text: string, language: Language) {
  const name = asName(written.replace(/^["“„«'#*\s]+|["”“»'*.\s]+$/gu, ''));
  if (name.length > LONGEST.name || wordsOf(name).length < FEWEST_WORDS) return undefined;
  const stemsOf = (words: string) =>
    contentWords(words, language.smallWords).map((word) => word.slice(0, STEM_LETTERS));
  const isOfText = !new Set(stemsOf(text)).isDisjointFrom(new Set(stemsOf(name)));
  return isOfText || languageOf(text) !== language ? name : undefined;
}

/** The app shows them as plain text. */
function soundQuestions(questions: string[]) {
  const plain = questions.map((question) => question.replace(/^\s*\d+[.)]\s*|\*\*/g, '').trim());
  const sound = plain.filter(
    (question) => /[?？؟;՞።]$/u.test(question) && question.length <= LONGEST.question && !/[$\\]/.test(question),
  );
  const different = [...new Set(sound)].slice(0, QUESTIONS.most);
  return different.length < QUESTIONS.least ? undefined : different;
}
