import { join, relative } from 'node:path';
import sharp from 'sharp';
import { thumbnailFile } from '../../localservice/front/lab/labRoutes.ts';
import { box, picture } from '../../localservice/front/lab/svg.ts';
import { WORLDS } from '../../localservice/front/lab/worlds.ts';
import {
  LAB_APP_IDS,
  LAB_THUMBNAIL_ASPECT_RATIO,
  LAB_THUMBNAIL_WIDTHS,
  labThumbnailPath,
} from '../../src/contract/messages/lab.ts';
import { ROOT } from '../lib/folders.ts';
import type { ArtFile } from '../mascot/files.ts';

/** The Lab pages' own drawings. They lie with the local service, which serves them, and are no part of the app. */
export const LAB_FILES: ArtFile[] = LAB_APP_IDS.flatMap((app) =>
  LAB_THUMBNAIL_WIDTHS.map((width) => {
    const { thumbnail, ground, backdrop, parts } = WORLDS[app];
    const height = width / LAB_THUMBNAIL_ASPECT_RATIO;
    const layers = [box(-400, -400, 800, 800, 0, ground), backdrop, ...parts.map(({ drawing }) => drawing)];
    return {
      path: relative(join(ROOT, 'assets'), thumbnailFile(labThumbnailPath(app, width))),
      width,
      height,
      render: () =>
        sharp(picture(thumbnail, width, height, ...layers))
          .webp({ quality: 86, smartSubsample: true })
          .toBuffer(),
    };
  }),
);
