export const ICON_SIZE = { inline: 16, small: 20, control: 24, row: 32, feature: 48, hero: 64 } as const;
