import type { KeyboardEvent } from 'react';
import type { TextProps, TextStyle, ViewStyle } from 'react-native';

export const MONOSPACE_FONT = 'ui-monospace, Menlo, Consolas, monospace';

/** A view inside a `Text` stands on the baseline. This lowers it, and the line makes room. */
export function belowBaseline(depth: number): ViewStyle {
  // In an Arabic paragraph it would inherit the direction, and the words in a picture would run leftwards.
  return { verticalAlign: `${-depth}px`, writingDirection: 'ltr' } as ViewStyle;
}

/** For a picture and the signs that touch it: a browser would break the line between them, a phone doesn't. */
export const UNBROKEN: TextStyle = { whiteSpace: 'nowrap' } as TextStyle;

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
