function channels(hex: string): [number, number, number] {
  const bare = hex.replace('#', '');
  const digits = bare.length === 3 ? bare.replace(/./g, '$&$&') : bare;
  const channel = (start: number) => parseInt(digits.slice(start, start + 2), 16);
  return [channel(0), channel(2), channel(4)];
}

export function withAlpha(hex: string, alpha: number): string {
  return `rgba(${channels(hex).join(', ')}, ${alpha})`;
}

/** The opaque colour that `hex` gives when it lies over `base` at an opacity of `amount`. */
export function tintOver(hex: string, amount: number, base: string): string {
  const [red, green, blue] = channels(hex);
  const [baseRed, baseGreen, baseBlue] = channels(base);
  const mix = (top: number, below: number) =>
    Math.round(top * amount + below * (1 - amount))
      .toString(16)
      .padStart(2, '0');
  return `#${mix(red, baseRed)}${mix(green, baseGreen)}${mix(blue, baseBlue)}`;
}
