export type ColorScheme = 'light' | 'dark';

export type ColorSchemeOverride = ColorScheme | 'system';
