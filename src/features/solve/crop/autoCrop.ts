import { clip, edgesOf, getImageFit, imageRectToScreenRect, insetRect } from '@/features/solve/crop/geometry';
import { boundsOf, type Rect, type Size } from '@/platform/media/imageSize';
import { groupNeighbours } from '@/platform/media/textRecognition/groupNeighbours';

/** In median block heights: blocks that are nearer to each other belong together. */
const LINK_DISTANCE = 5;
/** How much less a block in a corner counts than one in the centre. */
const CORNER_DISCOUNT = 0.85;
const MARGIN = 8;
const MIN_PROPOSAL_SIZE = 20;

function distance(first: Rect, second: Rect) {
  const across = first.x + first.width / 2 - second.x - second.width / 2;
  const down = first.y + first.height / 2 - second.y - second.height / 2;
  return Math.hypot(across, down);
}

export function clusterBlocks(blocks: Rect[]): Rect[][] {
  const heights = blocks.map(({ height }) => height).sort((first, second) => first - second);
  const reach = LINK_DISTANCE * (heights[Math.floor(heights.length / 2)] ?? 0);
  return groupNeighbours(blocks, (first, second) => distance(first, second) < reach);
}

/** The cluster with the most text nearest the image's centre; of equals, the first. */
function mainCluster(blocks: Rect[], { width, height }: Size): Rect[] {
  const whole = { x: 0, y: 0, width, height };
  const halfDiagonal = Math.hypot(width, height) / 2;
  const weight = (block: Rect) =>
    block.width * block.height * (1 - (CORNER_DISCOUNT * distance(block, whole)) / halfDiagonal);
  const score = (cluster: Rect[]) => cluster.reduce((sum, block) => sum + weight(block), 0);
  return clusterBlocks(blocks).reduce((best, cluster) => (score(cluster) > score(best) ? cluster : best));
}

/** A pane rect around the question. Without text, or with next to none, it is nearly the whole image. */
export function proposeCropBox(blocks: Rect[], image: Size, viewfinder: Rect): Rect {
  const fit = getImageFit(image, viewfinder, 'contain');
  if (blocks.length === 0) return insetRect(fit);

  const { left, top, right, bottom } = edgesOf(
    imageRectToScreenRect(boundsOf(mainCluster(blocks, image)), image, viewfinder),
  );
  const box = clip({ left: left - MARGIN, top: top - MARGIN, right: right + MARGIN, bottom: bottom + MARGIN }, fit);
  return Math.min(box.width, box.height) > MIN_PROPOSAL_SIZE ? box : insetRect(fit);
}
