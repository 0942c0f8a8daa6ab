export const SOLVE_SHUTTER_SIZE = 80;

/** The height of the line on which all floating round buttons are centred. */
export const FLOATING_CONTROLS_CENTER_FROM_BOTTOM = 140;

const FULL_SIZE_WIDTH = 440;
const TABLET_WIDTH = 600;
const MIN_CONTROL_SIZE = 48;

export type PillMetrics = ReturnType<typeof computePillMetrics>;

/** How wide a word gets at most, in letters' shares of the font size. Latin letters are the narrowest. */
const wordWidth = (word: string) => word.length * (/^[\0-\u024f]*$/.test(word) ? 0.65 : 0.8);

const PILL_MARGIN = 12;

function computeScale(width: number) {
  if (width < FULL_SIZE_WIDTH) return Math.max(0.88, 1 - (FULL_SIZE_WIDTH - width) * 0.0022);
  if (width < TABLET_WIDTH) return 1;
  return Math.min(1.18, 1 + (width - TABLET_WIDTH) * 0.0008);
}

function computePillBottom(width: number, bottomInset: number) {
  return width >= TABLET_WIDTH ? Math.max(bottomInset, 20) : Math.max(bottomInset - 2, 8);
}

/** The sizes of the tab pill and of the floating buttons near it, which grow and shrink together. */
export function computePillMetrics(width: number, bottomInset: number) {
  const scale = computeScale(width);
  const scaled = (size: number, least = 0) => Math.max(least, Math.round(size * scale));
  const pillHeight = scaled(63, MIN_CONTROL_SIZE);
  const pillBottom = computePillBottom(width, bottomInset);
  const floatingButtonSize = scaled(63, MIN_CONTROL_SIZE);
  const createButtonSize = scaled(76, MIN_CONTROL_SIZE);

  return {
    scale,
    pillWidth: scaled(252),
    pillHeight,
    pillBottom,
    /** What a tab screen keeps free at its bottom to clear the pill. */
    bottomControlsInset: pillBottom + pillHeight + 12,

    tabIconSize: scaled(24),
    tabItemInnerHeight: scaled(55),
    tabIndicatorWidth: scaled(84),
    tabIndicatorInset: scaled(4, 3),
    tabLabelFontSize: scaled(11, 10),

    floatingControlsCenterFromBottom: FLOATING_CONTROLS_CENTER_FROM_BOTTOM,
    floatingButtonSize,
    floatingButtonEdgeOffset: 20,
    floatingButtonBottom: FLOATING_CONTROLS_CENTER_FROM_BOTTOM - floatingButtonSize / 2,
    plusIconSize: scaled(27),
    buttonIconSize: scaled(24),
    actionIconSize: scaled(34),

    createButtonSize,
    createButtonBottom: FLOATING_CONTROLS_CENTER_FROM_BOTTOM - createButtonSize / 2,
    createIconSize: scaled(36),
  };
}

/** Widens the pill, as far as the window has room, until each word of its tabs' labels fits. */
export function withRoomFor(labels: readonly string[], metrics: PillMetrics, width: number): PillMetrics {
  const { pillWidth, tabIndicatorWidth, tabLabelFontSize } = metrics;
  const longest = Math.max(0, ...labels.flatMap((label) => label.split(' ')).map(wordWidth));
  const wanted = Math.round(longest * tabLabelFontSize) - tabIndicatorWidth;
  const room = Math.floor((width - 2 * PILL_MARGIN - pillWidth) / labels.length);
  const extra = Math.max(0, Math.min(wanted, room));
  return {
    ...metrics,
    pillWidth: pillWidth + labels.length * extra,
    tabIndicatorWidth: tabIndicatorWidth + extra,
  };
}
