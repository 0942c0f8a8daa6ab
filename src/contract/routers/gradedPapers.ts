import { checked, contractBuilder, noContent, result, route, SLOW } from '../contractBuilder.ts';
import { createGradedPaperBodySchema, regradePaperBodySchema, saveRevisionBodySchema } from '../inputs/gradedPapers.ts';
import type { GradedPaper, PaperDraft } from '../models/gradedPaper.ts';
import { idParamsSchema, wholeNumberFromText, withId } from '../schemas.ts';

export const gradedPapersContract = contractBuilder.prefix('/graders').router({
  list: route('GET', '/').output(result<{ papers: Omit<GradedPaper, 'drafts'>[] }>()),
  create: route('POST', '/', { ...SLOW, successStatus: 201 })
    .input(checked(() => createGradedPaperBodySchema))
    .output(result<GradedPaper>()),
  get: route('GET', '/{id}')
    .input(checked(() => idParamsSchema))
    .output(result<GradedPaper>()),
  regrade: route('POST', '/{id}/drafts', { ...SLOW, successStatus: 201 })
    .input(checked(() => withId(regradePaperBodySchema)))
    .output(result<PaperDraft>()),
  saveRevision: route('PUT', '/{id}/drafts/{number}/revision', { successStatus: 204 })
    .input(checked(() => withId(saveRevisionBodySchema).extend({ number: wholeNumberFromText().min(1) })))
    .output(noContent),
  remove: route('DELETE', '/{id}', { successStatus: 204 })
    .input(checked(() => idParamsSchema))
    .output(noContent),
});
