import { unstable_createElement as createStyledElement } from 'react-native-web';
import type { SvgDrawingProps } from '@/platform/view/SvgDrawing.types';
import { svgMarkup, type DrawingNode } from '@/platform/view/svgMarkup';

const markups = new WeakMap<readonly DrawingNode[], string>();

function markupOf(nodes: readonly DrawingNode[]) {
  const markup = markups.get(nodes) ?? svgMarkup(nodes);
  markups.set(nodes, markup);
  return markup;
}

/** The page makes the drawing from text. Half of the library's elements are parts of icons, too many for React. */
export function SvgDrawing({ nodes, id, ...props }: SvgDrawingProps) {
  const __html = markupOf(nodes).replaceAll('{{id}}', id);
  return createStyledElement('svg', { ...props, dangerouslySetInnerHTML: { __html } });
}
