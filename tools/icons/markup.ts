import { svgMarkup } from '../../src/platform/view/svgMarkup.ts';
import { drawingArea, type IconNode, type IconViewBox } from '../../src/ui/icons/iconFormat.ts';

/** The backgrounds that icons stand on, each with the colour that line icons take there. */
export const GROUNDS = {
  light: { color: '#FFFFFF', ink: '#1E1822' },
  dark: { color: '#111111', ink: '#F6F2EF' },
  orange: { color: '#FA4614', ink: '#FFFFFF' },
} as const;

let instances = 0;

/** A drawing as SVG text, `size` pixels wide, with `border` more pixels on each side that show what overflows. */
export function iconMarkup(nodes: readonly IconNode[], viewBox: IconViewBox, size: number, ink: string, border = 0) {
  const [areaWidth, areaHeight] = drawingArea(viewBox);
  const margin = (border * areaWidth) / size;
  const area = [-margin, -margin, areaWidth + 2 * margin, areaHeight + 2 * margin].join(' ');
  const dimensions = `width="${size + 2 * border}" height="${(size * areaHeight) / areaWidth + 2 * border}"`;
  const content = svgMarkup(nodes).replaceAll('{{id}}', `icon${instances++}`);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${area}" ${dimensions} color="${ink}">${content}</svg>`;
}
