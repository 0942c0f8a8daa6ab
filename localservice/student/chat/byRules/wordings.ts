import type { AppLocale } from '../../../../src/contract/locales.ts';
import { fold } from '../../../ground/language/words.ts';
import wordings from './wordings.json' with { type: 'json' };

/** What a reply says beyond the material, in the language of the app. */
export const wordingsIn = (language: AppLocale) => wordings[language];

type Starter = 'asksForMainIdea' | 'asksForQuiz' | 'asksForExam';

const everywhere = (key: keyof (typeof wordings)['en']) => Object.values(wordings).map((each) => each[key]);

/** Whether the message is one that the app itself offers, in whatever language. */
export const isStarter = (message: string, ...starters: Starter[]) =>
  starters.flatMap(everywhere).some((text) => fold(text) === fold(message.trim()));

/** Whether a reply put a question to the student. */
export const isQuizReply = (reply: string) => everywhere('quiz').some((opening) => reply.startsWith(opening));

const ASKS_FOR_QUIZ =
  /^(?:please |can you |could you )?(?:quiz|test|examine) me\b|\bask me (?:a|some|another|one|the|\w+ questions?)\b|^(?:frag|teste|prüfe?|quizz?e?) mich|^(?:stelle?|gib) mir (?:bitte )?(?:eine|noch eine|\w+) fragen?|^(?:pregúntame|hazme (?:una|otra|\w+) preguntas?)|^(?:interroge-moi|pose[- ]moi (?:une|des|\w+) questions?)|^(?:interrogami|fammi (?:una|\w+) domand[ae])/i;

export const wantsQuiz = (message: string) => isStarter(message, 'asksForQuiz') || ASKS_FOR_QUIZ.test(message.trim());
