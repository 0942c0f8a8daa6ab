// How the parts of an English sentence belong together.
import { isNoun, isVerbAlone, nounsIn, opensVerb, tagged, type Tagged } from '../../language/tagger.ts';
import { domainOf, isWord } from '../../language/wordnet.ts';

/** WordNet's domains of what one can point at. */
const DOMAINS_OF_THINGS = new Set([5, 6, 8, 11, 13, 17, 20, 21, 22, 27, 28]);
/** Of animals, artifacts, bodies, food, objects, people, plants and substances */
const DOMAINS_OF_BODIES = new Set([5, 6, 8, 13, 17, 18, 20, 27]);

/** "Normal", "endemic", which some texts also use as nouns, but neither "joint" nor an unknown word. */
export const isAdjective = (word: string) =>
  /^\p{L}+$/u.test(word) &&
  nounsIn(word).length === 0 &&
  isWord(word.toLowerCase()) &&
  !DOMAINS_OF_THINGS.has(domainOf(word.toLowerCase()) ?? -1);

/** "Volumetric", which has the form of an adjective, and which the dictionary has as no noun */
export const isNeverNoun = (word: string) =>
  /^\p{L}+(?:able|al|ary|ible|ic|ous)$/u.test(word) &&
  isWord(word.toLowerCase()) &&
  domainOf(word.toLowerCase()) === undefined;

/** "Two parents in a cell" opens with bodies, and "the removal of …", "parents sharing …" with what happens. */
export function opensWithParts(text: string) {
  const words = tagged(text);
  const place = words.findIndex((word, index) => isNoun(word) && !(words[index + 1] && isNoun(words[index + 1]!)));
  const [head, next] = words.slice(place);
  const domain = domainOf(head?.text.toLowerCase() ?? '') ?? domainOf(head?.text.toLowerCase().replace(/s$/, '') ?? '');
  return (
    place >= 0 && DOMAINS_OF_BODIES.has(domain ?? -1) && ![head, next].some((word) => /ing$/.test(word?.text ?? ''))
  );
}

const OPENS_CLAUSE =
  /^(?:that|which|who|whose|whom|where|when|whereby|how|what|whether|if|before|after|once|while|until|because|than)$/i;

/** Such past forms stand for nothing else, while "built" and "called" may describe a noun. */
const IS_PAST_ALONE =
  /^(?:arose|ate|became|began|broke|came|chose|did|drew|drove|fell|flew|gave|grew|knew|rode|rose|saw|sang|sank|spoke|stole|swam|threw|took|went|wore|wrote)$/i;

/** "Cuts" in "a river cuts bends", but neither "made" in "a dam made of mud" nor "work" in "a place to work". */
function isFinite(word: Tagged, before: Tagged | undefined, next: Tagged | undefined) {
  const { text, tags } = word;
  if (!tags.includes('Verb') || tags.includes('Gerund') || tags.includes('Particle')) return false;
  if (/^used$/i.test(text) || (/^to$/i.test(text) && /^used$/i.test(before?.text ?? ''))) return false;
  if (tags.includes('Copula') || tags.includes('Auxiliary')) return true;
  const followsNoun = before?.post === ' ' && isNoun(before);
  if (tags.includes('PastTense')) {
    // "The church argued that …"
    const isTold = IS_PAST_ALONE.test(text) || (/^that$/i.test(next?.text ?? '') && /ed$/.test(text));
    return followsNoun && (isTold || /Determiner|Possessive|Noun|Adjective/.test(next?.tags.join() ?? ''));
  }
  // "Venture capital firms make …"
  if (/[^s]s$/.test(text) && next?.tags.includes('Infinitive') && !/^(?:help|let|make)s$/.test(text)) return false;
  // "The use of interest rates and money", but "a class consists of"
  if (
    /^(?:and|or)$/.test(next?.text ?? '') ||
    (next?.text === 'of' && tags.includes('Infinitive') && !before?.tags.includes('Plural'))
  )
    return false;
  // "Cells of the kidney produce a …"
  const hasObject = /^(?:an?|the)$/.test(next?.text ?? '');
  return followsNoun && (!tags.includes('Infinitive') || before.tags.includes('Plural') || hasObject);
}

/** The place of the verb to which the first noun is the subject, before any clause that goes on about a noun. */
function verbIn(words: Tagged[]) {
  // "The load a river carries"
  const goesOnAboutNoun = (index: number) => {
    const [before, word] = [words[index - 1], words[index]];
    return before?.post === ' ' && isNoun(before) && /^(?:an?|the|it|you|we|they|people)$/.test(word?.text ?? '');
  };
  const clause = words.findIndex(({ text }, index) => index > 0 && (OPENS_CLAUSE.test(text) || goesOnAboutNoun(index)));
  const phrase = clause < 0 ? words : words.slice(0, clause);
  // "Branches typically consider …"
  const beforeIt = (index: number) => words.slice(0, index).findLast(({ tags }) => !tags.includes('Adverb'));
  return phrase.findIndex((word, index) => isFinite(word, beforeIt(index), words[index + 1]));
}

