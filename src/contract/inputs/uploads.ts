import { z } from 'zod';
import { MAX_UPLOAD_FILES, UPLOAD_TYPES } from '../constants.ts';
import { text } from '../schemas.ts';

export const uploadTypeSchema = z.enum(UPLOAD_TYPES);

const uploadType = uploadTypeSchema.default('general');
const byteCount = z.int().positive();

export const uploadFileSchema = z.object({
  filename: text(1, 1024),
  contentType: text(1, 255),
  size: z.union([byteCount, z.string().trim().regex(/^\d+$/).transform(Number).pipe(byteCount)]),
});

export const presignUploadBodySchema = z.union([
  z.object({ files: z.array(uploadFileSchema).min(1).max(MAX_UPLOAD_FILES), uploadType }),
  uploadFileSchema.extend({ uploadType }),
]);

export const signUploadUrlBodySchema = z.object({ url: text(1, 4096), download: z.boolean().optional() });

// The authorisation returns to this scheme with its code, so only the app's own builds may name one.
const APP_SCHEME = /^kestova(\.(development|preview|staging))?$/;

export const authorizeGoogleDriveBodySchema = z
  .object({ appScheme: z.string().regex(APP_SCHEME).optional(), webOrigin: text(0, 2048).optional() })
  .refine(
    ({ appScheme, webOrigin }) => (appScheme === undefined) !== (webOrigin === undefined),
    'Provide either appScheme or webOrigin',
  );

const oauthValue = text(1, 4096);
const textOrAbsent = z.string().optional().catch(undefined);

export const exchangeGoogleDriveCodeBodySchema = z.object({
  state: oauthValue,
  code: oauthValue,
  /** A PKCE code verifier (RFC 7636). */
  codeVerifier: z.string().regex(/^[\w.~-]{43,128}$/),
});

export const googleDriveCallbackQuerySchema = z.object({
  state: oauthValue,
  code: textOrAbsent,
  error: textOrAbsent,
  picked_file_ids: textOrAbsent,
});

const driveKey = z.string().regex(/^[\w-]{1,256}$/);
export const driveFileSelectionSchema = z.object({ id: driveKey, resourceKey: driveKey.optional() });

export const importGoogleDriveFilesBodySchema = z.object({
  accessToken: z.string().regex(/^[\x21-\x7e]{1,4096}$/),
  files: z
    .array(driveFileSelectionSchema)
    .min(1)
    .max(MAX_UPLOAD_FILES)
    .refine((files) => new Set(files.map((file) => file.id)).size === files.length, 'Duplicate Drive files'),
  maxTotalSize: byteCount.optional(),
  uploadType,
});
