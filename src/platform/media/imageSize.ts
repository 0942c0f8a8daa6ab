export type Size = { width: number; height: number };

export function scaledToWidth(original: Size, width: number): Size {
  return { width, height: Math.max(1, Math.round((original.height * width) / original.width)) };
}
