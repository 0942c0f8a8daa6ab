import { acknowledgement, checked, contractBuilder, result, route } from '../contractBuilder.ts';
import {
  deleteStudySetsBodySchema,
  generateStudyMethodsBodySchema,
  listStudySetsQuerySchema,
  renameStudySetBodySchema,
  reorderStudySetBodySchema,
  resetStudySetBodySchema,
  resetStudySetsBodySchema,
  searchStudySetsQuerySchema,
  studyMethodParamsSchema,
  viewTrackedMethodParamsSchema,
} from '../inputs/studySets.ts';
import type {
  CopiedStudySet,
  RecordedView,
  SharedStudySet,
  ShareLink,
  StudySet,
  StudySetGenerationState,
  StudySetListPage,
  StudySetSource,
  StudySetSummary,
} from '../models/studySet.ts';
import { copySharedSchema, idParamsSchema, shareTokenParamsSchema, withId } from '../schemas.ts';

export const studySetsContract = contractBuilder.prefix('/studysets').router({
  list: route('GET', '/')
    .input(checked(() => listStudySetsQuerySchema))
    .output(result<StudySetListPage>()),
  search: route('GET', '/search')
    .input(checked(() => searchStudySetsQuerySchema))
    .output(result<StudySet[]>()),
  pickerOptions: route('GET', '/options').output(result<StudySetSummary[]>()),
  get: route('GET', '/{id}')
    .input(checked(() => idParamsSchema))
    .output(result<StudySet>()),
  status: route('GET', '/{id}/status')
    .input(checked(() => idParamsSchema))
    .output(result<StudySetGenerationState>()),
  content: route('GET', '/{id}/content')
    .input(checked(() => idParamsSchema))
    .output(result<StudySetSource>()),
  topics: route('GET', '/{id}/topics')
    .input(checked(() => idParamsSchema))
    .output(result<{ topics: string[] }>()),
  recordView: route('POST', '/{id}/view')
    .input(checked(() => idParamsSchema))
    .output(result<RecordedView>()),
  recordMethodView: route('POST', '/{id}/methods/{method}/view')
    .input(checked(() => withId(viewTrackedMethodParamsSchema)))
    .output(acknowledgement),
  reorder: route('PATCH', '/{id}/order')
    .input(checked(() => withId(reorderStudySetBodySchema)))
    .output(acknowledgement),
  rename: route('PATCH', '/{id}/rename')
    .input(checked(() => withId(renameStudySetBodySchema)))
    .output(acknowledgement),
  reset: route('PATCH', '/{id}/reset')
    .input(checked(() => withId(resetStudySetBodySchema)))
    .output(acknowledgement),
  resetMany: route('POST', '/bulk-reset')
    .input(checked(() => resetStudySetsBodySchema))
    .output(acknowledgement),
  remove: route('DELETE', '/{id}')
    .input(checked(() => idParamsSchema))
    .output(acknowledgement),
  removeMany: route('DELETE', '/bulk-delete')
    .input(checked(() => deleteStudySetsBodySchema))
    .output(acknowledgement),
  retryExtraction: route('POST', '/{id}/retry-extraction')
    .input(checked(() => idParamsSchema))
    .output(acknowledgement),
  generate: route('POST', '/{id}/generate')
    .input(checked(() => withId(generateStudyMethodsBodySchema)))
    .output(acknowledgement),
  removeStudyMethod: route('DELETE', '/{id}/components/{component}')
    .input(checked(() => withId(studyMethodParamsSchema)))
    .output(result<Partial<StudySet>>()),
  createShareLink: route('POST', '/{id}/share')
    .input(checked(() => idParamsSchema))
    .output(result<ShareLink>()),
  getShared: route('GET', '/shared/{id}')
    .input(checked(() => shareTokenParamsSchema))
    .output(result<SharedStudySet>()),
  addSharedToLibrary: route('POST', '/shared/{id}/add-to-library', { successStatus: 201 })
    .input(checked(() => copySharedSchema))
    .output(result<CopiedStudySet>()),
  addPublicToLibrary: route('POST', '/{id}/add-to-library', { successStatus: 201 })
    .input(checked(() => idParamsSchema))
    .output(result<CopiedStudySet>()),
});
