import { escapeHtml } from '@/features/study/export/escapeHtml';
import { PRINT_TEXT_COLOR } from '@/features/study/export/pdfDocument';
import { FORMULA_BLEED } from '@/ui/richText/math/formula';
import { typeset } from '@/ui/richText/math/typesetter';

/** The height of TeX's small letters. */
const EX_IN_EM = 0.442;

/** A picture that stands alone, always in display mode, with `scale` pixels to the ex. Throws like `typeset`. */
export function texToSvg(tex: string, scale = 8): string {
  if (!tex) return '';
  const { svg, width, height, depth } = typeset(tex, true);
  const pixels = (em: number) => `${((em / EX_IN_EM) * scale).toFixed(3)}px`;
  const size = `width="${pixels(width + 2 * FORMULA_BLEED)}" height="${pixels(height + 2 * FORMULA_BLEED)}"`;
  const place = `style="margin:${pixels(-FORMULA_BLEED)};vertical-align:${pixels(-depth)}"`;
  return svg.replace('<svg', `<svg ${size} ${place}`).replaceAll('"currentColor"', `"${PRINT_TEXT_COLOR}"`);
}

/** A formula that can't be set shows its source, as on screen. */
export function mathHtml(tex: string, display: boolean): string {
  try {
    return `<span class="math-${display ? 'display' : 'inline'}">${texToSvg(tex)}</span>`;
  } catch {
    return `<code>${escapeHtml(tex)}</code>`;
  }
}
