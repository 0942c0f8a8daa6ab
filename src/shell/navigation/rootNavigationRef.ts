import { createNavigationContainerRef } from '@react-navigation/native';
import type { RootStackParams } from '@/shell/navigation/routes';

/** The way to navigate, or ask where the user is, from outside a screen. */
export const rootNavigationRef = createNavigationContainerRef<RootStackParams>();
