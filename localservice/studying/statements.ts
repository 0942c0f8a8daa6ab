import { contentOf, fold, wordSet, wordsOf } from '../writing/text/words.ts';

/** What a text says of a word: "no nucleus" denies it, and what else the clause denies is left open. */
type Stance = 'said' | 'denied' | 'unclear';

export type Term = {
  /** As it stands in the text, without its inflection. */
  stem: string;
  /** The same for words of like meaning, and for their opposites, which count as its denial. */
  idea: string;
  stance: Stance;
};

export const contradict = (a: Term, b: Term) =>
  (a.stance === 'said' && b.stance === 'denied') || (a.stance === 'denied' && b.stance === 'said');
export const agree = (a: Term, b: Term) => (a.stance === 'said') === (b.stance === 'said');

const NEGATIONS =
  wordSet(`no not never none neither nor nothing nobody cannot without hardly unable dont doesnt didnt isnt
  arent wasnt werent cant couldnt wont wouldnt hasnt havent nicht kein keine keinen keinem keiner keines nie niemals ohne
  ne pas jamais aucun aucune sans non nunca ningun ninguna nao sem niet geen zonder inte utan ikke uten uden не нет без
  不 没 沒 未 没有 沒有 不是 لا لم لن ليس ليست غير بدون`);
/** These stand behind what they deny. */
const CLOSING_NEGATIONS = wordSet('ない なかっ ません ず');

/** A change, an act or a side, and its opposite. */
const OPPOSITES = `increase rise raise grow / decrease reduce lower fall drop shrink decline; speed accelerate / slow;
  enter / leave exit; absorb / release emit; gain / lose; attract / repel; expand / contract; open / close; win / lose;
  left / right; north / south; east / west; positive / negative; maximum / minimum; hot / cold; true / false`
  .split(';')
  .map((pair) => pair.split('/').map((side) => contentOf(wordsOf(side), new Set())));

const IDEAS = new Map(
  OPPOSITES.flatMap((sides) =>
    sides.flatMap((words, side) =>
      words.map((word) => [word, { idea: sides[0]![0]!, isOpposite: side === 1 }] as const),
    ),
  ),
);

const CLAUSE_END =
  /[.,;:!?()\n。、，；？！؟،؛]+|\b(?:but|because|since|while|whereas|although|so|and (?=(?:it|they|is|are|has|have|can)\b)|sondern|weil|mais|sino|porque)\b/iu;

const OPPOSITE_STANCE = { said: 'denied', denied: 'said', unclear: 'unclear' } as const;

function plain(text: string) {
  return (
    text
      .replaceAll('’', "'")
      .replace(/\bnon-?(?=\p{L}{4})/giu, 'not ')
      .replace(/\bnot (?:only|just|enough)\b/gi, '')
      // "No it is round" answers a question, and denies nothing of what follows.
      .replace(/^\s*(?:yes|no)\b(?=\s+(?:it|its|it's|they|there|the|because)\b)/i, '$&,')
      // Of "not by germs but by a lack of vitamins" and of "a parasite, not a germ", only one half is the statement.
      .replace(/\bnot\b[^.;]*?\bbut\b(?! (?:it|they|is|are|has|have|can|do|does)\b)/gi, '')
      .replace(/\bnicht\b[^.;]*?\bsondern\b/gi, '')
      .replace(/, not\b[^.,;]*/gi, '')
  );
}

function termsOfClause(clause: string, smallWords: ReadonlySet<string>): Term[] {
  const terms: Term[] = [];
  let stance: Stance = 'said';

  for (const word of wordsOf(clause)) {
    const folded = fold(word);
    const [stem] = contentOf([word], smallWords);
    if (CLOSING_NEGATIONS.has(folded)) {
      terms.forEach((term, index) => (term.stance = index === terms.length - 1 ? 'denied' : 'unclear'));
    } else if (NEGATIONS.has(folded) || folded.endsWith("n't")) {
      if (stance === 'said') stance = 'denied';
    } else if (stem) {
      const { idea, isOpposite } = IDEAS.get(stem) ?? { idea: stem, isOpposite: false };
      terms.push({ stem, idea, stance: isOpposite ? OPPOSITE_STANCE[stance] : stance });
      if (stance === 'denied') stance = 'unclear';
    }
  }
  // A negation that nothing follows denies what stands before it: "They need none."
  const last = terms.at(-1);
  if (stance === 'denied' && last) last.stance = OPPOSITE_STANCE[last.stance];
  return terms;
}

export function termsOf(text: string, smallWords: ReadonlySet<string>): Term[] {
  return plain(text)
    .split(CLAUSE_END)
    .flatMap((clause) => termsOfClause(clause, smallWords));
}
