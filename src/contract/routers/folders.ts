import { acknowledgement, checked, contractBuilder, result, route } from '../contractBuilder.ts';
import {
  changeStudySetFolderBodySchema,
  createFolderBodySchema,
  listFoldersQuerySchema,
  moveStudySetsBodySchema,
  reorderFoldersBodySchema,
  updateFolderBodySchema,
} from '../inputs/folders.ts';
import { listStudySetsQuerySchema } from '../inputs/studySets.ts';
import type { Folder, SharedFolder } from '../models/folder.ts';
import type { ShareLink, StudySetListPage } from '../models/studySet.ts';
import { copySharedSchema, idParamsSchema, shareTokenParamsSchema, withId } from '../schemas.ts';

export const foldersContract = contractBuilder.prefix('/studysets').router({
  list: route('GET', '/folders')
    .input(checked(() => listFoldersQuerySchema))
    .output(result<{ folders: Folder[]; totalStudySetCount: number }>()),
  create: route('POST', '/folder', { successStatus: 201 })
    .input(checked(() => createFolderBodySchema))
    .output(result<Folder>()),
  reorder: route('PUT', '/folders/reorder', { invalidInputErrorCode: 'INVALID_FOLDER_ORDER' })
    .input(checked(() => reorderFoldersBodySchema))
    .output(acknowledgement),
  update: route('PUT', '/folder/{id}')
    .input(checked(() => withId(updateFolderBodySchema)))
    .output(result<Folder>()),
  remove: route('DELETE', '/folder/{id}')
    .input(checked(() => idParamsSchema))
    .output(acknowledgement),
  listStudySets: route('GET', '/folder/{id}')
    .input(checked(() => withId(listStudySetsQuerySchema)))
    .output(result<StudySetListPage>()),
  createShareLink: route('POST', '/folder/{id}/share')
    .input(checked(() => idParamsSchema))
    .output(result<ShareLink>()),
  getShared: route('GET', '/folders/shared/{id}')
    .input(checked(() => shareTokenParamsSchema))
    .output(result<SharedFolder>()),
  addSharedToLibrary: route('POST', '/folders/shared/{id}/add-to-library', { successStatus: 201 })
    .input(checked(() => copySharedSchema))
    .output(result<{ folder?: { _id: string } }>()),
  moveStudySet: route('POST', '/{id}/folder')
    .input(checked(() => withId(changeStudySetFolderBodySchema)))
    .output(acknowledgement),
  moveStudySets: route('POST', '/bulk-move')
    .input(checked(() => moveStudySetsBodySchema))
    .output(acknowledgement),
});
