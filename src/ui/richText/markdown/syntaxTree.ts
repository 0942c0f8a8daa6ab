import type { Nodes } from 'mdast';
import { startsRightToLeft } from '@/core/localisation/direction';

/** The node exactly as it was written. */
export function sourceOf({ position }: Nodes, source: string): string {
  return position ? source.slice(position.start.offset, position.end.offset) : '';
}

export function plainTextOf(node: Nodes): string {
  if ('value' in node) return node.value;
  return 'children' in node ? node.children.map(plainTextOf).join('') : '';
}

/** By its first word. Code and formulas don't count. */
export function readsRightToLeft(node: Nodes): boolean {
  const texts = descendantsOf(node).map((each) => (each.type === 'text' ? each.value : ''));
  return startsRightToLeft(texts.join(''));
}

/** The node and everything in it, in document order. */
export function descendantsOf(node: Nodes): Nodes[] {
  return 'children' in node ? [node, ...node.children.flatMap(descendantsOf)] : [node];
}
