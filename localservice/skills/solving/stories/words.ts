// The words that tell a story with numbers, by what they say. They are written small and without accents. Any other word
// is the name of a thing or of a person.
import { CHANGING_WORDS, NUMERALS } from '../quantities/changingWords.ts';

/** The phrases of each role in English, German, Spanish and French. */
export type Words = Record<string, [english: string, german: string, spanish: string, french: string]>;

/** In every story. What is to `skip` says nothing more. */
const COMMON: Words = {
  skip: [
    "is, are, was, were, be, been, do, does, did, will, must, it, its, it's, that, there, of, by, they, his, their, please, also, same, of them, have to, has to, exactly, would, can, could, should, may, who, which is, identical, equally fast",
    'ist, sind, war, waren, wird, werden, wurde, wurden, es, man, um, von, sein, seine, seinen, bitte, auch, dieselben, im, davon, muss, mussen, genau, wurde, wurden, kann, konnen, konnte, soll, sich, gleiche, gleichen, gleich schnelle, gleich starke',
    'es, son, fue, era, esta, estan, se, del, de, lo, su, sus, ha, han, debe, exactamente, que, puede, pueden, podria, le, les, iguales, identicos, identicas',
    "est, sont, etait, il, on, ce, de, du, des, d', son, sa, ses, c', sera, ils, elles, doit, exactement, que, qui, peut, peuvent, pourrait, se, cela, ca, est-ce, est-ce que, identiques, memes",
  ],
  /** These say nothing either, but that a name follows. */
  the: [
    'the, this, these',
    'der, die, das, den, dem, des, dieser, diese, dieses',
    'el, la, los, las, unos, unas, esto, este, estos',
    "le, la, les, l', cet, cette, ces",
  ],
  /** A name follows. If it is a number, as in "she gives her 5", somebody receives them. */
  whose: [
    'her, my, your, our',
    'ihr, ihre, ihren, ihrem, ihrer, mein, meine, meinen, meinem, meiner, deine, unsere',
    'mi, mis, tu, tus',
    'mon, ma, mes, ton, ta, tes, notre, nos, leur, leurs',
  ],
  /** One person in the whole story. Those to whom something may be given ("me", "him") are unknown words. */
  who: ['i, you, u, we, he, she', 'ich, du, wir, er, sie', 'yo, ella', 'je, tu, nous, vous, elle'],
  one: ['a, an, one, a single', 'ein, eine, einen, einem, einer, eines', 'un, una, uno', 'un, une'],
  if: ['if, when, suppose', 'wenn, falls', 'si, cuando', 'si, quand'],
  and: ['and, but, so', 'und, aber', 'y, pero', 'et, mais'],
  then: [
    'then, afterwards, later',
    'dann, danach, anschliessend, spater, zuerst',
    'luego, despues, entonces',
    'puis, ensuite, alors',
  ],
  other: CHANGING_WORDS,
  now: ['now', 'jetzt, nun', 'ahora', 'maintenant'],
  ask: [
    "what, what's, whats, what is, which, find, calculate, work out, determine, how much, how much is, write down, give, state",
    'wie viel, wieviel, was, was ist, wie hoch, wie gross, berechne, bestimme, welchen, welcher, welche, wie teuer, wie heisst, wie lautet, wie heissen, wie lauten, wie ist, gib, ermittle, nenne, bestimmen sie, berechnen sie',
    'cuanto, cuanta, como es, indica, calcule, cual, cuales, calcula, calcular, halla, determina, encuentra, qué',
    'combien, quel, quelle, quels, quelles, calcule, calculer, calculez, determine, determiner, trouve, trouver, quel est, quelle est, quels sont, quelles sont, quelle quantite, quelle quantite de, donne, donner, indique',
  ],
};

export type Language = { hasDecimalComma: boolean; roles: Map<string, string>; numerals: Map<string, number> };

/** "l'autre" is two words. */
const withSpace = (phrase: string) => phrase.replace(/(?<!\p{L})(\p{L}')(?=\p{L}{2})/gu, '$1 ');

/** The words of a kind of story, and those of every story, in each language. */
export function languagesOf(words: Words): Language[] {
  return NUMERALS.map((numerals, at) => {
    const all = [...Object.entries(COMMON), ...Object.entries(words)];
    const phrases = all.flatMap(([role, byLanguage]) =>
      (byLanguage[at] ?? '').split(', ').map((phrase): [string, string] => [withSpace(phrase), role]),
    );
    return { hasDecimalComma: at > 0, roles: new Map(phrases), numerals };
  });
}
