// What solving does in a child process.
import { answerQuestion, type Answered } from './answerQuestion.ts';

export { writeQuiz } from './practice.ts';
export { writeReply } from './reply.ts';

export function answer(text: string, photos: string[]): Answered | undefined {
  return photos.length === 0 ? answerQuestion(text) : undefined;
}
