import type { TextProps, TextStyle, ViewStyle } from 'react-native';

export const MONOSPACE_FONT = 'monospace';

/** A view inside a `Text` stands on the baseline. This lowers it. */
export function belowBaseline(depth: number): ViewStyle {
  return { transform: [{ translateY: depth }] };
}

/** For a picture and the signs that touch it. A phone keeps them in one line by itself. */
export const UNBROKEN: TextStyle = {};

/** Makes a stretch of running text a link that calls back. */
export function pressableText(onPress: () => void): TextProps {
  return { role: 'link', onPress };
}
