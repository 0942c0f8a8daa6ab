import { FILLS } from '@/ui/theme/palette';

/** `fill` paints the panel and the main button, `shade` the button's bottom edge. */
export type SceneColor = { fill: string; shade: string };

/** Every fill is dark enough for white text to reach a contrast of 4.5. */
export const SCENE_COLORS = {
  flame: { fill: FILLS.brand.face, shade: FILLS.brand.shade },
  blue: { fill: '#1754D8', shade: '#0F3C9E' },
  grape: { fill: '#6C47FF', shade: '#4526C2' },
  mint: { fill: '#0D8755', shade: '#07613F' },
  sky: { fill: '#117AC5', shade: '#0B5E9C' },
  pink: { fill: '#D13883', shade: '#9E2160' },
} satisfies Record<string, SceneColor>;
