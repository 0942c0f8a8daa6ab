import { z } from 'zod';
import { MAX_WISH_KEY_LENGTH, STUDY_SET_SORT_BY_VALUES, STUDY_SET_SORT_DIRECTIONS } from './constants.ts';

// Zod's own `max` counts code points; the contract's limits, like a text field's, count UTF-16 code units.
function limitLength(schema: z.ZodString, min: number, max: number) {
  return schema.min(min).refine((value) => value.length <= max, `Too long: expected at most ${max} characters`);
}

export const text = (min: number, max: number) => limitLength(z.string(), min, max);
export const trimmedText = (min: number, max: number) => limitLength(z.string().trim(), min, max);

/** Paths and queries carry numbers as text. */
export const wholeNumberFromText = () => z.coerce.number<number | string>().int();

export const emptyAsAbsent = (value: string) => value || undefined;
export const distinct = <Value>(values: Value[]) => [...new Set(values)];

export const objectIdSchema = z.string().regex(/^[0-9a-f]{24}$/i);
export const objectIdList = (max: number) => z.array(objectIdSchema).min(1).max(max);

/** Null and absent both mean: in no folder. */
export const folderChoiceSchema = objectIdSchema.nullish();

/** Made anew for each wish. Sent again under its key, as when the answer was lost, a wish still makes one thing. */
export const wishKeySchema = text(1, MAX_WISH_KEY_LENGTH).optional();

export const idParamsSchema = z.object({ id: z.string() });
export const shareTokenParamsSchema = z.object({ id: z.string().regex(/^[\w-]{1,64}$/) });
export const copySharedSchema = shareTokenParamsSchema.extend({ wishKey: wishKeySchema });

/** The body or query together with the "{id}" of the path. */
export const withId = <Shape extends z.ZodRawShape>(schema: z.ZodObject<Shape>) => schema.extend(idParamsSchema.shape);

export const studySetSortSchema = z.object({
  sortBy: z.enum(STUDY_SET_SORT_BY_VALUES),
  sortDirection: z.enum(STUDY_SET_SORT_DIRECTIONS),
});
