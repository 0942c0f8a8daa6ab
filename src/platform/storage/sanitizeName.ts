/** Keeps a name whole, with "_" in place of every character that a file system or a share sheet trips over. */
export function sanitizeName(name: string): string {
  return name.replace(/[/\\?%*:|"<>]/g, '_').trim();
}
