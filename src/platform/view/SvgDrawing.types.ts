import type { ComponentProps } from 'react';
import type { Svg } from 'react-native-svg';
import type { DrawingNode } from '@/platform/view/svgMarkup';

/** `id` takes the place of "{{id}}" in the nodes, and is unique on the screen. */
export type SvgDrawingProps = ComponentProps<typeof Svg> & { nodes: readonly DrawingNode[]; id: string };
