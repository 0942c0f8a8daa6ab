import { GlassView as BaseGlassView, isLiquidGlassAvailable } from 'expo-glass-effect';

/** The system's glass material, or null where there is none. */
export const GlassView = isLiquidGlassAvailable() ? BaseGlassView : null;
