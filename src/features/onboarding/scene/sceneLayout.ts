import { clamp } from '@/core/clamp';
import type { SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import type { SceneColor } from '@/features/onboarding/scene/sceneColors';
import type { ZubPoseName } from '@/ui/mascot/poses';

export type Placement = 'peek' | 'corner' | 'hero';

export type SceneSpec = {
  color: SceneColor;
  zub?: { pose: ZubPoseName; placement: Placement };
  /** No panel, no mascot and no title. */
  headerless?: boolean;
};

/** `x` counts from the start of the content column, `y` from the top of the screen. */
export type ZubBox = { size: number; x: number; y: number };
export type SceneLayout = { panelHeight: number; zub?: ZubBox };

type Room = { contentWidth: number; height: number; titleBottom: number; footerHeight: number };

export const HERO_SHARE = 0.58;
/** The mascot stands before a disc, which is this much narrower than the square that it is drawn in. */
export const DISC_SHARE = 0.84;
const LOW_WINDOW = 720;
const BAR_BOTTOM = 40;
/** The words of scripts that wrap between words, each with the width of a heavy letter as a share of the font size. */
const WORDS: [RegExp, number][] = [
  [/[^\s\-\u0530-\u058f\u0600-\uffff]+/g, 0.6],
  // Armenian and Georgian.
  [/[\u0530-\u058f\u10a0-\u10ff]+/g, 0.73],
  // From Devanagari to Malayalam, where many letters are marks on others.
  [/[\u0900-\u0d7f]+/g, 0.48],
];

const BESIDE_TITLE = {
  peek: { share: 0.38, size: 138, fromEnd: 14, fromBottom: 14 },
  corner: { share: 0.31, size: 112, fromEnd: 12, fromBottom: 4 },
};

export function sceneLayout(placement: Placement | undefined, room: Room, s: SizeFunction): SceneLayout {
  const { contentWidth, height, titleBottom } = room;
  if (!placement) return bareLayout(room, s);
  if (placement === 'hero') return heroLayout(room, s);

  const { share, fromEnd, fromBottom, ...usual } = BESIDE_TITLE[placement];
  const panelHeight = Math.max(share * height, titleBottom + s(20));
  // A phone on its side has no room for all of it under the progress bar.
  const size = Math.min(s(usual.size), panelHeight - s(fromBottom) - s(BAR_BOTTOM));
  return { panelHeight, zub: { size, x: contentWidth - size - s(fromEnd), y: panelHeight - size - s(fromBottom) } };
}

function bareLayout({ height, titleBottom }: Room, s: SizeFunction): SceneLayout {
  return { panelHeight: Math.max(0.24 * height, titleBottom + s(28)) };
}

function heroLayout(room: Room, s: SizeFunction): SceneLayout {
  const { contentWidth, height, titleBottom, footerHeight } = room;
  const centred = (size: number, y: number, leastHeight: number, below: number) => ({
    panelHeight: Math.max(leastHeight, y + size + below),
    zub: { size, x: (contentWidth - size) / 2, y },
  });
  const underTitle = titleBottom + s(8);
  const fullHeight = HERO_SHARE * height;
  const fitting = (layout: SceneLayout) => layout.panelHeight <= height - footerHeight;

  // A tablet on its side is not low, yet its scaled footer would reach into the full panel.
  const full = centred(s(160), Math.max(0.64 * fullHeight - s(160) / 2, underTitle), fullHeight, s(12));
  if (height >= LOW_WINDOW && fitting(full)) return full;
  const compact = centred(s(120), underTitle, 0.38 * height, s(16));
  return fitting(compact) ? compact : bareLayout(room, s);
}

/** Beside the mascot a long word would be cut in two, so its title is set smaller. Scripts without spaces wrap anywhere. */
export function titleScale(title: string, fontSize: number, width: number) {
  const widths = WORDS.flatMap(([word, letter]) => (title.match(word) ?? []).map(({ length }) => length * letter));
  const longest = Math.max(1, ...widths);
  return clamp(width / (longest * fontSize), 0.7, 1);
}

type Crowding = {
  fieldBottom: number;
  /** The height of a field with its gaps. */
  fieldRoom: number;
  footerTop: number;
  panelHeight: number;
  collapsiblePanel: number;
};

/**
 * What lifts a field over the footer: the panel folds, and the scroll area takes the rest.
 * On a low screen that would put the field under the panel, so there the whole scene rises, title and all.
 */
export function keyboardRoom({ fieldBottom, fieldRoom, footerTop, panelHeight, collapsiblePanel }: Crowding) {
  'worklet';
  const overlap = Math.max(0, fieldBottom - footerTop);
  const collapse = Math.min(overlap, collapsiblePanel);
  const rise = Math.min(overlap - collapse, Math.max(0, panelHeight - collapse + fieldRoom - footerTop));
  return { collapse, rise, scroll: overlap - collapse - rise };
}

/** The mascot rises with a folding panel until it is level with the title, then shrinks towards its end edge. */
export function foldedZub({ size, x, y }: ZubBox, collapse: number, titleTop: number): ZubBox {
  'worklet';
  const overflow = Math.min(collapse, Math.max(0, collapse - (y - titleTop)));
  const shown = Math.max(0, size - overflow);
  return { size: shown, x: x + size - shown, y: y - collapse + overflow };
}
