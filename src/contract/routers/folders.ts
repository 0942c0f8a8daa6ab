import { z } from 'zod';
import { FOLDER_COLORS, MAX_FOLDER_NAME_LENGTH, MAX_REORDERED_FOLDERS } from '../constants.ts';
import { acknowledgement, contractBuilder, result, route } from '../contractBuilder.ts';
import type { Folder, SharedFolder } from '../models/folder.ts';
import type { ShareLink, StudySetListPage } from '../models/studySet.ts';
import {
  folderChoiceSchema,
  idParamsSchema,
  objectIdList,
  shareTokenParamsSchema,
  studySetSortSchema,
  trimmedText,
  withId,
} from '../schemas.ts';
import { listStudySetsQuerySchema, studySetIdsSchema } from './studySets.ts';

const name = trimmedText(1, MAX_FOLDER_NAME_LENGTH);
const color = z.enum(FOLDER_COLORS).optional();

export const listFoldersQuerySchema = z.object({ sortBy: z.literal('updatedAt').optional() });
export const createFolderBodySchema = z.object({ name, color, studySetIds: studySetIdsSchema.optional() });
export const updateFolderBodySchema = z.object({
  name: name.optional(),
  color,
  studySetSort: studySetSortSchema.optional(),
});
export const reorderFoldersBodySchema = z.object({ folderIds: objectIdList(MAX_REORDERED_FOLDERS) });
export const changeStudySetFolderBodySchema = z.object({ folderId: folderChoiceSchema });
export const moveStudySetsBodySchema = z.object({ studySetIds: studySetIdsSchema, folderId: folderChoiceSchema });

export const foldersContract = contractBuilder.prefix('/studysets').router({
  list: route('GET', '/folders')
    .input(listFoldersQuerySchema)
    .output(result<{ folders: Folder[]; totalStudySetCount: number }>()),
  create: route('POST', '/folder', { successStatus: 201 }).input(createFolderBodySchema).output(result<Folder>()),
  reorder: route('PUT', '/folders/reorder', { invalidInputErrorCode: 'INVALID_FOLDER_ORDER' })
    .input(reorderFoldersBodySchema)
    .output(acknowledgement),
  update: route('PUT', '/folder/{id}').input(withId(updateFolderBodySchema)).output(result<Folder>()),
  remove: route('DELETE', '/folder/{id}').input(idParamsSchema).output(acknowledgement),
  listStudySets: route('GET', '/folder/{id}')
    .input(withId(listStudySetsQuerySchema))
    .output(result<StudySetListPage>()),
  createShareLink: route('POST', '/folder/{id}/share').input(idParamsSchema).output(result<ShareLink>()),
  getShared: route('GET', '/folders/shared/{id}').input(shareTokenParamsSchema).output(result<SharedFolder>()),
  addSharedToLibrary: route('POST', '/folders/shared/{id}/add-to-library', { successStatus: 201 })
    .input(shareTokenParamsSchema)
    .output(result<{ folder?: { _id: string } }>()),
  moveStudySet: route('POST', '/{id}/folder').input(withId(changeStudySetFolderBodySchema)).output(acknowledgement),
  moveStudySets: route('POST', '/bulk-move').input(moveStudySetsBodySchema).output(acknowledgement),
});
