import type { LiteElement, LiteNode } from 'mathjax-full/js/adaptors/lite/Element';
import { processColor } from 'react-native';

/** Each level is a native view on a phone. */
const MAX_DEPTH = 80;
const SHAPES = new Set(['svg', 'g', 'path', 'rect', 'line', 'ellipse', 'polygon', 'text']);
const PAINTS = new Set(['fill', 'stroke']);
const GEOMETRY =
  /^(?:d|transform|points|viewBox|preserveAspectRatio|width|height|[cr]?[xy][12]?|stroke-(?:width|dasharray|linecap)|font-(?:size|style|weight)|textLength|lengthAdjust)$/;

const isColor = (value: string) => /^(?:currentColor|none)$/.test(value) || processColor(value) != null;

/** The picture's reader knows no entities, so the signs of markup give way to their wide twins. */
const plainText = (text: string) => text.replace(/[<>&]/g, (sign) => String.fromCharCode(sign.charCodeAt(0) + 0xfee0));

function attributesOf({ attributes }: LiteElement): Record<string, string> {
  const written = attributes as Record<string, string | number>;
  const kept: Record<string, string> = {};
  // Table lines get their look from the typesetter's style sheet, which doesn't travel with the picture.
  if ('data-line' in written || 'data-frame' in written) {
    Object.assign(kept, { 'stroke-width': '70', fill: 'none' });
    if (/dashed|dotted/.test(String(written.class))) kept['stroke-dasharray'] = '140';
  }
  for (const [name, raw] of Object.entries(written)) {
    if (!PAINTS.has(name) && !GEOMETRY.test(name)) continue;
    const value = String(raw).trim();
    const isSound = /^[\w\s.,()#%+-]*$/.test(value) && !/NaN|Infinity/.test(value);
    if (!isSound || (PAINTS.has(name) && !isColor(value))) throw new Error(`Not a ${name}: ${value}`);
    kept[name] = value;
  }
  return kept;
}

/** Markup of nothing but shapes and real colours. Throws at anything else, which could link or call out. */
export function plainDrawing(node: LiteNode, depth = 0): string {
  if ('value' in node) return plainText(node.value);
  if (depth > MAX_DEPTH) throw new Error('The formula is nested too deeply');
  if (!SHAPES.has(node.kind)) throw new Error(`Not a shape: ${node.kind}`);
  const attributes = Object.entries(attributesOf(node)).map(([name, value]) => ` ${name}="${value}"`);
  const children = node.children.map((child) => plainDrawing(child, depth + 1));
  return `<${node.kind}${attributes.join('')}>${children.join('')}</${node.kind}>`;
}
