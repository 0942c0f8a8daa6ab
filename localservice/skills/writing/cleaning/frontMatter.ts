const FENCE = /^(?:---|\+\+\+)\s*$/;
/** "date: 2024-03-01", or a line that goes on from one. */
const FIELD = /^(?:[\w-]+ ?[:=].*|\s+\S.*|- .*|#.*|)$/;

/** Without what notes and slides tell their programs about themselves before they begin. */
export function withoutFrontMatter(source: string) {
  const lines = source.trimStart().split(/\r\n?|\n/);
  const end = FENCE.test(lines[0] ?? '') ? lines.findIndex((line, index) => index > 0 && FENCE.test(line)) : -1;
  const isFrontMatter = end > 1 && lines.slice(1, end).every((line) => FIELD.test(line.trimEnd()));
  return isFrontMatter ? lines.slice(end + 1).join('\n') : source;
}
