// Plain shapes are the page's own elements. The library would wrap each in a class that handles touches and styles,
// and a list has hundreds of them. Import the library itself for anything that is animated, pressed or parsed.
import type { ComponentProps } from 'react';
import type * as Library from 'react-native-svg';
import { unstable_createElement as createStyledElement } from 'react-native-web';

const element = <Name extends keyof typeof Library>(tag: string) => tag as unknown as (typeof Library)[Name];

export const Circle = element<'Circle'>('circle');
export const ClipPath = element<'ClipPath'>('clipPath');
export const Defs = element<'Defs'>('defs');
export const G = element<'G'>('g');
export const Path = element<'Path'>('path');
export const Rect = element<'Rect'>('rect');

export function Svg(props: ComponentProps<typeof Library.Svg>) {
  return createStyledElement('svg', props);
}
