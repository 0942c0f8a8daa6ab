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

function luminance(hex: string): number {
  const linear = (share: number) => (share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4);
  const [red, green, blue] = channels(hex);
  return 0.2126 * linear(red / 255) + 0.7152 * linear(green / 255) + 0.0722 * linear(blue / 255);
}

function contrast(first: string, second: string): number {
  const ratio = (luminance(first) + 0.05) / (luminance(second) + 0.05);
  return Math.max(ratio, 1 / ratio);
}

/** The nearest shade of `hex` that reaches a contrast of 4.5 with `other`. */
export function legibleWith(hex: string, other: string): string {
  const away = contrast('#000000', other) > contrast('#FFFFFF', other) ? '#000000' : '#FFFFFF';
  for (let amount = 0; amount < 1; amount += 0.02) {
    const shade = tintOver(away, amount, hex);
    if (contrast(shade, other) >= 4.5) return shade;
  }
  return away;
}
