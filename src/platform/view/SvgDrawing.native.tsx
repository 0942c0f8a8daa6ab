import type { ElementType, ReactNode } from 'react';
import { ClipPath, Defs, G, Path, Svg } from 'react-native-svg';
import type { SvgDrawingProps } from '@/platform/view/SvgDrawing.types';
import type { DrawingAttributes, DrawingNode } from '@/platform/view/svgMarkup';

const ELEMENTS: Record<DrawingNode[0], ElementType> = { path: Path, g: G, defs: Defs, clipPath: ClipPath };

function withId(attributes: DrawingAttributes, id: string) {
  return Object.fromEntries(Object.entries(attributes).map(([name, value]) => [name, value.replaceAll('{{id}}', id)]));
}

function drawNodes(nodes: readonly DrawingNode[], id: string): ReactNode {
  return nodes.map(([tag, attributes, children], position) => {
    const Element = ELEMENTS[tag];
    // On a phone clips default to even-odd, which would cut the gloss wherever two faces overlap.
    const clipRule = attributes.clipPath && 'nonzero';
    return (
      <Element key={position} clipRule={clipRule} {...withId(attributes, id)}>
        {children && drawNodes(children, id)}
      </Element>
    );
  });
}

export function SvgDrawing({ nodes, id, ...props }: SvgDrawingProps) {
  return <Svg {...props}>{drawNodes(nodes, id)}</Svg>;
}
