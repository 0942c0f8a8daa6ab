// A card is read without the text around it.
import type { Language } from '../../language/languages/language.ts';
import type { Token } from '../../language/tokens.ts';
import type { Sentence } from '../page/page.ts';
import { phrasingOf } from './phrasing.ts';

const isWord = (token?: Token) => token?.kind === 'noun' || token?.kind === 'adjective';

/** Whether a sentence needs the one before it, since it says "this", or "it" before anything that this could be. */
export function leans({ text, tokens, bold }: Sentence, language: Language): boolean {
  const { vague } = phrasingOf(language);
  const [first, second, third] = tokens;
  const opensWithTerm = bold.some((term) => text.slice(0, (first?.end ?? 0) + 1 + term.length).includes(term));
  // "Occurs when …" has its subject in the heading, and in Spanish a verb alone may say "he". "Cognates are" only looks like it.
  const isHeadless = first?.kind === 'verb' && second?.kind !== 'verb' && !/ing$/.test(first.low);
  // "The first is …"
  const isVague = first?.kind === 'article' && vague.has(second?.low ?? '') && third?.kind === 'verb';
  if (!opensWithTerm && (isHeadless || isVague)) return true;
  const named = tokens.findIndex((token) => token.kind === 'noun');
  // "1974 ging sie in Betrieb"
  const verb = tokens.findIndex((token) => token.kind === 'verb');
  if (verb > 0 && /^(?:sie|er)$/.test(tokens[verb + 1]?.low ?? '')) return true;
  return tokens.some((token, at) => {
    if (token.kind === 'pointing') {
      // "…, this is known as a bank run" explains itself, and so does "those who".
      const isExplained = named >= 0 && named < at && text[token.start - 2] === ',' && tokens[at + 1]?.kind === 'verb';
      return !isExplained && !/^(?:that|who|which|of|with|in|qui|que|de|die|der)$/.test(tokens[at + 1]?.low ?? '');
    }
    // "According to that gradient": to which?
    if (token.low === 'that' && /^(?:to|in|by|from|at|of|on|with|for)$/.test(tokens[at - 1]?.low ?? ''))
      return isWord(tokens[at + 1]);
    // "The gamete they produce": who are they?
    const isLoose =
      isWord(tokens[at - 1]) && token.start === tokens[at - 1]!.end + 1 && /^(?:they|he|she|it|we)$/.test(token.low);
    return token.kind === 'pronoun' && (named < 0 || named > at || isLoose);
  });
}

/** Without the "However," that tied it to the sentence before. */
export function withoutOpener(text: string, language: Language) {
  const bare = text.replace(phrasingOf(language).opener ?? /^$/, '');
  return bare === text ? text : bare.replace(/^\p{Ll}/u, (letter) => letter.toUpperCase());
}
