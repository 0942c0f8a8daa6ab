const FENCE = /^(?:---|\+\+\+)\s*$/;
/** "date: 2024-03-01", or a line that goes on from one. */
const FIELD = /^(?:[\w-]+ ?[:=].*|\s+\S.*|- .*|#.*|)$/;

/** "- term: Fief" above "definition: …" */
const ENTRY =
  /^\s*- (?:begriff|front|mot|palabra|t[eé]rm(?:e|ino)?|word): *(.+)\n\s+(?:back|bedeutung|d[eé]finition|definici[oó]n|erklärung|meaning|significado|signification): *(.+)$/gim;
const unquoted = (value = '') => value.trim().replace(/^(["'])(.*)\1$/, '$2');

/** Some lessons keep their vocabulary there. */
function vocabularyIn(fields: string) {
  const entries = Array.from(fields.matchAll(ENTRY), ([, term, told]) => `- ${unquoted(term)}: ${unquoted(told)}`);
  const [, title = 'Glossary'] = /^(\p{L}+): *\n\s*- /mu.exec(fields) ?? [];
  return entries.length > 1 ? `\n\n## ${title}\n\n${entries.join('\n')}\n` : '';
}

/** Without what notes and slides tell their programs about themselves before they begin. */
export function withoutFrontMatter(source: string) {
  const lines = source.trimStart().split(/\r\n?|\n/);
  const end = FENCE.test(lines[0] ?? '') ? lines.findIndex((line, index) => index > 0 && FENCE.test(line)) : -1;
  const isFrontMatter = end > 1 && lines.slice(1, end).every((line) => FIELD.test(line.trimEnd()));
  return isFrontMatter ? lines.slice(end + 1).join('\n') + vocabularyIn(lines.slice(1, end).join('\n')) : source;
}
