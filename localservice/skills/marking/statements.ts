import { ENGLISH } from '../../ground/language/languages/english.ts';
import type { Language } from '../../ground/language/languages/language.ts';
import { wordsIn, type Word } from '../../ground/language/wordForms.ts';
import { domainOf, isWord } from '../../ground/language/wordnet.ts';
import { fold, wordSet } from '../../ground/language/words.ts';

/** What a text says of a word: "no nucleus" denies it, and what else the clause denies is left open. */
type Stance = 'said' | 'denied' | 'unclear';

/** `half` tells the parts of a sentence that may change places. */
export type Term = Word & { stance: Stance; half: string };

const NEGATIONS =
  wordSet(`no not instead never none neither nor nothing nobody cannot without hardly unable lack lacks lacked lacking unless dont doesnt didnt isnt
  arent wasnt werent cant couldnt wont wouldnt hasnt havent nicht kein keine keinen keinem keiner keines nie niemals ohne statt anstatt
  pas jamais aucun aucune sans non nunca ningun ninguna nao sem niet geen zonder inte utan ikke uten uden не нет без
  不 没 沒 未 没有 沒有 不是 لا لم لن ليس ليست غير بدون`);
/** These stand behind what they deny. */
const CLOSING_NEGATIONS = wordSet('ない なかっ ません ず');

const CLAUSE_END =
  /[.,;:!?()\n。、，；？！؟،؛]+|\b(?=unless\b)|\b(?:but|because|since|while|whereas|although|so|which|aber|sondern|weil|während|mais|pero|sino|porque)(?![\p{L}\p{M}])/iu;

/** Who doesn't fly well does fly. */
const QUALIFIERS = wordSet(
  'well properly easily always fully completely entirely gut immer ganz bien toujours siempre',
);
/** Few rights are nearly none. */
const HARDLY = wordSet('few little almost nearly barely kaum wenig wenige fast peu presque poco pocos pocas casi');
const REACH = 4;
const TIES_HALVES = wordSet('and und et y e');

const OPPOSITE_STANCE = { said: 'denied', denied: 'said', unclear: 'unclear' } as const;

/** As typed on a phone. */
const SHORT_FORMS: Record<string, string> = {
  bc: 'because',
  cuz: 'because',
  coz: 'because',
  ppl: 'people',
  thru: 'through',
  'w/o': 'without',
};
const SHORT_FORM = new RegExp(`(?<![\\w/])(?:${Object.keys(SHORT_FORMS).join('|')})(?![\\w/])`, 'gi');

function plain(text: string) {
  return (
    text
      .replaceAll('’', "'")
      .replace(SHORT_FORM, (form) => SHORT_FORMS[form.toLowerCase()]!)
      .replace(/\bnon-?(?=\p{L}{4})/giu, 'not ')
      .replace(/(?<=\p{L}) = (?=\p{L})/gu, ' is ')
      .replace(/\bnot (?:only|just|enough)\b/gi, '')
      // "No it is round" answers a question, and denies nothing of what follows.
      .replace(/^\s*(?:yes|no)\b(?=\s+(?:it|its|it's|they|there|the|because)\b)/i, '$&,')
      // Of "not by germs but by a lack of vitamins" and of "a parasite, not a germ", only one half is the statement.
      .replace(/\bnot\b[^.;]*?\bbut\b(?! (?:it|they|is|are|has|have|can|do|does)\b)/gi, '')
      .replace(/\bnicht\b[^.;]*?\bsondern\b/gi, '')
      .replace(/, not\b[^.,;]*/gi, '')
  );
}

/** "carbon dioxide", "give off" and "World War II" mean more than their words. */
function namesIn(words: Word[], at: number): Word[] {
  return [2, 3].flatMap((length) => {
    const parts = words.slice(at, at + length);
    const root = parts.map((part) => part.root).join('_');
    return parts.length === length && parts[0]?.root !== 'be' && isWord(root)
      ? { text: root, root, part: parts[0]?.part, isSmall: false }
      : [];
  });
}

const isNegation = ({ text }: Word) => NEGATIONS.has(fold(text)) || text.endsWith("n't");
function termsOfClause(words: Word[], clause: number, language: Language): Term[] {
  const terms: Term[] = [];
  let stance: Stance = 'said';
  let half = 0;

  for (const [index, word] of words.entries()) {
    if (TIES_HALVES.has(word.text)) half++;
    if (CLOSING_NEGATIONS.has(word.text)) {
      const meant = terms.filter(({ isSmall }) => !isSmall);
      meant.forEach((term) => (term.stance = term === meant.at(-1) ? 'denied' : 'unclear'));
    } else if (isNegation(word)) {
      // Who can't live without water needs it.
      if (stance !== 'said') terms.forEach((term) => term.stance === 'denied' && (term.stance = 'unclear'));
      const isPartly = words.slice(index + 1, index + 1 + REACH).some(({ text }) => QUALIFIERS.has(text));
      stance = stance === 'said' && !isPartly ? 'denied' : 'unclear';
    } else if (
      word.text === 'less' &&
      words[index + 1]?.part === 'adj' &&
      domainOf(words[index + 1]!.root) === undefined
    ) {
      stance = 'denied';
    } else {
      const named = language === ENGLISH ? namesIn(words, index) : [];
      terms.push(...[...named, word].map((each) => ({ ...each, stance, half: `${clause}.${half}` })));
      if (HARDLY.has(word.text) || (stance === 'denied' && (named.length > 0 || !word.isSmall))) stance = 'unclear';
    }
  }
  // A negation that nothing follows denies what stands before it: "They need none." After "viruses don't" that is open.
  const [last, another] = terms.filter(({ isSmall }) => !isSmall).toReversed();
  const isShortened = language === ENGLISH ? /^not$|n'?t$/.test(words.findLast(isNegation)?.text ?? '') : !another;
  if (stance === 'denied' && last) last.stance = isShortened ? 'unclear' : OPPOSITE_STANCE[last.stance];
  return terms;
}

export function termsOf(text: string, language: Language): Term[] {
  return plain(text)
    .split(CLAUSE_END)
    .map((clause) => wordsIn(clause, language))
    .flatMap((words, clause) => termsOfClause(words, clause, language));
}
