import type { FieldsOf } from '../../ground/itemKinds.ts';
import { claimsIn, type Claim } from '../../ground/language/denials.ts';
import type { Language } from '../../ground/language/languages/language.ts';
import type { Word } from '../../ground/language/wordForms.ts';
import { lookUp } from '../../ground/language/wordnet.ts';
import { fold } from '../../ground/language/words.ts';
import { isDeniedOfOther } from './exchanges.ts';
import { createSameness } from './kinship.ts';
import { withoutReply } from './replies.ts';

/** Whether one word is the other behind an "un-", such as "irreversible". */
function isDeniedForm({ text: a }: Word, { text: b }: Word, language: Language) {
  const [short, long] = a.length < b.length ? [a, b] : [b, a];
  const prefix = language.denials?.prefix.exec(long)?.[0];
  if (!prefix || prefix + short !== long) return false;
  return language.code !== 'en' || prefix === 'un' || lookUp(long, ['adj']).opposites.has(short);
}

const whole = (claims: Claim[]): Claim => ({
  words: claims.flatMap(({ words }) => words),
  isDenied: claims.filter(({ isDenied }) => isDenied).length % 2 === 1,
  isSentence: claims.some(({ isSentence }) => isSentence),
});

const WHY = /^\W*(?:why|how come|warum|wieso|weshalb|pourquoi|por ?qu[eé])(?!\p{L})/iu;

type Stand = 'same' | 'opposite' | undefined;

/** "What don't bacteria have?", but not "What happens if there is no light?" */
function asksForDenied(question: string, language: Language) {
  const [first = '', ...words] = question.split(' ');
  const end = words.findIndex((word) => language.clauses?.defers.has(word));
  const main = [first, ...words.slice(0, end < 0 ? undefined : end)].join(' ');
  return !WHY.test(question) && claimsIn(main, language)?.some(({ isDenied }) => isDenied) !== false;
}

export const isDenying = (text: string, language: Language) =>
  claimsIn(text, language)?.some(({ isDenied }) => isDenied) === true;

/** Whether an answer says the model answer's own words, but denies what that claims, or the reverse. */
export function isTurnedByDenial(fields: FieldsOf['writtenTests'], typed: string, language: Language): boolean {
  const { question, modelAnswer } = fields;
  const [asked, model, given] = [question, modelAnswer, typed].map((text) => claimsIn(withoutReply(text), language));
  if (!model || !given || asksForDenied(question, language)) return false;
  const { lacking, comparing } = language.denials!;
  const isOpen = [lacking, comparing].some((asking) => asking.test(fold(question)));
  const askedWords = (asked ?? []).flatMap(({ words }) => words).filter(({ isSmall }) => !isSmall);
  const isSame = createSameness(language, modelAnswer);
  const isCondition = ({ text }: Word) => language.clauses?.defers.has(text) === true;
  // "They have valves" may speak of either, where two are to be told apart.
  const isAsked = (word: Word) => !isOpen && askedWords.some((other) => isSame(word, other));

  function standOf(one: Claim, other: Claim, isNamed: (word: Word) => boolean): Stand {
    const left = [...other.words];
    let isTurned = one.isDenied !== other.isDenied;
    const more = one.words.filter((word) => {
      const same = left.findIndex((each) => isSame(word, each));
      const at = same >= 0 ? same : left.findIndex((each) => isDeniedForm(word, each, language));
      if (at < 0) return true;
      left.splice(at, 1);
      if (same < 0) isTurned = !isTurned;
      return false;
    });
    // "They" may stand for what the question names, but who speaks of veins says nothing of arteries.
    if ((more.length > 0 && left.length > 0) || ![...more, ...left].every(isNamed)) return undefined;
    if (!isTurned) return 'same';
    // "Nucleus" may be short for "they have no nucleus".
    const [denied, plain, rest] = one.isDenied ? [one, other, left] : [other, one, more];
    const isClaimed = plain.isSentence || rest.length > 0 || (!denied.isSentence && !isOpen);
    return isClaimed ? 'opposite' : undefined;
  }

  /** Each claim has to be known, since any other may take back what was said. */
  function isTurned(claims: Claim[], others: Claim[], isNamed = isAsked) {
    const stands = claims.map((claim) => {
      const each = others.map((other) => standOf(claim, other, isNamed));
      return each.includes('same') ? 'same' : each.find(Boolean);
    });
    // What holds only "when it is solid" may be otherwise else.
    const isLimited = others.some(
      (other) => other.words.some(isCondition) && !claims.some((claim) => standOf(claim, other, isNamed)),
    );
    return stands.includes('opposite') && !stands.includes(undefined) && !isLimited;
  }

  // Commas may be missing. "They do" leans on another clause.
  const isComparable = [...given, ...model].every(({ words }) => words.length > 0);
  return (
    isTurned(given, model) ||
    (isComparable && isTurned([whole(given)], [whole(model)], () => false)) ||
    isDeniedOfOther(model, given, isSame)
  );
}
