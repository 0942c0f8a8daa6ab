/** The style of a view that is out of sight and reach but keeps its layout, and so its scroll position. */
export const KEPT_HIDDEN: object = { opacity: 0, pointerEvents: 'none' };
