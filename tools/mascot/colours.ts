import type { Paint } from '../../localservice/front/lab/svg.ts';

const paint = (face: string, shade: string): Paint => ({ face, shade });

// Zub's darkest fur stays well above black, so that his outline holds on the dark theme.
export const FUR = paint('#98A3C0', '#6C7799');
export const PAW = paint('#5F6A8F', '#333955');
export const STRIPE = '#3C4160';
export const MUZZLE = paint('#FFEFD9', '#E6BC8E');
export const BELLY = '#DDE2F0';
export const INK = '#1E1B2E';
export const BLUSH = '#FF9FA0';
export const MOUTH = '#6B1F2E';
export const WHITE = '#FFFFFF';

// The props share the icons' palette.
export const GOLD = paint('#FFBA2E', '#CC7A00');
export const ORANGE = paint('#FF7A26', '#C93D08');
export const CRIMSON = paint('#F2335A', '#9A0C2E');
export const ROSE = paint('#FF7F9A', '#C2405E');
export const MINT = paint('#1CC688', '#087A50');
export const SKY = paint('#2CA8F6', '#0B65AA');
export const FROST = paint('#C6E8F7', '#5B8FB2');
export const PURPLE = paint('#A863FF', '#5A22B8');
export const BROWN = paint('#A8572B', '#5C2810');
export const TAN = paint('#E9B26A', '#A3651F');
export const PAPER = paint('#FFFAF2', '#E2C39C');
