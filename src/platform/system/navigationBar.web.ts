import type { ColorScheme } from '@/platform/system/colorScheme.types';

/** A page has no such bar. */
export function setNavigationBarScheme(_scheme: ColorScheme) {}
