import { z } from 'zod';
import { MAX_STUDY_SET_NAME_LENGTH, MAX_STUDY_SET_SOURCE_FILES } from '../constants.ts';
import { folderChoiceSchema, text, trimmedText, wishKeySchema } from '../schemas.ts';

export const createStudySetBodySchema = z.object({
  /** Pasted material, a link or one file's address; or the addresses of several files. */
  sourceContent: z.union([z.string().trim().min(1), z.array(text(1, 2048)).min(1).max(MAX_STUDY_SET_SOURCE_FILES)]),
  name: trimmedText(0, MAX_STUDY_SET_NAME_LENGTH).optional(),
  folderId: folderChoiceSchema,
  wishKey: wishKeySchema,
});
