import { followUp, practiceQuiz } from '../../../student/solves/conversation.ts';
import { ownSolve, removeSolve, solveHistory, storedSolve } from '../../../student/solves/solves.ts';
import { startSolve } from '../../../student/solves/startSolve.ts';
import { languageOf } from '../../../student/users/language.ts';
import { signedIn, success, SUCCESS } from '../procedures.ts';

const { solve } = signedIn;

export const solveRouter = {
  structured: solve.structured.handler(({ context: { service, db, user, headers }, input, signal }) =>
    startSolve(service, user.id, { ...input, language: languageOf(db, user.id, headers) }, signal),
  ),

  followUp: solve.followUp.handler(({ context: { service, db, user }, input, signal }) =>
    followUp(service, ownSolve(db, user.id, input.solveId), input.messages, signal),
  ),

  history: solve.history.handler(({ context: { service, user }, input }) =>
    success({ solveHistory: solveHistory(service, user.id, input.limit) }),
  ),

  get: solve.get.handler(({ context: { service, db, user }, input }) =>
    success(storedSolve(service, ownSolve(db, user.id, input.solveId))),
  ),

  remove: solve.remove.handler(({ context: { db, user }, input }) => {
    removeSolve(db, ownSolve(db, user.id, input.solveId).id);
    return SUCCESS;
  }),

  generateMcqs: solve.generateMcqs.handler(async ({ context: { service, db, user }, input }) =>
    success({ mcqs: await practiceQuiz(service, ownSolve(db, user.id, input.solveId)) }),
  ),
};
