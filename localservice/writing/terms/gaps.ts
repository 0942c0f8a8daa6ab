// Asks a sentence for one of its words.
import type { Language } from '../../language/languages/language.ts';
import { isClause, tokensOf } from '../../language/tokens.ts';
import type { Page } from '../page/page.ts';
import type { Missing, Unweighed } from './fact.ts';
import { leadsOf } from './lead.ts';
import { withoutOpener } from './leaning.ts';
import { inBrief, isQuotable, isWhole } from './quotable.ts';
import { tellingAmong } from './telling.ts';
import { keyOf, type Place, type Term } from './terms.ts';

function missingAt(term: Term, { sentence, from, to }: Place, page: Page): Unweighed<Missing>[] {
  const { sentences, language } = page;
  const asked = inBrief(sentence, language);
  if (to >= asked.tokens.length || !isQuotable(asked, language)) return [];
  const { tokens, text } = asked;
  const { start } = tokens[from]!;
  const last = tokens[to]!.end;
  // "Growth hormone (GH)"
  const end = text[last] === ')' && text.slice(start, last).includes('(') ? last + 1 : last;
  const [before, answer, after] = [text.slice(0, start), text.slice(start, end), text.slice(end)];
  // "Prime" of the "Prime Minister", "Elizabeth II" before its stop, "Vicente" of "São Vicente"
  const previous = tokens[from - 1];
  const isHalf =
    /\p{Lu}/u.test(answer) &&
    (/^(?: \p{Lu}|\. \p{Ll})/u.test(after) ||
      (language.capitals !== 'nouns' &&
        /^\p{Lu}/u.test(answer) &&
        (/[\p{L},] \p{Lu}\p{L}* $/u.test(before) ||
          // "Du Bois has been …"
          (previous?.kind === 'noun' && /^\p{Lu}\p{L}* $/u.test(before)))));
  if (/[-–’'/]$/.test(before) || /^[-–/’']/.test(after) || isHalf || !isWhole(answer)) return [];
  // What stands in brackets is an aside.
  if (/\([^)]*$/.test(before)) return [];

  const isBold = term.isBold && sentence.bold.some((words) => words.includes(answer));
  const isNamed = language.phrasing.naming?.test(before) ?? false;
  const explanation = /year|figure/.test(term.kind) ? undefined : explanationIn(after, language);
  const isName = /name|person|place/.test(term.kind);
  const isFigure = term.kind === 'year' || term.kind === 'figure';
  // What is left must say enough to find the word by, and must not say it.
  const others = tokens.filter((_, at) => at < from || at > to);
  const words = term.key.split(' ');
  const isFound = (lead: string) => {
    const left = lead ? [...(sentences[sentence.position - 1]?.tokens ?? []), ...others] : others;
    const told = new Set(left.flatMap(({ low }) => (low.length > 3 ? keyOf(low, language) : [])));
    return (
      !lead.toLowerCase().includes(answer.toLowerCase()) &&
      !words.every((word) => told.has(word)) &&
      tellingAmong(left, language, isBold ? -1 : 0.02) >= 2
    );
  };
  return leadsOf(asked, page)
    .filter(isFound)
    .map((lead) => ({
      kind: 'missing',
      term: answer,
      key: term.key,
      sentence,
      known: term,
      gap: { lead, before: lead ? before : withoutOpener(before, language), answer, after },
      words: { tokens, from, to },
      explanation,
      isSure: isNamed || explanation !== undefined || isName || isFigure,
      isPresented: isNamed || explanation !== undefined || isBold,
    }));
}

/** "A mixture of sand, silt and clay" */
const LISTED = String.raw`(?:(?:, [^\s,;]+(?: [^\s,;]+)?)+,? (?:and|or|und|oder|et|ou|y|o|e) [^,;]+)?`;
/** "Ein Vorgang, bei dem …" */
const RELATED = String.raw`(?:, (?:(?:an|auf|aus|bei|durch|in|mit|von|zu) )?(?:der|die|das|dem|den|denen|deren|dessen|dass) [^,;]+)*`;
const TOLD = new RegExp(`^(?:[^,;–—]|,(?=\\d))+${LISTED}${RELATED}`, 'u');

const LAST_OF_LIST =
  /^,? (?:and|or|und|oder|et|ou|y|o|e) (?:an?|the|eine?n?|der|die|das|une?|les?|la|una?|el|los|las|il|uma?)(?!\p{L})/u;

/** What stands behind a term to explain it: "…, a layer of wax". */
function explanationIn(after: string, language: Language) {
  const opener = language.phrasing.explaining?.exec(after)?.[0];
  if (!opener) return undefined;
  const rest = after.slice(opener.length).replace(/\s*[.。]$/, '');
  const told = TOLD.exec(rest)?.[0] ?? '';
  // "A scanner, a receiver, and a clock" are three things.
  const isListed = LAST_OF_LIST.test(rest.slice(told.length));
  // "In a recession, a shop sells less" explains nothing.
  return told && !isListed && isWhole(told) && !isClause(told, tokensOf(told, language)) ? told : undefined;
}

/** All ways to ask a sentence for a word. */
export const gapsOf = (page: Page, terms: Term[]) =>
  terms.flatMap((term) => term.places.flatMap((place) => missingAt(term, place, page)));
