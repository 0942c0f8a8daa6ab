import type { TextProps } from 'react-native';

/** The props that shrink a one-line text until it fits, down to `minimumScale` of its size. */
export function useFitText(_text: string, minimumScale: number): TextProps {
  return { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: minimumScale };
}
