import { z } from 'zod';

export const LAB_APP_IDS = ['human-body-atlas', 'cell-explorer', 'chemistry-explorer', 'solar-system'] as const;
export type LabAppId = (typeof LAB_APP_IDS)[number];

/** Each app's page on the web front end. */
export const LAB_APP_PATHS = {
  'human-body-atlas': '/apps/human-body',
  'cell-explorer': '/apps/cell-explorer',
  'chemistry-explorer': '/apps/chemistry-explorer',
  'solar-system': '/apps/solar-system',
} as const satisfies Record<LabAppId, string>;

export const LAB_THUMBNAIL_WIDTHS = [640, 1280] as const;
export const LAB_THUMBNAIL_ASPECT_RATIO = 2;

export function labThumbnailPath(appId: LabAppId, width: (typeof LAB_THUMBNAIL_WIDTHS)[number]): string {
  return `/assets/apps/${appId}-${width}.webp`;
}

/** The global under which a page finds its `LabHostConfig` before its own scripts run. */
export const LAB_HOST_GLOBAL = 'kestovaLabHost';

const filledText = z.string().min(1);

export const labHostConfigSchema = z.object({
  theme: z.enum(['light', 'dark']),
  locale: filledText,
  analyticsDistinctId: filledText.optional(),
});
export type LabHostConfig = z.output<typeof labHostConfigSchema>;

/** What a page posts to the app. */
export const labHostMessageSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('ready') }),
  z.object({ type: z.literal('close') }),
  z.object({ type: z.literal('share'), title: z.string(), url: z.url() }),
  z.object({ type: z.literal('make_study_set'), text: filledText }),
  // A null label clears the progress shown for the app.
  z.object({ type: z.literal('progress'), app: z.enum(LAB_APP_IDS), label: filledText.nullable() }),
]);
export type LabHostMessage = z.output<typeof labHostMessageSchema>;
