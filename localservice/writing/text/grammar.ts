// What a tagger makes of the words of an English sentence.
import nlp from 'compromise/two';

type Tagged = { text: string; post: string; tags: string[] };

const tagged = (text: string) => (nlp(text).json() as { terms: Tagged[] }[]).flatMap(({ terms }) => terms);

/** Runs of words that `belongs` takes, without a sign between them. */
function runsOf(words: Tagged[], belongs: (word: Tagged, before: Tagged | undefined) => boolean) {
  const runs: string[][] = [[]];
  for (const [index, word] of words.entries()) {
    const before = words[index - 1];
    if (before && before.post !== ' ') runs.push([]);
    if (belongs(word, before)) runs.at(-1)?.push(word.text);
    else runs.push([]);
  }
  return runs.filter((run) => run.length > 0).map((run) => run.join(' '));
}

const isNoun = ({ tags }: Tagged) => tags.includes('Noun') && !tags.includes('Pronoun') && !tags.includes('Possessive');
/** What follows a plural is a verb, even where it could be a noun: "cells release". */
const opensVerb = (before?: Tagged) => before?.post === ' ' && isNoun(before) && before.tags.includes('Plural');

/** Nouns with those before them that belong to them, such as "killer T cells", but not "physicist Marie Curie". */
export const nounsIn = (text: string) =>
  runsOf(tagged(text), (word, before) => isNoun(word) && !opensVerb(before)).filter(
    (phrase) => !/\p{Ll} \p{Lu}\p{Ll}/u.test(phrase),
  );

export const peopleIn = (text: string) => runsOf(tagged(text), ({ tags }) => tags.includes('Person'));

/** "Darwin" for "Charles Darwin", while "Henry VIII" is called nothing else. */
export function surnameIn(name: string) {
  const surname = / (\p{Lu}\p{L}*\p{Ll}{2})$/u.exec(name)?.[1];
  return surname && peopleIn(name)[0] === name ? surname : undefined;
}

export const isInPast = (text: string) =>
  /\b(?:was|were|had)\b/.test(text) || tagged(text).some(({ tags }) => tags.includes('PastTense'));

/** Whether it is more than a phrase such as "rising prices in the towns". */
export const hasVerb = (text: string) =>
  tagged(text).some(({ tags }, index) => index > 0 && tags.includes('Verb') && !tags.includes('Gerund'));

const OPENS_CLAUSE = /^(?:that|which|who|whose|whom|where|when|whereby|how|what|if)$/i;
/** "Made of", "caused by", "used to" */
const isParticiple = ({ post, tags }: Tagged, next?: Tagged) =>
  tags.includes('PastTense') &&
  post === ' ' &&
  /^(?:by|of|from|to|in|into|for|with|on|at|as|between)$/.test(next?.text ?? '');

/** Whether the words name a thing, like "a bar of sand that the sea built", and don't tell something of it. */
export function namesThing(text: string) {
  const words = tagged(text);
  const clause = words.findIndex(({ text: word }, index) => index > 0 && OPENS_CLAUSE.test(word));
  const phrase = clause < 0 ? words : words.slice(0, clause);
  const hasNoun = phrase.some((word) => isNoun(word));
  return (
    hasNoun &&
    !phrase.some(
      (word, index) =>
        word.tags.includes('Verb') &&
        !word.tags.includes('Gerund') &&
        !isParticiple(word, words[index + 1]) &&
        words[index - 1]?.text.toLowerCase() !== 'to',
    )
  );
}

/** Without "is", "has" and the like. */
export const verbsIn = (text: string) =>
  tagged(text).flatMap(({ text: word, tags }) =>
    tags.includes('Verb') && !tags.includes('Auxiliary') && !tags.includes('Copula') ? word : [],
  );
