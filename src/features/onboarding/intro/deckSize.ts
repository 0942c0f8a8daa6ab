// In phone sizes. The intro keeps the deck's place by these before the deck's code has come.

export const SOURCE_PILL = { height: 36, gap: 18 };
export const CARD = { width: 290, height: 232 };
export const STACK_STEP = 22;
export const STACK_HEIGHT = CARD.height + 3 * STACK_STEP;
export const DECK_HEIGHT = SOURCE_PILL.height + SOURCE_PILL.gap + STACK_HEIGHT;
