import { preloadImages } from '@/platform/media/imageCache';
import celebrate from '@assets/zub/poses/zub-celebrate.webp';
import cheer from '@assets/zub/poses/zub-cheer.webp';
import curiousLoop from '@assets/zub/poses/zub-curious-loop.webp';
import curious from '@assets/zub/poses/zub-curious.webp';
import hangInThere from '@assets/zub/poses/zub-hang-in-there.webp';
import headphonesLoop from '@assets/zub/poses/zub-headphones-loop.webp';
import headphones from '@assets/zub/poses/zub-headphones.webp';
import heartPawLoop from '@assets/zub/poses/zub-heart-paw-loop.webp';
import heartPaw from '@assets/zub/poses/zub-heart-paw.webp';
import lightbulbLoop from '@assets/zub/poses/zub-lightbulb-loop.webp';
import lightbulb from '@assets/zub/poses/zub-lightbulb.webp';
import notebookHugLoop from '@assets/zub/poses/zub-notebook-hug-loop.webp';
import notebookHug from '@assets/zub/poses/zub-notebook-hug.webp';
import planLoop from '@assets/zub/poses/zub-plan-loop.webp';
import plan from '@assets/zub/poses/zub-plan.webp';
import pointLoop from '@assets/zub/poses/zub-point-loop.webp';
import point from '@assets/zub/poses/zub-point.webp';
import puzzledLoop from '@assets/zub/poses/zub-puzzled-loop.webp';
import puzzled from '@assets/zub/poses/zub-puzzled.webp';
import readLoop from '@assets/zub/poses/zub-read-loop.webp';
import read from '@assets/zub/poses/zub-read.webp';
import ready from '@assets/zub/poses/zub-ready.webp';
import sad from '@assets/zub/poses/zub-sad.webp';
import trophyPolish from '@assets/zub/poses/zub-trophy-polish.webp';
import waveLoop from '@assets/zub/poses/zub-wave-loop.webp';
import wave from '@assets/zub/poses/zub-wave.webp';
import writeLoop from '@assets/zub/poses/zub-write-loop.webp';
import write from '@assets/zub/poses/zub-write.webp';

type Pose = { still: number; loop?: number; points?: boolean };

const POSES = {
  wave: { still: wave, loop: waveLoop },
  curious: { still: curious, loop: curiousLoop },
  point: { still: point, loop: pointLoop, points: true },
  'heart-paw': { still: heartPaw, loop: heartPawLoop },
  'notebook-hug': { still: notebookHug, loop: notebookHugLoop },
  plan: { still: plan, loop: planLoop },
  read: { still: read, loop: readLoop },
  write: { still: write, loop: writeLoop },
  cheer: { still: cheer },
  puzzled: { still: puzzled, loop: puzzledLoop },
  ready: { still: ready },
  sad: { still: sad },
  headphones: { still: headphones, loop: headphonesLoop },
  lightbulb: { still: lightbulb, loop: lightbulbLoop },
  celebrate: { still: celebrate },
  'trophy-polish': { still: trophyPolish },
  'hang-in-there': { still: hangInThere },
} satisfies Record<string, Pose>;

export type ZubPoseName = keyof typeof POSES;

export const ZUB_POSE_NAMES = Object.keys(POSES) as ZubPoseName[];

export function findPose(name: ZubPoseName): Pose | undefined {
  return POSES[name];
}

/** Loads every pose into the image cache ahead of use. Never fails. */
export async function preloadZubPoses(): Promise<void> {
  const poses: Pose[] = Object.values(POSES);
  try {
    await preloadImages([...poses.map(({ still }) => still), ...poses.flatMap(({ loop }) => loop ?? [])]);
  } catch (error) {
    console.warn('WARN - Preloading Zub poses:', error);
  }
}
