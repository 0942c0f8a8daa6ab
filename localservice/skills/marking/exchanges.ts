import type { FieldsOf } from '../../ground/itemKinds.ts';
import { claimsIn, HALF_END, type Claim } from '../../ground/language/denials.ts';
import type { Language } from '../../ground/language/languages/language.ts';
import { areOfGrowth } from '../../ground/language/opposites.ts';
import type { Word } from '../../ground/language/wordForms.ts';
import { fold } from '../../ground/language/words.ts';
import { createKinship, createSameness } from './kinship.ts';

type IsSame = (a: Word, b: Word) => boolean;

/** The words that only this half has, and that the answer says, too. */
function ownOf({ words }: Claim, other: Claim, given: Word[], isSame: IsSame) {
  const isIn = (some: Word[], word: Word) => some.some((each) => isSame(each, word));
  return words.filter((word) => !isIn(other.words, word) && isIn(given, word));
}

/** The first of them is the thing that the half speaks of, and the last belongs to that. */
function endsOf(own: Word[]) {
  const [name, last] = [own[0], own.at(-1)];
  return name && last && name !== last ? { name, last, own } : undefined;
}

const isAllFrom = (model: Claim[], given: Claim[], isSame: IsSame) => {
  const words = model.flatMap((claim) => claim.words);
  return given.every((claim) => claim.words.every((word) => words.some((other) => isSame(word, other))));
};

/** "Earth has no plates, but Venus does", where it's the reverse: what is denied of one thing is said of it, and not of the other. */
export function isDeniedOfOther(model: Claim[], given: Claim[], isSame: IsSame): boolean {
  if (!isAllFrom(model, given, isSame)) return false;
  const said = given.flatMap(({ words }) => words);
  const isTurned = (word: Word | undefined, { isDenied }: Claim) => {
    const places = given.filter(({ words }) => word && words.some((each) => isSame(each, word)));
    return places.length > 0 && places.every((claim) => claim.isDenied !== isDenied);
  };
  return model.some((one) =>
    model.some((other) => {
      const [own, others] = [ownOf(one, other, said, isSame), ownOf(other, one, said, isSame)] as const;
      return (
        one.isDenied !== other.isDenied &&
        others.length > 0 &&
        others.every((word) => isTurned(word, other)) &&
        [own[0], own.at(-1)].some((word) => isTurned(word, one))
      );
    }),
  );
}

/** "The treaty ends the fighting, the armistice sets the terms": whether each of two things is said to do what the other does. */
export function isExchanged(
  { question, modelAnswer }: FieldsOf['writtenTests'],
  typed: string,
  language: Language,
): boolean {
  const [model, given] = [modelAnswer, typed].map((text) => claimsIn(text, language, HALF_END));
  if (!model || !given) return false;
  const [compare, isSame] = [createKinship(language, modelAnswer), createSameness(language, modelAnswer)];
  const isComparing = language.denials!.comparing.test(fold(question));
  if (!isAllFrom(model, given, isSame)) return false;
  const has = ({ words }: Claim, word: Word) => words.some((each) => isSame(each, word));
  const isConditional = model.some(({ words }) => words.some(({ text }) => language.clauses?.defers.has(text)));
  // "When the price rises, demand falls" says the same of a price that falls.
  const isTurning = (a: Word, b: Word) =>
    areOfGrowth(a.root, b.root, language) || (isConditional && compare(a, b) === 'opposite');
  const said = given.flatMap(({ words }) => words);
  return model.some((one, at) =>
    model.slice(at + 1).some((other) => {
      const [ends, others] = [ownOf(one, other, said, isSame), ownOf(other, one, said, isSame)].map(endsOf);
      if (!ends || !others) return false;
      if (!isComparing && ends.own.some((word) => others.own.some((each) => isTurning(word, each)))) return false;
      const isMixed =
        (name: Word, { last }: typeof ends, of: Claim) =>
        (claim: Claim) =>
          has(claim, name) && has(claim, last) && claim.isDenied === of.isDenied;
      const isTold = (claim: Claim) => [ends, others].some(({ name, last }) => has(claim, name) && has(claim, last));
      return (
        given.some(isMixed(ends.name, others, other)) &&
        given.some(isMixed(others.name, ends, one)) &&
        !given.some(isTold)
      );
    }),
  );
}
