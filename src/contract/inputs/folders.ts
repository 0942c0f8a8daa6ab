import { z } from 'zod';
import { FOLDER_COLORS, MAX_FOLDER_NAME_LENGTH, MAX_REORDERED_FOLDERS } from '../constants.ts';
import { folderChoiceSchema, objectIdList, studySetSortSchema, trimmedText, wishKeySchema } from '../schemas.ts';
import { studySetIdsSchema } from './studySets.ts';

const name = trimmedText(1, MAX_FOLDER_NAME_LENGTH);
const color = z.enum(FOLDER_COLORS).optional();

export const listFoldersQuerySchema = z.object({ sortBy: z.literal('updatedAt').optional() });
export const createFolderBodySchema = z.object({
  name,
  color,
  studySetIds: studySetIdsSchema.optional(),
  wishKey: wishKeySchema,
});
export const updateFolderBodySchema = z.object({
  name: name.optional(),
  color,
  studySetSort: studySetSortSchema.optional(),
});
export const reorderFoldersBodySchema = z.object({ folderIds: objectIdList(MAX_REORDERED_FOLDERS) });
export const changeStudySetFolderBodySchema = z.object({ folderId: folderChoiceSchema });
export const moveStudySetsBodySchema = z.object({ studySetIds: studySetIdsSchema, folderId: folderChoiceSchema });
