export const SPACE = { xxs: 2, xs: 4, sm: 8, md: 12, lg: 16, xl: 20, xxl: 24, xxxl: 32 } as const;

export const RADIUS = { sm: 8, md: 12, lg: 16, xl: 20, xxl: 24, sheet: 28, pill: 999 } as const;

export const FONT_SIZE = {
  caption: 12,
  footnote: 13,
  label: 14,
  body: 15,
  control: 16,
  lead: 17,
  heading: 18,
  title: 20,
  headline: 24,
  display: 28,
} as const;

/** The least height and width of anything tappable. */
export const MIN_TOUCH_SIZE = 44;

/** The widest centred content column on a phone; callers scale it for tablets. */
export const MAX_CONTENT_WIDTH = 560;

/** How far the system's text size may enlarge a text that is large already, or whose place can't grow with it. */
export const MAX_TEXT_GROWTH = 1.3;

/** The widest column of running text or of list rows. */
export const MAX_PAGE_WIDTH = 760;
