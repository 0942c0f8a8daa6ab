/** The greatest depth at which an object or list stands, the value itself being 0. Safe for any depth: no recursion. */
export function nestingDepth(value: unknown): number {
  let deepest = 0;
  const pending = [{ node: value, depth: 0 }];
  for (let next = pending.pop(); next; next = pending.pop()) {
    const { node, depth } = next;
    if (typeof node !== 'object' || node === null) continue;
    deepest = Math.max(deepest, depth);
    for (const member of Object.values(node)) pending.push({ node: member, depth: depth + 1 });
  }
  return deepest;
}
