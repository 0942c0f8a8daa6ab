import type { ArrowKeyProps } from '@/platform/input/arrowKeys.types';

/** The system reports no arrow keys. */
export const arrowKeyProps: ArrowKeyProps = () => ({});
