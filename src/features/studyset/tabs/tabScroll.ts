/** The width of the strip at each edge on which a chevron lies. */
export const EDGE = 32;
const SLACK = 10;

export type TabBox = { x: number; width: number };

export function hiddenBeyond(offset: number, viewportWidth: number, contentWidth: number) {
  return { left: offset > SLACK, right: viewportWidth > 0 && offset < contentWidth - viewportWidth - SLACK };
}

/** Where to scroll so that the tab is clear of both chevrons; nowhere when it is. */
export function offsetToReveal({ x, width }: TabBox, offset: number, viewportWidth: number) {
  if (x < offset + EDGE) return Math.max(0, x - EDGE);
  if (x + width > offset + viewportWidth - EDGE) return x + width + EDGE - viewportWidth;
  return undefined;
}
