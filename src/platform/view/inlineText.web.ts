import type { KeyboardEvent } from 'react';
import type { TextProps, ViewStyle } from 'react-native';

export const MONOSPACE_FONT = 'ui-monospace, Menlo, Consolas, monospace';

/** A view inside a `Text` stands on the baseline. This lowers it, and the line makes room. */
export function belowBaseline(depth: number): ViewStyle {
  return { verticalAlign: `${-depth}px` } as ViewStyle;
}

/** Makes a stretch of running text a link that calls back, also from the keyboard. */
export function pressableText(onPress: () => void): TextProps {
  function onKeyDown(event: KeyboardEvent) {
    if (event.key !== 'Enter') return;
    event.preventDefault();
    event.stopPropagation();
    onPress();
  }
  return { role: 'link', onPress, onKeyDown } as TextProps;
}
