// Outlines that several of the utility icons share.
import { arrowhead } from '../draw/arrows.ts';
import { arc, box, disc, line, polygon, roundedLine, star } from '../draw/outlines.ts';
import { mirror, turn } from '../draw/path.ts';

export const CHEVRON = 'M14.5 18L8.5 12L14.5 6';
export const SLASH = 'M4 4L20 20';

export const flipped = (d: string) => mirror(d, 12);
export const turned = (d: string, degrees: number) => turn(d, degrees, 12, 12);
export const bothSides = (d: string) => d + flipped(d);

export const ring = () => disc(12, 12, 8.4);
export const fiveStar = () => star(12, 12.8, 9.5, 4.7, 1.1);
export const tray = () => roundedLine(2, 4, 15.4, 4, 20, 20, 20, 20, 15.4);
export const zoomLens = () => disc(10.6, 10.6, 6.6) + line(15.4, 15.4, 20.2, 20.2);
export const skipBack = () => polygon(2.2, 7.8, 12, 19, 4.6, 19, 19.4) + 'M5 6V18';

export function plus(cx: number, cy: number, reach: number) {
  return line(cx, cy - reach, cx, cy + reach) + line(cx - reach, cy, cx + reach, cy);
}

export const cross = (cx: number, cy: number, reach: number) => turn(plus(cx, cy, reach), 45, cx, cy);

export const clockwiseLoop = () => `${arc(12, 12, 7.6, 118, 398)}L19.8 8.8${arrowhead(19.8, 8.8, 135, 3.25)}`;

/** A frame with a panel at its left, and a chevron that opens or closes it. */
export function sidePanel(action: 'open' | 'close') {
  const chevron = action === 'open' ? arrowhead(16, 12, 90, 2.5) : arrowhead(13.2, 12, -90, 2.5);
  return `${box(3.6, 4.6, 20.4, 19.4, 2)}M8.8 4.6V19.4${chevron}`;
}

/** A square with its upper right corner left out, for something to pass through. */
export const openSquare = () => roundedLine(2, 10.4, 5.4, 4, 5.4, 4, 20, 18.6, 20, 18.6, 13.6);

export const speaker = () => roundedLine(1.4, 7.2, 9, 3.6, 9, 3.6, 15, 7.2, 15) + 'L11.8 18.8V5.2Z';

/** Upright: the icons lay them on the diagonal. */
export function chainLinks() {
  const link = 'M8.2 9.4V6.2A3.8 3.8 0 0 1 15.8 6.2V9.4';
  return link + turned(link, 180);
}

export function folder() {
  return `${roundedLine(2, 12, 7.6, 20.4, 7.6, 20.4, 19.4, 3.6, 19.4, 3.6, 4.6, 9.6, 4.6)}Z`;
}

export const pageFold = () => roundedLine(1, 13.4, 3.6, 13.4, 8.8, 18.6, 8.8);

export const pictureView = () => disc(8.8, 9, 0.9) + roundedLine(1.6, 7, 19.8, 14.6, 12.2, 20, 17.2);

export const microphone = () => `${box(9.2, 3.6, 14.8, 13.6, 2.8)}${arc(12, 10.8, 6.6, 90, 270)}M12 17.4V20.4`;
