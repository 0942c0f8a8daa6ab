import type { TextProps, ViewStyle } from 'react-native';

export const MONOSPACE_FONT = 'monospace';

/** A view inside a `Text` stands on the baseline. This lowers it. */
export function belowBaseline(depth: number): ViewStyle {
  return { transform: [{ translateY: depth }] };
}

/** Makes a stretch of running text a link that calls back. */
export function pressableText(onPress: () => void): TextProps {
  return { role: 'link', onPress };
}
