import sharp from 'sharp';
import { picture } from '../../localservice/front/lab/svg.ts';
import { head } from './head.ts';
import { FRAMES_PER_SECOND } from './motion.ts';
import { FACES, POSES, type Pose } from './poses.ts';
import { drawFigure, STAGE } from './rig.ts';

/** An image of the app: its path under assets/, its size in pixels, and how it is made. */
export type ArtFile = { path: string; width: number; height: number; render: () => Promise<Buffer> };

// Three pixels a point at the largest use on a phone: 160 points for a pose, 64 for a face.
const POSE_PIXELS = 480;
const FACE_PIXELS = 192;

const STILL = { quality: 84, effort: 6, smartSubsample: true };
// A frame costs what changes in it, so the loops move one part at a time and rest in between.
const LOOP = { quality: 64, alphaQuality: 60, effort: 4, minSize: true, loop: 0 };

export const poseAt = (pose: Pose, time: number, pixels = POSE_PIXELS) =>
  sharp(picture(STAGE, pixels, pixels, drawFigure(pose.at(time))));

async function renderLoop(pose: Pose, seconds: number) {
  const indices = Array.from({ length: seconds * FRAMES_PER_SECOND }, (_, index) => index);
  const frames = await Promise.all(
    indices.map((index) =>
      poseAt(pose, index / FRAMES_PER_SECOND)
        .raw()
        .toBuffer(),
    ),
  );
  const startOf = (index: number) => Math.round((index * 1000) / FRAMES_PER_SECOND);
  const delay = indices.map((index) => startOf(index + 1) - startOf(index));
  const raw = {
    width: POSE_PIXELS,
    height: POSE_PIXELS * frames.length,
    pageHeight: POSE_PIXELS,
    channels: 4,
  } as const;
  return sharp(Buffer.concat(frames), { raw })
    .webp({ ...LOOP, delay })
    .toBuffer();
}

export const square = (path: string, side: number, render: ArtFile['render']): ArtFile => ({
  path,
  width: side,
  height: side,
  render,
});

function poseFiles([name, pose]: [string, Pose]) {
  const { loopSeconds } = pose;
  const still = square(`zub/poses/zub-${name}.webp`, POSE_PIXELS, () => poseAt(pose, 0).webp(STILL).toBuffer());
  if (!loopSeconds) return [still];
  return [still, square(`zub/poses/zub-${name}-loop.webp`, POSE_PIXELS, () => renderLoop(pose, loopSeconds))];
}

export const MASCOT_FILES: ArtFile[] = [
  ...Object.entries(POSES).flatMap(poseFiles),
  ...Object.entries(FACES).map(([name, expression]) =>
    square(`zub/faces/zub-${name}.webp`, FACE_PIXELS, () =>
      sharp(picture('-77 -83 154 154', FACE_PIXELS, FACE_PIXELS, head(expression)))
        .webp(STILL)
        .toBuffer(),
    ),
  ),
];
