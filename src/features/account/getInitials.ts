/** The first characters of a name's first and last word, in upper case. */
export function getInitials(name: string) {
  const [first = '', ...others] = name.trim().split(/\s+/);
  // By code point, so that a character outside the basic plane isn't cut in half.
  return [first, others.at(-1) ?? '']
    .map((word) => [...word][0] ?? '')
    .join('')
    .toUpperCase();
}
