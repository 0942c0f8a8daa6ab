import { legibleWith, tintOver, withAlpha } from '@/ui/theme/color';

const ACCENTS = {
  brand: '#FA4614',
  brandLight: '#FF8A4C',
  brandShade: '#C2300A',
  action: '#1754D8',
  actionShade: '#0F3C9E',
  honey: '#FFAE1A',
  mint: '#16B67A',
  grape: '#6C47FF',
  sky: '#1E9BF0',
  pink: '#EC4899',
};

const LIGHT = {
  surfacePage: '#FAF8F6',
  surfaceCard: '#FFFFFF',
  surfaceSunken: '#F5F0EC',
  surfaceTint: '#FFF1EA',
  surfaceCream: '#FAF6F0',
  selectedTint: '#FFE6DA',
  line: '#ECE5E0',
  lineStrong: '#D8CEC7',
  fg: '#1E1822',
  fgMuted: '#6B6070',
  masteryNew: '#E6DED8',
  brandText: '#C8360C',
  actionText: '#1754D8',
  honeyText: '#A86200',
  skyText: '#0A6EBD',
  mintText: '#0E7A51',
  danger: '#DC2626',
  dangerShade: '#991B1B',
  dangerText: '#B91C1C',
  overlay: 'rgba(0, 0, 0, 0.5)',
};

const DARK: typeof LIGHT = {
  surfacePage: '#111111',
  surfaceCard: '#1C1C1C',
  surfaceSunken: '#171717',
  surfaceTint: '#3A2822',
  surfaceCream: '#111111',
  selectedTint: '#3A2219',
  line: '#2C2C2C',
  lineStrong: '#3E3E3E',
  fg: '#F6F2EF',
  fgMuted: '#A39EA0',
  masteryNew: '#383436',
  brandText: '#FF8F66',
  actionText: '#7AA2FF',
  honeyText: '#FFC453',
  skyText: '#6CC4FF',
  mintText: '#4BE0A0',
  danger: '#EF4444',
  dangerShade: '#B91C1C',
  dangerText: '#F87171',
  overlay: 'rgba(0, 0, 0, 0.7)',
};

/** How strongly the badge of a mastery stage is tinted. */
const BADGE_TINT = { unfamiliar: 0.2, learning: 0.35, familiar: 0.3, mastered: 0.3 };

function buildPalette(variant: typeof LIGHT, isDark: boolean) {
  const roles = { ...ACCENTS, ...variant };
  const onBadge = (text: string, accent: string, tint: number) =>
    legibleWith(text, tintOver(accent, tint, roles.surfacePage));
  return {
    ...roles,
    isDark,

    // Aliases and blends of the roles above.
    primary: roles.brand,
    light: roles.surfaceCard,
    background: roles.surfacePage,
    onBoardingBackground: roles.surfaceCream,
    lightPressed: roles.surfaceSunken,
    dark: roles.fg,
    tertiary: roles.actionText,
    lightGrey: roles.fgMuted,
    grey1: roles.line,
    grey2: roles.surfaceSunken,
    grey3: roles.fgMuted,
    grey4: roles.fg,
    disabled: roles.lineStrong,
    border: roles.lineStrong,
    blue: roles.action,
    darkSecondary: roles.surfaceTint,
    unfamiliar: onBadge(roles.dangerText, roles.danger, BADGE_TINT.unfamiliar),
    learning: onBadge(roles.honeyText, roles.honey, BADGE_TINT.learning),
    familiar: onBadge(roles.skyText, roles.sky, BADGE_TINT.familiar),
    mastered: onBadge(roles.mintText, roles.mint, BADGE_TINT.mastered),
    unfamiliarBackground: withAlpha(roles.danger, 0.1),
    learningBackground: withAlpha(roles.honey, 0.15),
    familiarBackground: withAlpha(roles.sky, 0.12),
    masteredBackground: withAlpha(roles.mint, 0.12),
    unfamiliarBorder: withAlpha(roles.danger, BADGE_TINT.unfamiliar),
    learningBorder: withAlpha(roles.honey, BADGE_TINT.learning),
    familiarBorder: withAlpha(roles.sky, BADGE_TINT.familiar),
    masteredBorder: withAlpha(roles.mint, BADGE_TINT.mastered),
    statusUnfamiliarBorder: withAlpha(roles.danger, 0.35),
    statusLearningBorder: withAlpha(roles.honey, 0.5),
    statusFamiliarBorder: withAlpha(roles.sky, 0.5),
    statusMasteredBorder: withAlpha(roles.mint, 0.5),
    correct: roles.mint,
    correctDark: roles.mintText,
    incorrect: roles.danger,
    correctBackground: tintOver(roles.mint, 0.1, roles.surfaceCard),
    incorrectBackground: tintOver(roles.danger, 0.1, roles.surfaceCard),
    correctBorder: roles.mint,
    incorrectBorder: roles.danger,
    progressBlue: roles.action,
    progressGreen: roles.mint,
    progressRed: roles.danger,
    progressYellow: roles.honey,
    redDark: roles.danger,
  };
}

export type ThemeColors = Readonly<ReturnType<typeof buildPalette>>;

export const lightColours: ThemeColors = buildPalette(LIGHT, false);
export const darkColours: ThemeColors = buildPalette(DARK, true);

/** Text and icons on one of the `FILLS`. */
export const ON_FILL = '#FFFFFF';

/**
 * Backgrounds for white text, the same in both themes. On `brand`, and on the dark theme's `danger`,
 * white falls short of a contrast of 4.5, so these are the nearest shades that reach it.
 */
export const FILLS = {
  brand: { face: '#DB3A0C', shade: '#A52908' },
  action: { face: ACCENTS.action, shade: ACCENTS.actionShade },
  danger: { face: LIGHT.danger, shade: LIGHT.dangerShade },
} as const;
