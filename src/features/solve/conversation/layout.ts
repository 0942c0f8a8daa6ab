import { SPACE } from '@/ui/theme/tokens';

/** The column of messages and controls, which stays readable on a wide screen. */
export const COLUMN = { width: '100%', maxWidth: 860, alignSelf: 'center' } as const;

export const COLUMN_MARGIN = SPACE.xl;

/** The height of the controls at the bottom. */
export const CONTROL_SIZE = 48;
