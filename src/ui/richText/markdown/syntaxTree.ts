import type { Nodes } from 'mdast';

/** The node exactly as it was written. */
export function sourceOf({ position }: Nodes, source: string): string {
  return position ? source.slice(position.start.offset, position.end.offset) : '';
}

export function plainTextOf(node: Nodes): string {
  if ('value' in node) return node.value;
  return 'children' in node ? node.children.map(plainTextOf).join('') : '';
}

/** Without code and formulas. */
export function wordsOf(node: Nodes): string {
  return descendantsOf(node)
    .map((each) => (each.type === 'text' ? each.value : ''))
    .join('');
}

/** The node and everything in it, in document order. */
export function descendantsOf(node: Nodes): Nodes[] {
  return 'children' in node ? [node, ...node.children.flatMap(descendantsOf)] : [node];
}
