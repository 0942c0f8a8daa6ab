// Finds what a sentence speaks of, the verb of its main clause, and where that clause ends.
import type { Clauses, Language } from './languages/language.ts';
import type { Token } from './tokens.ts';

type Read = { text: string; tokens: Token[] };

const NONE: ReadonlySet<string> = new Set();
const UNKNOWN: Clauses = { adds: NONE, defers: NONE, belongs: NONE, besideVerb: NONE, looseVerb: /$^/ };

export const clausesIn = ({ clauses = UNKNOWN }: Language) => clauses;

/** "Gloves sealed to the box allow …" has its verb later. */
const PARTICIPLE = /(?:ed|wn|en|ught|ound|ept|eld)$/;
const COMPLETES = /^(?:that|whether|how|what|dass|ob|wie|was)$/;
const LONGEST_SUBJECT = 4;

/** Whether a clause begins here, with a subject and its verb. */
function opensWithSubject(tokens: Token[], from: number) {
  const ahead = tokens.slice(from, from + LONGEST_SUBJECT + 1);
  const verb = ahead.findIndex(({ kind }) => kind === 'verb');
  return (
    verb > 0 &&
    !/ing$/.test(ahead[verb]!.low) &&
    ahead.slice(0, verb).every(({ kind }) => /^(?:article|adjective|noun|pronoun)$/.test(kind))
  );
}

/** Whether a clause with a verb of its own is set in here: "…, which", "the way the sample". */
function setsIn({ text, tokens }: Read, at: number, language: Language) {
  const [before, { kind, low }] = [tokens[at - 1], tokens[at]!];
  // "What counts is the size"
  if ((kind === 'joining' && !clausesIn(language).adds.has(low)) || (at === 0 && COMPLETES.test(low))) return true;
  return language.code === 'en' && kind === 'article' && before?.kind === 'noun' && text[before.end] !== ',';
}

/** "As treaties require …, the League's pressure …" comes to its main clause behind a comma. */
function startOfChief({ text, tokens }: Read, language: Language) {
  const [first] = tokens;
  const isDeferred = clausesIn(language).defers.has(first?.low ?? '');
  if (!isDeferred && first?.kind !== 'preposition') return 0;
  const comma = tokens.findIndex((token, at) => at > 1 && text.slice(tokens[at - 1]!.end, token.start).startsWith(','));
  const isChief = opensWithSubject(tokens, comma) || (isDeferred && tokens[comma]?.kind === 'verb');
  return isChief ? comma : 0;
}

/**
 * In German, nobody but a reader can tell where a clause begins that doesn't open with its subject. If it does, its verb is the
 * first small word behind a noun.
 */
function germanVerb({ text, tokens }: Read, language: Language) {
  const [first, second] = tokens;
  const { besideVerb } = clausesIn(language);
  const isSubject =
    /noun|article|adjective|pronoun/.test(first?.kind ?? '') || (first?.kind === 'other' && second?.kind === 'verb');
  if (!isSubject) return undefined;
  let isNamed = false;
  for (const [at, { kind, low, text: word, end }] of tokens.entries()) {
    const next = tokens[at + 1];
    const isName = /^\p{Lu}|^\d/u.test(word);
    // "Der Markt selbst wurde …"
    const isAdverb = kind === 'other' && next?.kind === 'verb';
    if (isNamed && !isName && /verb|other/.test(kind) && !isAdverb) {
      let to = at + 1;
      while (besideVerb.has(tokens[to]?.low ?? '')) to++;
      return /^(?:er|sie|es|man|wir)$/.test(next?.low ?? '') ? undefined : { from: at, to };
    }
    const belongs = at === 0 || isName || isAdverb || /article|adjective|preposition/.test(kind) || low === 'und';
    if (!belongs || /^ ?[,;:–—]/.test(text.slice(end))) return undefined;
    isNamed = isName || isAdverb;
  }
  return undefined;
}

/** Where the verb of the main clause begins and ends. It opens the sentence only if that `isHeadless`. */
export function chiefVerb(read: Read, language: Language, isHeadless: boolean) {
  const { tokens } = read;
  const { besideVerb, looseVerb } = clausesIn(language);
  const { grammar, code } = language;
  if (code === 'de' && !isHeadless) return germanVerb(read, language);
  let open = 0;
  for (let at = startOfChief(read, language); at < tokens.length; at++) {
    if (setsIn(read, at, language)) open++;
    const { kind, low } = tokens[at]!;
    const isFinite =
      (at > 0 || isHeadless) &&
      kind === 'verb' &&
      !looseVerb.test(low) &&
      tokens[at - 1]?.kind !== 'preposition' &&
      !(PARTICIPLE.test(low) && tokens[at + 1]?.low === 'by');
    if (!isFinite) continue;
    let to = at + 1;
    // "Can be seen", "is often used"
    for (let next = to, last = at; next < tokens.length - 1; next++) {
      const goesOn = tokens[next]!.kind === 'verb' && grammar?.auxiliaries.has(tokens[last]!.low);
      if (!goesOn && !besideVerb.has(tokens[next]!.low)) break;
      if (goesOn) last = next;
      to = next + 1;
    }
    const isReduced =
      code === 'en' &&
      PARTICIPLE.test(low) &&
      tokens[to]?.kind === 'preposition' &&
      tokens.some(
        (later, place) =>
          place > to &&
          later.kind === 'verb' &&
          /^(?:noun|number)$/.test(tokens[place - 1]!.kind) &&
          !looseVerb.test(later.low),
      );
    if (isReduced) continue;
    if (open === 0) {
      let from = at;
      while (from > 1 && besideVerb.has(tokens[from - 1]!.low)) from--;
      return { from, to };
    }
    open--;
    at = to - 1;
  }
  return undefined;
}

/** The last word of what belongs together: the sentence's own, or the one before another clause that surely begins there. */
export function endFrom({ text, tokens }: Read, from: number, language: Language) {
  const { adds, defers, besideVerb } = clausesIn(language);
  for (let at = from; at < tokens.length - 1; at++) {
    const [last, next, second] = [tokens[at]!, tokens[at + 1]!, tokens[at + 2]];
    const sign = text.slice(last.end, next.start);
    if (/^;| - |^ ?[—–] ?$/.test(sign) && next.kind !== 'number') return at;
    if (adds.has(next.low)) {
      const verb = tokens[besideVerb.has(second?.low ?? '') ? at + 3 : at + 2];
      const isSimple = !tokens.slice(from, at + 1).some(({ kind }) => /verb|joining/.test(kind));
      // "… and is now rare", "… and the mill burns", unless that belongs to another verb between them.
      const goesOn = verb?.kind === 'verb' || (language.code !== 'de' && opensWithSubject(tokens, at + 2));
      if (isSimple && goesOn) return at;
    }
    if (!sign.startsWith(',')) continue;
    // "…, and the practice became popular", while "…, and salt" only ends a list.
    const opensClause = adds.has(next.low)
      ? opensWithSubject(tokens, at + 2) || defers.has(second?.low ?? '')
      : defers.has(next.low) || (/article|pronoun/.test(next.kind) && opensWithSubject(tokens, at + 1));
    // "… bis Warschau, besiegt …"
    const goesOn = language.code === 'de' && last.kind === 'noun' && next.kind === 'verb';
    if (opensClause || goesOn) return at;
  }
  return tokens.length - 1;
}
