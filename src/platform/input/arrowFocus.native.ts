/** The system leads through a row or a menu by itself. */
export const ARROW_FOCUS: Record<'row' | 'menu' | 'choices', object> = { row: {}, menu: {}, choices: {} };
