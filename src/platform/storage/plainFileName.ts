/** Cuts a name from outside down to one that can't lead out of its folder. */
export function plainFileName(name: string, fallback = 'file'): string {
  const lastSegment = name.split(/[/\\]/).at(-1) ?? '';
  const plain = lastSegment.replace(/\p{Cc}/gu, '').trim();
  return /^\.*$/.test(plain) ? fallback : plain;
}
