// What a tagger makes of the words of an English sentence.
import { nlp } from './nlp.ts';
import { remembering } from './remembering.ts';
import { domainOf, isKindOf, isOneOf, isWord } from './wordnet.ts';
import { baseForm } from './words.ts';

/** A word of an English sentence, with the sign behind it and what the tagger calls it. */
export type Tagged = { text: string; post: string; tags: string[] };

/** "Pertains", which the dictionary knows as a verb alone */
const isVerbAlone = (word: string) =>
  isWord(word.slice(0, -1)) && [word, word.slice(0, -1)].every((form) => !domainOf(form));

/** "Assimilation describes the way …" */
const isVerbAfterAll = (word: Tagged, before?: Tagged) =>
  word.tags.includes('Plural') &&
  word.post === ' ' &&
  before?.post === ' ' &&
  before.tags.includes('Noun') &&
  isVerbAlone(word.text);

const tag = (text: string) =>
  (nlp(text).json() as { terms: Tagged[] }[])
    .flatMap(({ terms }) => terms)
    .map((word, index, words) =>
      isVerbAfterAll(word, words[index - 1]) ? { ...word, tags: ['Verb', 'PresentTense'] } : word,
    );

/** Tagging takes long, and several things are asked of each text. */
export const tagged = remembering(tag, 1000);

/** "Darwin" for "Charles Darwin", while "Henry VIII" is called nothing else. */
export function surnameIn(name: string) {
  const surname = / (\p{Lu}\p{L}*\p{Ll}{2})$/u.exec(name)?.[1];
  const people = surname ? tagged(name).filter(({ tags }) => tags.includes('Person')) : [];
  return people.map(({ text }) => text).join(' ') === name ? surname : undefined;
}

/**
 * "ATP synthase" for "enzyme ATP synthase", "chlorophyll" for "green pigment chlorophyll", and "Mercury" for "planet Mercury",
 * while "messenger RNA" is a kind of its own.
 */
export function nameBehindKind(phrase: string) {
  const words = phrase.split(' ');
  const isName = (at: number) => {
    const [kind = '', name = ''] = [words.slice(0, at), words.slice(at)].map((part) => part.join('_').toLowerCase());
    const isUnheardOf = /^\p{Lu}/u.test(words[at]!) && name.split('_').some((word) => !isWord(word));
    // A name may belong to several things: the planet, the metal and the god.
    const isSaid = /^\p{Lu}/u.test(words[at]!) ? isKindOf : isOneOf;
    return (
      (/^\p{Ll}/u.test(phrase) && isUnheardOf && domainOf(kind) !== undefined) ||
      [kind, kind.slice(kind.lastIndexOf('_') + 1)].some((each) => isSaid(name, each))
    );
  };
  const at = words.findIndex((_, index) => index > 0 && isName(index));
  return at < 0 ? undefined : words.slice(at).join(' ');
}

/** "Ribosome" for "ribosome organelle" */
export function nameBeforeKind(phrase: string) {
  const [name, kind] = [phrase.slice(0, phrase.lastIndexOf(' ')), phrase.slice(phrase.lastIndexOf(' ') + 1)];
  return name !== phrase && isOneOf(name.toLowerCase().replaceAll(' ', '_'), baseForm(kind)) ? name : undefined;
}
