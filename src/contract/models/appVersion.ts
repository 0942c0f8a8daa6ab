/** The lowest version that may still run and the newest one, as dot-separated texts. */
export type AppVersionLimits = { min_android?: string; latest_android?: string };
