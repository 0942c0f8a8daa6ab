import type { Language } from './languages/language.ts';
import { fold } from './words.ts';

const ENDS_CLAUSE = /^(?:und|oder|sowie)$/;
const VERB = /^\p{Ll}{3,}$/u;

/** German parts its verbs: "die Dichte nimmt stark ab" becomes "die Dichte abnimmt stark". */
export function withWholeVerbs(clause: string[], { verbParticles, smallWords }: Language): string[] {
  if (!verbParticles) return clause;
  const words = [...clause];
  let verb: number | undefined;
  for (const [index, word] of clause.entries()) {
    const next = clause[index + 1];
    const isLast = next === undefined || ENDS_CLAUSE.test(next);
    if (isLast && verb !== undefined && verbParticles.has(fold(word))) {
      words[verb] = word + words[verb]!;
      words[index] = '';
    }
    if (isLast) verb = undefined;
    else if (VERB.test(word) && !smallWords.has(word)) verb ??= index;
  }
  return words.filter(Boolean);
}