/** Whether the words name a thing, like "a bar of sand that the sea built", and don't tell something of it. */
export function namesThing(text: string) {
  const words = tagged(text);
  return words.some(isNoun) && verbIn(words) < 0;
}

/** Whether a subject of its own stands in it before its verb, as in "liver cells hold enzymes" but not in "is full of them". */
export const isClause = (text: string) => verbIn(tagged(text)) > 0;

/** "Tapers towards", "carries the load": behind an "and", such words can only be a verb, but not "services a firm sells". */
function isVerbBehindAnd([word, next, ...rest]: Tagged[]) {
  if (word?.post !== ' ' || !next || /Gerund|PastTense|Auxiliary|Determiner/.test(word.tags.join())) return false;
  if (isVerbAlone(word.text)) return true;
  if (/[^s]s$/.test(word.text) && /ly$/.test(next.text)) return /PresentTense|Plural/.test(word.tags.join());
  const clause = [next, ...rest];
  const isSold = clause[verbIn(clause)]?.tags.includes('PastTense') === false;
  return (
    word.tags.includes('PresentTense') &&
    next.text !== 'that' &&
    /Determiner|Possessive/.test(next.tags.join()) &&
    !isSold
  );
}

const withoutAdverb = (words: Tagged[]) => (/.ly$/.test(words[0]?.text ?? '') ? words.slice(1) : words);

/** "The widest part and tapers towards its end": the second verb tells something else of the same thing. */
export function withoutSecondVerb(text: string) {
  if (!text.includes(' and ')) return text;
  const words = tagged(text);
  const place = words.findIndex(
    ({ text: word }, index) => index > 1 && word === 'and' && isVerbBehindAnd(withoutAdverb(words.slice(index + 1))),
  );
  // "An organ that cleans the blood and makes the …", "a way to find and use the …"
  const belongs = words.slice(0, place).some(({ text: word }) => OPENS_CLAUSE.test(word) || word === 'to');
  return place < 0 || belongs ? text : text.slice(0, text.indexOf(` and ${words[place + 1]?.text}`));
}

/** "Reminiscent of …": the dictionary knows better, where the tagger takes a word for a noun. */
const isOtherWord = (word?: Tagged) =>
  word !== undefined &&
  !word.tags.includes('Plural') &&
  isWord(word.text.toLowerCase()) &&
  domainOf(word.text.toLowerCase()) === undefined;

const BELONGS_BEFORE_NOUN = /Determiner|Adjective|Adverb|Value|Hyphenated|Possessive/;

/** What can follow a noun at the head of its phrase, but no verb: "plant growing on …", "point where …". */
const FOLLOWS_HEAD =
  /^(?:of|in|for|to|from|with|between|by|on|at|below|above|that|which|who|where|when|whose|\p{L}+(?:ing|ed))$/iu;

/** "Plant" in "plant growing on …", which could be a verb elsewhere */
const isNounAtHead = ({ text, tags }: Tagged, next?: Tagged) =>
  tags.includes('Infinitive') && FOLLOWS_HEAD.test(next?.text ?? '') && domainOf(text.toLowerCase()) !== undefined;

/** Whether a noun opens it, with what belongs before it: "data storage inside …", but not "important for plants". */
export function opensWithThing(text: string) {
  if (/^(?:an?|the|any) /i.test(text)) return true;
  const words = tagged(text);
  const place = words.findIndex(({ tags }) => !BELONGS_BEFORE_NOUN.test(tags.join()) || tags.includes('Noun'));
  const [head, next] = words.slice(place);
  // "Describes the work of …"
  const isVerb = head?.post === ' ' && /^(?:an?|the)$/.test(next?.text ?? '');
  // "Aware that the river …", but not "current that …"
  const leadsOn = words
    .slice(0, Math.max(place, 0))
    .some(({ text: word }, index, ahead) => /^(?:as|of|than|that|to)$/.test(word) && isOtherWord(ahead[index - 1]));
  if (place < 0 || !head || isVerb || leadsOn || /^(?:more|less|most|least)$/i.test(head.text)) return false;
  return (isNoun(head) && !isOtherWord(head)) || (place === 0 && isNounAtHead(head, next));
}

/** "Waxy cuticle" of "Most leaves have a waxy cuticle": the noun that ends the words, with what describes it. */
export function nounAtEnd(text: string) {
  const words = tagged(text);
  if (!words.at(-1) || !isNoun(words.at(-1)!)) return undefined;
  const start = words.findLastIndex(
    (word, index) =>
      index < words.length - 1 &&
      (!/^[ -]$/.test(word.post) ||
        !(isNoun(word) || /Adjective|Hyphenated/.test(word.tags.join())) ||
        opensVerb(word)),
  );
  return words
    .slice(start + 1)
    .map(({ text: word, post }) => word + post)
    .join('')
    .trim();
}
